/*
 * Runs `useSubtitles` over a test source and a faked `fetch`, and checks which subtitle it settles
 * on, when that may change and where the cues come from. `choose` renders the hook inside the
 * providers it reads; the tests vary the playback, the settings, the source or the kept choice,
 * and then look at the result. A server file's only cue has the file's address as its text, which
 * tells the tests which file is shown. `findAgain` is also tested by itself, over a small list of
 * offered tracks.
 */
import { act, cleanup, renderHook, waitFor } from "@testing-library/react";
import type { PropsWithChildren } from "react";
import { afterEach, expect, test, vi } from "vitest";
import type { VideoHandle } from "../../../platform/video/types";
import type { Playback } from "../../../source/contract/playback";
import type { Source } from "../../../source/contract/Source";
import type { Settings } from "../../../source/contract/settings";
import type { StreamedSubtitles } from "../../../source/contract/subtitles";
import { defaultSettings } from "../../../source/defaultSettings";
import { SettingsContext } from "../../../source/SettingsProvider";
import { SourceProvider } from "../../../source/SourceProvider";
import { createTestSource } from "../../../source/testing/createTestSource";
import { deferred } from "../../../source/testing/deferred";
import { SideFileReaderContext } from "./fileCues/SideFileReader";
import { findAgain, type SubtitleChoice } from "./tracks/findAgain";
import type { OfferedSubtitle } from "./tracks/offeredSubtitles";
import { useSubtitles } from "./useSubtitles";

afterEach(cleanup);

const file = (id: string, language: string) => ({
  id,
  language,
  label: language,
  detail: "SRT",
  isForced: false,
  isDefault: false,
  url: `/subtitles/${id}`,
});

/**
 * Japanese sound with an English and a French file: with the default settings the hook picks the
 * English one, id 2.
 */
const playback = (changes: Partial<Playback> = {}): Playback => ({
  url: "",
  poster: "",
  subtitles: [file("2", "eng"), file("3", "fre")],
  audioTracks: [{ id: "1", label: "", detail: "", language: "jpn" }],
  audioTrackId: "1",
  ...changes,
});

/**
 * What a test may set around the playback. `sideFile` is the text that the reader gives for
 * whichever side file is asked for.
 */
type Circumstances = {
  kept?: SubtitleChoice;
  settings?: Partial<Settings>;
  source?: Partial<Source>;
  sideFile?: string;
};

/** The subtitles of a playback. Each of the server's files says its own address. */
const choose = (given: Playback, { settings, source: members, sideFile = "", kept }: Circumstances = {}) => {
  vi.stubGlobal("fetch", async (url: string) => {
    return new Response(`WEBVTT\n\n00:01.000 --> 00:09.000\n${url}`);
  });
  const { source } = createTestSource(members);
  const wrapper = ({ children }: PropsWithChildren) => (
    <SourceProvider source={source}>
      <SettingsContext value={{ ...defaultSettings, ...settings }}>
        <SideFileReaderContext value={async () => sideFile}>{children}</SideFileReaderContext>
      </SettingsContext>
    </SourceProvider>
  );
  // A stream asks this ref for the playing position, so a bare object with `currentTime` is enough
  // of a video.
  const videoRef = { current: { currentTime: 3 } as VideoHandle };
  // `isAfterPicture` is true, as the track list isn't asked for before that.
  return renderHook(() => useSubtitles({ playback: given, isAfterPicture: true, videoRef, kept }), { wrapper });
};

/**
 * Marked complete, so the list is read once and no refresh timer outlives the test.
 */
const streamed = (...ids: string[]): StreamedSubtitles => ({
  ticket: { tracksUrl: "/tracks", streamUrl: "/cues?a=1", prefetchUrl: "/prefetch" },
  tracks: ids.map((id) => ({ id, index: null, language: "eng", supported: true })),
  durationSec: 600,
  complete: true,
});
/**
 * A playback without this key never asks for a track list and has no streamed tracks.
 */
const subtitleService = { itemId: "film", mediaSourceId: "film" };

test("a film in a foreign language begins with subtitles", async () => {
  const { result } = choose(playback());
  // The id is settled in the first render; the cues follow when the file has been read.
  expect(result.current.subtitleId).toBe("2");
  await waitFor(() => expect(result.current.cues[0]?.text).toBe("/subtitles/2"));
});

test.each<[string, Circumstances["settings"], Partial<Playback>]>([
  ["who wants none", { subtitleMode: "off" }, {}],
  ["who hears their own language", {}, { audioTracks: [{ id: "1", label: "", detail: "", language: "eng" }] }],
])("nobody has to read %s", (_, settings, changes) => {
  const { result } = choose(playback(changes), { settings });
  expect(result.current).toMatchObject({ subtitleId: "off", cues: [], buffer: null });
});

test("the old subtitles stay until the new ones are there, and go at once when none are wanted", async () => {
  const { result } = choose(playback());
  await waitFor(() => expect(result.current.cues).toHaveLength(1));
  act(() => result.current.chooseSubtitle("3"));
  // Checked straight after the choice, before the new file can have arrived, so the old cue must
  // still be there.
  expect(result.current.cues[0]?.text).toBe("/subtitles/2");
  await waitFor(() => expect(result.current.cues[0]?.text).toBe("/subtitles/3"));
  act(() => result.current.chooseSubtitle("off"));
  // Checked without waiting: there is no file to read for "off", so the cues have to be gone at
  // once.
  expect(result.current.cues).toEqual([]);
});

test("a file that the server hasn't read yet leaves the film without subtitles until it has", async () => {
  const { result } = choose(playback());
  await waitFor(() => expect(result.current.cues).toHaveLength(1));
  // Switched on only now, because the `waitFor` above polls with real timers.
  vi.useFakeTimers();
  // The `fetch` from `choose` answers once both 504 replies are used up. A 504 means asking again
  // later, and the 20 seconds below leave room for both repeats.
  const soon = fetch;
  const replies = [new Response("", { status: 504 }), new Response("", { status: 504 })];
  vi.stubGlobal("fetch", async (url: string) => replies.pop() ?? soon(url));
  await act(async () => result.current.chooseSubtitle("3"));
  expect(result.current).toMatchObject({ cues: [], cueStream: { status: "loading" } });
  await act(() => vi.advanceTimersByTimeAsync(20_000));
  expect(result.current.cues[0]?.text).toBe("/subtitles/3");
  vi.useRealTimers();
});

test("a file that the server can't read isn't waited for", async () => {
  const { result } = choose(playback());
  // A 500 is final, unlike the 504 above: the status becomes an error and the old file's cues go.
  vi.stubGlobal("fetch", async () => new Response("", { status: 500 }));
  act(() => result.current.chooseSubtitle("3"));
  await waitFor(() => expect(result.current).toMatchObject({ cues: [], cueStream: { status: "error" } }));
});

test("streamed tracks are taken as soon as they are found", async () => {
  const { result } = choose(playback({ subtitleService }), {
    source: { getSubtitleTracks: async () => streamed("e2") },
  });
  // The server's file fills the place while the list loads. Nothing was chosen by hand, so the
  // settings pick again when the options change, and the streamed track wins.
  expect(result.current).toMatchObject({ subtitleId: "2", service: { loading: true } });
  await waitFor(() => expect(result.current).toMatchObject({ subtitleId: "svc:e2" }));
  await waitFor(() => expect(result.current.buffer).not.toBeNull());
});

test("but never against the user's choice", async () => {
  const list = deferred<StreamedSubtitles>();
  const { result } = choose(playback({ subtitleService }), { source: { getSubtitleTracks: () => list.promise } });
  act(() => result.current.chooseSubtitle("3"));
  // The list arrives after the choice. An id chosen by hand comes before any pick by the settings,
  // so the new options can't displace it.
  await act(async () => list.resolve(streamed("e2")));
  // The chosen file is no longer among the options, yet its cues still load, because `useFileCues`
  // gets the playback itself and not the options.
  expect(result.current.subtitleOptions.map(({ id }) => id)).toEqual(["svc:e2"]);
  await waitFor(() => expect(result.current.cues[0]?.text).toBe("/subtitles/3"));
});

test("the server's own tracks stay when none can be streamed", async () => {
  const getSubtitleTracks = async () => {
    throw new Error("Subtitle tracks unavailable (500).");
  };
  const { result } = choose(playback({ subtitleService }), { source: { getSubtitleTracks } });
  // The message of the rejected load arrives as it is. No list comes with it, so the options are
  // made from the playback alone.
  await waitFor(() => expect(result.current.service.error).toBe("Subtitle tracks unavailable (500)."));
  expect(result.current).toMatchObject({ subtitleId: "2", service: { loading: false } });
});

const offered = (id: string, language: string, label = language, isForced = false): OfferedSubtitle => ({
  id,
  index: null,
  language,
  label,
  detail: "",
  isForced,
});
const signs = offered("svc:2", "eng", "Signs", true);
const english = offered("svc:3", "eng", "English");
const commentary = offered("svc:4", "eng", "Commentary");
const other = offered("svc:5", "eng", "English (UK)");

// Each row has a name, the track chosen earlier and the track to be found for it, undefined for
// none. In the last row `svc:3` does exist, but in English, so the French choice finds nothing.
test.each<[string, OfferedSubtitle, OfferedSubtitle | undefined]>([
  ["by its number", offered("svc:5", "en", "Englisch"), other],
  ["by its name", offered("7", "en", "Commentary"), commentary],
  ["by its language", offered("svc:4", "eng", "Englisch"), english],
  ["as one for who can't hear", offered("svc:3", "eng", "English [SDH]"), commentary],
  ["among the forced ones", offered("7", "eng", "Forced", true), signs],
  ["not under another language's number", offered("svc:3", "fre"), undefined],
])("a track that was chosen is found again %s", (_, chosen, found) => {
  // `toBe` compares by identity: the very object from the list has to come back, not a copy.
  expect(findAgain(chosen, [signs, english, commentary, other])).toBe(found);
});

test("what was chosen before holds against the settings, and nothing comes up while it is looked for", async () => {
  // "off" is taken over without a search, although the settings alone would pick file 2 here.
  expect(choose(playback(), { kept: "off" }).result.current.subtitleId).toBe("off");
  const list = deferred<StreamedSubtitles>();
  const { result } = choose(playback({ subtitleService }), {
    kept: offered("7", "ger"),
    source: { getSubtitleTracks: () => list.promise },
  });
  // A kept track that isn't found yet gives "off" while the list loads. Without that rule file 2
  // would show first and then be replaced.
  expect(result.current.subtitleId).toBe("off");
  const tracks = [{ id: "e5", index: 5, language: "ger", supported: true }];
  await act(async () => list.resolve({ ...streamed(), tracks }));
  // The kept id was 7 and the new one is `svc:e5`, so a choice can carry over between lists whose
  // ids differ.
  expect(result.current.subtitleId).toBe("svc:e5");
});

test("a download brings its subtitles along", async () => {
  const tracks = [{ id: "e3", label: "", language: "eng", detail: "" }];
  const getOfflineSubtitleCues = vi.fn(async () => [{ type: "cue", s: 1, e: 4000, t: "Saved" } as const]);
  const { result } = choose(playback({ subtitles: [], offlineSubtitles: { downloadId: "d1", tracks } }), {
    source: { getOfflineSubtitleCues },
  });
  // The mark of a saved track is `off:` with its colon, so `trackIn` doesn't take a plain "off"
  // for one.
  expect(result.current.subtitleId).toBe("off:e3");
  // Second 3 lies within the cue, which runs from 1 to 4000.
  await waitFor(() => expect(result.current.buffer?.activeAt(3).text).toMatchObject([{ t: "Saved" }]));
  // The source gets the bare track id, as `trackIn` has cut the mark off.
  expect(getOfflineSubtitleCues).toHaveBeenCalledWith("d1", "e3");
});

test("a video of the device has the files that lie beside it", async () => {
  const sideSubtitles = [{ id: "film.srt", label: "film.srt", detail: "SRT", uri: "file:film.srt" }];
  const { result } = choose(playback({ subtitles: [], audioTracks: [], sideSubtitles }), {
    sideFile: "1\n00:00:02,000 --> 00:00:04,000\nBeside",
  });
  // A side file isn't taken by itself here, where neither it nor the sound names a language; it
  // has to be chosen.
  expect(result.current.subtitleId).toBe("off");
  act(() => result.current.chooseSubtitle("side:film.srt"));
  await waitFor(() => expect(result.current.cues[0]?.text).toBe("Beside"));
});
