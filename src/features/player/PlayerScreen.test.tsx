/*
 * Drives PlayerScreen inside the app's own router and providers, with an invented source, faked
 * timers and a video element whose events the tests send by hand. A test opens an address with
 * openScreen, takes hold of the video with pageVideo, and then loads, moves, fails or ends it.
 * What came of it is read from the options that getPlayback was asked with, the reported
 * positions, the element's address and time, or the text on the screen. Where a new player
 * replaces the old one, pageVideo has to be called again to reach the new element.
 */
import { act, cleanup, fireEvent, screen } from "@testing-library/react";
import { Profiler, type ProfilerOnRenderCallback } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { useRouter } from "../../navigation/Router";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { connectivity } from "../../platform/connectivity";
import type { Playback, PlaybackOptions, SkipSegment } from "../../source/contract/playback";
import type { Source } from "../../source/contract/Source";
import type { SessionSummary } from "../../source/contract/session";
import type { Episode, Title } from "../../source/contract/titles";
import { defaultSettings } from "../../source/defaultSettings";
import { autoMbps, forgetReportedPositions, useQualityStore } from "../../source/playbackRules/instances";
import { deferred } from "../../source/testing/deferred";
import { series, title } from "../../source/testing/titles";
import { getVersionChoice } from "../../source/versionChoices";
import { CONTROLS_HIDE_MS } from "../../ui/overVideo/useFadingControls";
import { PICTURE_FIRST_MS } from "./LocalPlayer";
import { PlayerScreen } from "./PlayerScreen";
import { ALONE, type PlayerSurroundings, PlayerSurroundingsContext } from "./surroundings";
import { pageVideo } from "./testing/pageVideo";

beforeEach(() => void vi.useFakeTimers());
// Unmounting comes first, while the timers are still faked, so that nothing the player does on its
// way out lands on real ones. The quality and the reported positions are kept outside the
// components and outlast them, so one test's choice or place would reach the next.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  useQualityStore.setState({ quality: undefined });
  forgetReportedPositions({ server: "media.example", userId: "ana" }, { titleId: "film" });
});

/**
 * Has to be at least as long as the player waits before it tries again by itself, or the tests
 * would look too early.
 */
const RETRY_MS = 2500;
/**
 * The async form also lets promises settle between timers, so wait(0) is enough to bring an answer
 * that has just been resolved onto the screen.
 */
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
/**
 * The async act also waits for what the click sets off, such as a new getPlayback. A plain string
 * has to match the whole accessible name, so names that carry further details need a pattern.
 */
const press = (name: string | RegExp) => act(async () => void fireEvent.click(screen.getByRole("button", { name })));
const choose = (name: string | RegExp) => act(async () => void fireEvent.click(screen.getByRole("radio", { name })));

const film = title("film", { name: "Northlight" });

/** Each one has an address of its own, as tickets do. */
const playbackFrom = (count: number, { audioTrackId = "1", versionId = "hd", quality }: PlaybackOptions): Playback => ({
  url: `https://media.example/${count}`,
  kind: "direct",
  poster: "",
  startSec: 600,
  versionId,
  quality,
  audioTrackId,
  audioTracks: [
    { id: "1", label: "English", detail: "" },
    { id: "2", label: "Deutsch", detail: "" },
  ],
  subtitles: [],
  session: { itemId: "film", mediaSourceId: "hd", playMethod: "Transcode", titleId: "film" },
});

/**
 * Stands in for the app's choice of screen. The key is made from the route, so going on to another
 * episode mounts a new PlayerScreen with fresh state, as its first state is taken from the props
 * only once. Away from the player the route is written out as text.
 */
const Shown = ({ fromStart }: { fromStart?: true }) => {
  const { route } = useRouter();
  if (route.name !== "play") return <>{JSON.stringify(route)}</>;
  const { name: _, ...rest } = route;
  return <PlayerScreen key={JSON.stringify(rest)} fromStart={fromStart} {...rest} />;
};

/**
 * Opens an address and returns what the tests look at. Members replace those of the source below,
 * so a test that brings its own getPlayback leaves both asked and the returned mock untouched.
 */
const openScreen = async (
  at: string,
  members: Partial<Source> = {},
  played: Title = film,
  onRender: ProfilerOnRenderCallback = () => {},
  fromStart?: true,
) => {
  // Numbers the answers: the first has the address ending in /1, the second /2, which tells from
  // the element's src which answer is playing.
  let count = 0;
  const asked: PlaybackOptions[] = [];
  const reports: string[] = [];
  const getPlayback = vi.fn(async (_id: string, options: PlaybackOptions = {}) => {
    // Only calls that run this body are noted. An answer put in with mockReturnValueOnce or
    // mockRejectedValueOnce goes past it, and is missing from both asked and count.
    asked.push(options);
    count += 1;
    return playbackFrom(count, options);
  });
  // Used for the first drawing and for each redrawing, so the tree keeps its shape and
  // PlayerScreen its state while only the surroundings change.
  const shown = (surroundings: PlayerSurroundings) => (
    <PlayerSurroundingsContext value={surroundings}>
      <Profiler id="player" onRender={onRender}>
        <Shown fromStart={fromStart} />
      </Profiler>
    </PlayerSurroundingsContext>
  );
  const app = await drawInApp(shown(ALONE), {
    at,
    source: {
      getTitle: async () => played,
      getPlayback,
      getSkipSegments: async () => [],
      getPreviewFrames: async () => null,
      getVersions: async () => [],
      prefetchVersions: () => false,
      // Kept as short texts such as "start 600", so that a whole run of reports can be compared at
      // once, order included.
      reportPlayback: async (_playback, event, { positionSec }) => void reports.push(`${event} ${positionSec}`),
      dropStream: async () => {},
      ...members,
    },
  });
  // The picture comes first, and what is drawn over it a moment later.
  await wait(PICTURE_FIRST_MS);
  const surround = (changed: PlayerSurroundings) => act(async () => app.redraw(shown(changed)));
  return { ...app, asked, reports, getPlayback, surround };
};

test("a film goes on where it was left, and tells the server so from its first picture on", async () => {
  const { reports, unmount } = await openScreen("#/play/film");
  const video = pageVideo();
  // Nothing may be reported before the picture is there: 600 is only the place where it is going
  // to start.
  expect(reports).toEqual([]);
  await video.load();
  expect(video.element.currentTime).toBe(600);
  await video.moveTo(601);
  unmount();
  expect(reports).toEqual(["start 600", "stop 601"]);
});

/**
 * Hands fromStart over as a prop, not in the address, which makes the first resumeAt 0 instead of
 * undefined.
 */
const openFromStart = (members?: Partial<Source>) => openScreen("#/play/film", members, film, undefined, true);

test("the arrow keys skip on from the first moment, also while a slow start offers the way back", async () => {
  const answer = deferred<Playback>();
  // The answer is held back for a second, long enough for the loading screen and its Back button
  // to come up.
  await openScreen("#/play/film", { getPlayback: () => answer.promise });
  await wait(1000);
  answer.resolve(playbackFrom(1, {}));
  await wait(0);
  // The key is pressed on Back and bubbles up from there, before the video has loaded. The step
  // must be added to the place still to come: 600 and 10 make 610.
  fireEvent.keyDown(screen.getByRole("button", { name: "Back" }), { key: "ArrowRight" });
  const video = pageVideo();
  await video.load();
  expect(video.element.currentTime).toBe(610);
});

test("a film that merely plays draws nothing anew", async () => {
  const onRender = vi.fn();
  await openScreen("#/play/film", {}, film, onRender);
  const video = pageVideo();
  await video.load();
  // The controls fade out first, as their hiding is a drawing of its own. The renders up to then
  // are cleared away, so that only those caused by the moving time would count.
  await wait(CONTROLS_HIDE_MS);
  onRender.mockClear();
  await video.moveTo(700);
  expect(onRender).not.toHaveBeenCalled();
});

test("nothing that fails before the first picture loses the place", async () => {
  const { reports, asked } = await openScreen("#/play/film");
  await pageVideo().fail();
  await wait(RETRY_MS);
  // The first failure is retried without anyone asking. Since nothing has played in between, the
  // second one may not be, and the message comes up instead.
  expect(asked).toHaveLength(2);
  await pageVideo().fail();
  expect(screen.getByText("Playback stopped")).toBeTruthy();
  await press("Try again");
  const video = pageVideo();
  await video.load();
  // Neither failure had a position to give, so resumeAt stays undefined through both retries and
  // the answer's startSec of 600 still holds.
  expect(video.element.currentTime).toBe(600);
  expect(reports).toEqual(["start 600"]);
});

test("a file that didn't open is asked for in another form, until somebody tries again", async () => {
  const { asked } = await openScreen("#/play/film");
  await pageVideo().fail();
  await wait(RETRY_MS);
  await pageVideo().load();
  await pageVideo().fail();
  await wait(RETRY_MS);
  await pageVideo().fail();
  await press("Try again");
  // The first file fails before any picture, and being "direct" it is refused as "file". The
  // second one plays and then breaks off, which permits another automatic retry that keeps the
  // refusal. The last fails without having played, and pressing the button clears the refusal.
  expect(asked.map(({ refused }) => refused)).toEqual([undefined, "file", "file", undefined]);
});

test("a film that breaks off goes on there, from a new address, and may try again by itself later", async () => {
  const { asked, getPlayback } = await openScreen("#/play/film");
  const first = pageVideo();
  await first.load();
  await first.moveTo(3000);
  const fresh = deferred<Playback>();
  // Holds back the renewed answer, so that the next player has to begin with the old one.
  getPlayback.mockReturnValueOnce(fresh.promise);
  await first.fail();
  await wait(RETRY_MS);

  // Each retry raises the attempt in the player's key, hence a new element, although the old
  // address is all there is so far.
  const second = pageVideo();
  expect(second.element).not.toBe(first.element);
  await second.fail(); // the old address is still no good, but another one is on its way
  expect(screen.queryByText("Playback stopped")).toBeNull();
  fresh.resolve(playbackFrom(9, {}));
  await wait(0);
  // When the new address arrives, version, track, quality and attempt are the same as before. The
  // key doesn't change, and the element stays and only gets another src.
  expect(pageVideo().element).toBe(second.element);
  expect(second.element.src).toBe("https://media.example/9");
  await second.load();
  expect(second.element.currentTime).toBe(3000);

  await second.fail();
  await wait(RETRY_MS);
  // It played again in between, so it may retry by itself once more. getPlayback was called three
  // times by now, but the answer held back above isn't among those noted in asked.
  expect(asked).toHaveLength(2);
});

test("a film that breaks off and can't be had again blames what keeps it, not its file", async () => {
  const { getPlayback } = await openScreen("#/play/film");
  await pageVideo().load();
  // From here on each renewal fails, while the old playback stays on the screen and is tried
  // again. When that fails too, the renewal's own error is the one to show.
  getPlayback.mockRejectedValue(new Error("Your hours are over."));
  await pageVideo().fail();
  await wait(RETRY_MS);
  await pageVideo().fail();
  expect(screen.getByRole("alert").textContent).toContain("Your hours are over.");
});

test("a film that comes too slowly goes on with less where it stands, unless somebody chose how much", async () => {
  // Only an answer in "auto" quality says how many Mbps it takes, and without that number onSlow
  // lowers nothing. The call being answered is already counted, so the first address ends in /1.
  const heavy = async (_id: string, options: PlaybackOptions = {}) => ({
    ...playbackFrom(getPlayback.mock.calls.length, options),
    quality: options.quality ?? "auto",
    mbps: (options.quality ?? "auto") === "auto" ? 16 : undefined,
  });
  const getPlayback = vi.fn(heavy);
  await openScreen("#/play/film", { getPlayback });
  const video = pageVideo();
  await video.load();
  await video.moveTo(1000);
  // Twelve seconds of waiting in which the buffer's end moves by a fifth of a second each time,
  // from 1000 to 1002.2.
  const starve = async () => {
    await video.tell("waiting");
    for (let second = 0; second < 12; second += 1) {
      await wait(1000);
      await video.tell("progress", { buffered: { length: 1, start: () => 0, end: () => 1000 + second / 5 } });
    }
  };
  await starve();
  expect(getPlayback).toHaveBeenCalledTimes(2);
  // A fifth of a second of film per second, at 16 Mbps, means that about 3.2 Mbps come through.
  // The new limit of 2 lies below that.
  expect(autoMbps({ encodes: true })).toBe(2);
  // The quality is still "auto" and the attempt the same, so the player's key holds and the film
  // goes on in the same element from the second address.
  expect(pageVideo().element).toBe(video.element);
  expect(video.element.src).toBe("https://media.example/2");
  await video.load();
  expect(video.element.currentTime).toBe(1000);

  await press("Speed and version");
  await choose(/^Quality 10 Mbps/);
  // Choosing a quality by hand also lifts the limit that the slow connection had set.
  expect(autoMbps({ encodes: true })).toBeUndefined();
  await starve();
  expect(getPlayback).toHaveBeenCalledTimes(3);
});

test("another audio track starts where the film stood, and one that can't be had leaves it playing", async () => {
  const { asked, getPlayback, reports } = await openScreen("#/play/film");
  const first = pageVideo();
  await first.load();
  await first.moveTo(1000);
  // Fails one time only, so the same choice can succeed further down. Each wish raises asked,
  // which is part of the query's deps, and so choosing Deutsch twice really asks twice.
  getPlayback.mockRejectedValueOnce(new Error("busy"));
  await press("Audio");
  await choose("Deutsch");
  expect(pageVideo().element).toBe(first.element);
  expect(screen.getByRole("radio", { name: "English", checked: true })).toBeTruthy();

  await first.moveTo(1200);
  await choose("Deutsch");
  expect(asked.at(-1)).toMatchObject({ audioTrackId: "2" });
  const second = pageVideo();
  await second.load();
  // The failed wish had already noted 1000 as the place to resume. The second one has to replace
  // it with 1200, where the film has got to since.
  expect(second.element.currentTime).toBe(1200);
  // The track is part of the player's key, so the old player stops at 1200 before the new one
  // starts there. The failed wish leaves no stop behind.
  expect(reports).toEqual(["start 600", "progress 1200", "stop 1200", "start 1200"]);
});

test("the way to a film's sound stays for as long as the browser keeps it silent", async () => {
  await openScreen("#/play/film");
  const video = pageVideo();
  const refusal = new DOMException("not allowed", "NotAllowedError");
  // The browser's refusal to play with sound, given once; later calls succeed. It has to be in
  // place before load, which is when the player wants to play.
  vi.spyOn(video.element, "play").mockRejectedValueOnce(refusal).mockResolvedValue();
  await video.load();
  // The replaced play sends no events, so the film's start has to be told by hand.
  await act(async () => void video.element.dispatchEvent(new Event("playing")));
  await wait(CONTROLS_HIDE_MS);
  // The other controls have faded by now, but the way to the sound must not go with them.
  expect(screen.queryByRole("button", { name: "Audio" })).toBeNull();
  await press("Tap to unmute");
  expect(video.element.muted).toBe(false);
  expect(screen.queryByText("Tap to unmute")).toBeNull();
});

test("who chose subtitles or an audio description has them in what is played next, and nobody else", async () => {
  const details = { language: "fre", detail: "", isForced: false, isDefault: false, url: "" };
  const asked: PlaybackOptions[] = [];
  const getPlayback = async (_: string, options: PlaybackOptions = {}) => {
    asked.push(options);
    // The label is what makes this track an audio description, and its language is what gets
    // remembered.
    const described = { id: "3", label: "English - Audio Description", detail: "", language: "eng" };
    const { audioTracks, ...found } = playbackFrom(1, options);
    const subtitles = [{ ...details, id: "4", label: "French" }];
    return { ...found, audioTracks: [...audioTracks, described], subtitles };
  };
  const { unmount } = await openScreen("#/play/film", { getPlayback });
  await pageVideo().load();
  await press("Subtitles");
  await choose(/French/);
  await press("Audio");
  await choose(/Description/);
  unmount();

  // Opens the film anew for a user and tells whether French is marked. It unmounts at the end,
  // because the choices are read once per screen, when it opens.
  const isFrench = async (userId: string) => {
    const getSession = () => ({ server: "media.example", userId, userName: userId }) as SessionSummary;
    const next = await openScreen("#/play/film", { getPlayback, getSession });
    await pageVideo().load();
    await press("Subtitles");
    const chosen = screen.queryByRole("radio", { name: /French/, checked: true });
    next.unmount();
    return chosen !== null;
  };
  expect(await isFrench("ana")).toBe(true);
  // The description is asked for by its language, not by the track's id, since another film or
  // episode may number its tracks differently.
  expect(asked.at(-1)).toMatchObject({ audioTrackId: undefined, describedIn: "eng" });
  expect(await isFrench("ben")).toBe(false);
  expect(asked.at(-1)).toMatchObject({ describedIn: undefined });
  // The same question about ana has another answer now: those choices don't outlast ben's turn.
  expect(await isFrench("ana")).toBe(false);
});

test("a quality is kept for the device, and starts the film anew where it stood", async () => {
  const { asked } = await openScreen("#/play/film");
  await pageVideo().load();
  for (const quality of [/^Quality Auto/, /^Quality 4 Mbps/, /^Quality 4 Mbps/]) {
    await press("Speed and version");
    await choose(quality); // what is marked changes nothing
    await pageVideo().load();
  }
  // Three choices but only two askings: the one at the opening, and the first press on 4 Mbps.
  // Auto was marked from the start, and 4 Mbps was marked by the time of the second press.
  expect(asked.map(({ quality }) => quality)).toEqual([undefined, "4"]);
  expect(localStorage.getItem("velmoria-streaming-quality")).toContain('"quality":"4"');
});

test("a version chosen in the player is the title's from then on", async () => {
  const version = { resolution: "4K", release: "REMUX", sizeGb: 0 } as never;
  const { asked } = await openScreen("#/play/film", {
    getVersions: async () => [Object.assign({ id: "uhd" }, version)],
  });
  await pageVideo().load();
  await press("Speed and version");
  await choose(/4K/);
  // The track goes back to undefined along with the version, as an id from one file's tracks says
  // nothing about another's.
  expect(asked.at(-1)).toMatchObject({ versionId: "uhd", audioTrackId: undefined });
  expect(getVersionChoice("film")).toBe("uhd");
});

test("a film from the start begins there, whatever was seen of it", async () => {
  await openFromStart();
  await pageVideo().load();
  // A resumeAt of 0 is a real place and must not be taken for none, or the film would begin at the
  // answer's 600.
  expect(pageVideo().element.currentTime).toBe(0);
});

test("an address that says so, followed from elsewhere or reloaded, doesn't cost the place", async () => {
  // Were fromStart taken over from the address, each reload would throw away the place. Only the
  // prop may start the film at 0.
  await openScreen("#/play/film?from=start");
  await pageVideo().load();
  expect(pageVideo().element.currentTime).toBe(600);
});

/**
 * The id follows the number, so episode(2) is "e2". Season 1 is filled in for all of them, also
 * for those that the series below puts elsewhere.
 */
const episode = (number: number, more: Partial<Episode> = {}) =>
  ({
    id: `e${number}`,
    seriesId: "show",
    seasonId: "s1",
    seasonNumber: 1,
    number,
    name: `Part ${number}`,
    ...more,
  }) as Episode;

/**
 * The seasons are out of order on purpose, and there is no season 2. What follows e2 must be e3,
 * found by season number and not by place in the list, and after e3 the specials must not come
 * next.
 */
const show = series("show", {
  seasons: [
    { id: "s0", number: 0, name: "Specials", image: "", episodes: [episode(9)] },
    { id: "s3", number: 3, name: "", image: "", episodes: [episode(3)] },
    { id: "s1", number: 1, name: "", image: "", episodes: [episode(1), episode(2)] },
  ],
});

// Each row gives the test's name, the episode opened, the settings that differ, and the episode in
// the address after the end. Where nothing follows, that is the one it began with.
test.each([
  ["the next episode", "e1", {}, "e2"],
  ["the next season", "e2", {}, "e3"],
  ["nothing at the end of the series", "e3", {}, "e3"],
  ["nothing for a user who doesn't want it", "e1", { autoplayNext: false }, "e1"],
])("an episode is followed by %s", async (_, id, settings, next) => {
  await openScreen(
    `#/play/show/${id}`,
    { getSettings: async () => ({ ...defaultSettings, ...settings }), getEpisode: async () => null },
    show,
  );
  const video = pageVideo();
  await video.load();
  await video.end();
  expect(location.hash).toContain(next);
});

test("a series opened as a whole keeps to the episode that it went on with", async () => {
  const session = {
    itemId: "e1",
    mediaSourceId: "hd",
    playMethod: "Transcode",
    titleId: "show",
    episodeId: "e1",
  } as const;
  // The address names no episode; it is this answer's session that says e1 is playing.
  const getPlayback = vi.fn(async (_id: string, options: PlaybackOptions = {}) => ({
    ...playbackFrom(1, options),
    session,
  }));
  await openScreen("#/play/show", { getPlayback }, show);
  await pageVideo().load();
  await press("Audio");
  await choose("Deutsch");
  // The second asking has to name e1. Without that, a change of track would leave the choice of
  // episode to the source again.
  expect(getPlayback.mock.calls.map(([, options]) => options?.episodeId)).toEqual([undefined, "e1"]);
  await pageVideo().end();
  expect(location.hash).toContain("e2");
});

// The film starts at 0, inside the intro, so a skip would be due at once. It has to wait for the
// video to load, and then goes to the intro's end at 90.
test("an intro at the very beginning is skipped once the film is there, not before", async () => {
  const intro: SkipSegment = { kind: "intro", startSec: 0, endSec: 90 };
  await openFromStart({
    getSkipSegments: async () => [intro],
    getSettings: async () => ({ ...defaultSettings, introSkip: "auto" }),
  });
  expect(screen.queryByText("INTRO SKIPPED")).toBeNull();
  await pageVideo().load();
  expect(pageVideo().element.currentTime).toBe(90);
  expect(screen.getByText("INTRO SKIPPED")).toBeTruthy();
});

test("what can't be played is told, with ways on", async () => {
  const getPlayback = vi.fn().mockRejectedValue(new Error("No playable version found."));
  await openScreen("#/play/film", { getPlayback });
  expect(screen.getByText("Couldn't play Northlight")).toBeTruthy();
  expect(screen.getByText("No playable version found.")).toBeTruthy();
  // Has to be set before the press, because trying again asks at once.
  getPlayback.mockResolvedValue(playbackFrom(1, {}));
  await press("Try again");
  expect(pageVideo().element.src).toBe("https://media.example/1");
});

test("a film without a connection blames that, and plays once there is one", async () => {
  const getPlayback = vi.fn().mockRejectedValue(new Error("No playable version found."));
  // Set before the screen opens, so that the very first failure is already put down to the
  // connection. It's shared by all tests, which is why the test must end online.
  connectivity.setOnline(false);
  await openScreen("#/play/film", { getPlayback });
  expect(screen.getByText("Can't reach the server right now.")).toBeTruthy();
  expect(screen.queryByText("No playable version found.")).toBeNull();
  getPlayback.mockResolvedValue(playbackFrom(1, {}));
  // Nobody presses anything here: coming back online has to be enough to ask again.
  await act(async () => connectivity.setOnline(true));
  expect(pageVideo().element.src).toBe("https://media.example/1");
});

test("a film whose page was opened without a connection plays once there is one", async () => {
  const getTitle = vi.fn().mockRejectedValue(new Error("The server can't be reached."));
  const getPlayback = vi.fn().mockRejectedValue(new Error("The server can't be reached."));
  connectivity.setOnline(false);
  // Title and playback both fail, and both have to be read anew, as the player needs the two of
  // them.
  await openScreen("#/play/film", { getTitle, getPlayback });
  getTitle.mockResolvedValue(film);
  getPlayback.mockResolvedValue(playbackFrom(1, {}));
  await act(async () => connectivity.setOnline(true));
  expect(pageVideo().element.src).toBe("https://media.example/1");
});

test("a title that can't be read leaves nobody before a black screen", async () => {
  const getTitle = vi.fn().mockRejectedValue(new Error("The server is gone."));
  await openScreen("#/play/film", { getTitle });
  expect(screen.getByText("The server is gone.")).toBeTruthy();
  getTitle.mockResolvedValue(film);
  // With no title there is no name to show, but the button must still be there. It reloads the
  // title and the playback together.
  await press("Try again");
  expect(pageVideo()).toBeTruthy();
});

const Remote = () => <>On the television</>;

test("a film that played elsewhere comes back at the place where it was there", async () => {
  const { getPlayback, reports, surround } = await openScreen("#/play/film");
  // With an argument another device has the film, and without one it comes back here.
  const castTo = (elsewhere?: PlayerSurroundings["elsewhere"]) =>
    surround({ ...ALONE, casting: elsewhere !== undefined, elsewhere });
  await pageVideo().load();
  await pageVideo().moveTo(700);

  await castTo({ titleId: "film", Remote });
  expect(screen.getByText("On the television")).toBeTruthy();
  // The remote takes the player's place instead of lying over it, so the player is unmounted and
  // reports its stop at 700.
  expect(document.querySelector("video")).toBeNull();
  expect(reports.at(-1)).toBe("stop 700");

  const fresh = deferred<Playback>();
  getPlayback.mockReturnValueOnce(fresh.promise);
  await castTo();
  // The old answer is still at hand, but would start at an outdated place. Until the fresh one
  // arrives only the loading screen may show.
  expect(document.querySelector("video")).toBeNull();
  fresh.resolve({ ...playbackFrom(9, {}), startSec: 3000 });
  await wait(0);
  await pageVideo().load();
  // 3000 is the fresh answer's startSec. Neither the first 600 nor the 700 where this player
  // stopped may win over it.
  expect(pageVideo().element.currentTime).toBe(3000);
});

test("another title's remote leaves this one playing", async () => {
  const { surround } = await openScreen("#/play/film");
  // Something is being cast, but under another title's id, and only a match with this screen's id
  // may replace the player.
  await surround({ ...ALONE, casting: true, elsewhere: { titleId: "another", Remote } });
  expect(pageVideo()).toBeTruthy();
});

test("Escape closes the panel that is open, and nothing else", async () => {
  await openScreen("/play/film");
  await press("Audio");
  fireEvent.keyDown(window, { key: "Escape" });
  expect(screen.queryByRole("dialog")).toBeNull();
  // With no panel left to close, a second Escape must not leave the player, so its controls are
  // still there.
  fireEvent.keyDown(window, { key: "Escape" });
  expect(screen.getByRole("button", { name: "Audio" })).toBeTruthy();
});
