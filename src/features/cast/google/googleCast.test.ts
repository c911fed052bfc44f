import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Playback } from "../../../source/contract/playback";
import type { SessionSummary } from "../../../source/contract/session";
import { title } from "../../../source/testing/titles";
import { CHROMECAST, openCast } from "../testing/openCast";
import { castContentType } from "./createGoogleCastPlayback";
import { followGoogleCast } from "./followGoogleCast";
import { castedMedia } from "./marker";

// The reports rest on an interval as well as on `Date.now()`. Fake timers move both together, so
// 30 seconds of playback pass at once and the expected position stays in step with the clock.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const film = title("film", {
  name: "Dry River",
  backdrop: "http://media.example/Items/film/Images/Backdrop?tag=a&ApiKey=secret",
});
const session = { itemId: "film", mediaSourceId: "m", playMethod: "DirectPlay", titleId: "film" } as const;
const playback: Playback = {
  url: "/videos/film/master.m3u8?ApiKey=secret",
  kind: "hls",
  poster: "",
  audioTracks: [],
  subtitles: [
    { id: "3", label: "English", language: "eng", detail: "", isForced: false, isDefault: false, url: "/3.vtt" },
  ],
  castTextTrackId: "3",
  session,
};

/**
 * One page with its own state and report list. Calling it twice gives two pages that share
 * nothing, which the test about somebody else's cast relies on.
 */
const open = () => {
  let person = "ada";
  const reports: string[] = [];
  const opened = openCast({
    getTitle: async () => film,
    getPlayback: async () => playback,
    // Read at each call, so `switchTo` changes the profile of a page that is open already.
    getSession: () => ({ userId: person, server: "media.example" }) as SessionSummary,
    // Turns a report into one line to compare, such as "progress 605" or "stop 900 paused as
    // told". The last words stand for `isLeft`, which is set on a stop whose pause was told
    // before.
    reportPlayback: async (_playback, event, { positionSec, paused, isLeft }) =>
      void reports.push(`${event} ${positionSec}${paused ? " paused" : ""}${isLeft ? " as told" : ""}`),
  });
  const play = (positionSec: number, playing = true) =>
    opened.tell({ positionSec, playing, mediaLoaded: true, durationSec: 5400 });
  const switchTo = (user: string) => {
    person = user;
  };
  return { ...opened, reports, play, switchTo };
};

/**
 * Follows the session before it connects, as the app would, and leaves the film loaded but with no
 * position told yet. The tests tell the first one themselves.
 */
const castFilm = async () => {
  const opened = open();
  followGoogleCast(opened.source, opened.cast, opened.google, opened.googlePlayback);
  opened.cast.openPicker({ title: film, positionSec: 600, durationSec: 5400 });
  opened.controls.connect(CHROMECAST);
  // Advancing by nothing still lets pending promises settle, and the load waits on some.
  await vi.advanceTimersByTimeAsync(0);
  return opened;
};

test("a receiver gets whole addresses, the wanted subtitles, and no token with the picture", async () => {
  const { loads } = await castFilm();
  // The relative addresses of the stream and the subtitles are resolved against the page, since a
  // receiver has no page of its own to resolve them by. The stream keeps its key, while the
  // picture loses it.
  expect(loads).toMatchObject([
    {
      url: new URL(playback.url, location.href).href,
      contentType: "application/x-mpegURL",
      title: "Dry River",
      image: "http://media.example/Items/film/Images/Backdrop?tag=a",
      startSec: 600,
      textTracks: [{ id: "3", url: new URL("/3.vtt", location.href).href, language: "eng" }],
      activeTextTrackId: "3",
      marker: { titleId: "film", session },
    },
  ]);
});

test("what plays there is reported from here: steadily, at each pause and jump, and once at its end", async () => {
  const { tell, play, reports, controls, state } = await castFilm();
  tell({ mediaLoaded: true }, { titleId: "before" }); // it still tells of what it played before
  play(600);
  // Five seconds on, 605 is just where playback is expected, so it makes no report of its own. The
  // interval then sends it at ten seconds. 900 is far from the expected 610 and is reported at
  // once, and so is the pause.
  await vi.advanceTimersByTimeAsync(5000);
  play(605);
  await vi.advanceTimersByTimeAsync(5000);
  play(900);
  play(900, false);
  // The interval goes on during a pause but sends nothing, so these 30 seconds add no line.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(reports).toEqual(["start 600", "progress 605", "progress 900", "progress 900 paused"]);

  controls.stop();
  // The end is told twice on purpose: one stop may come of it, not two.
  tell(null);
  tell(null);
  // Another device may have gone on with it.
  expect(reports.slice(4)).toEqual(["stop 900 paused as told"]);
  expect(state()).toMatchObject({ device: null, title: null });
});

test("a receiver that has put the film away doesn't lose the place, and gets it again by Play", async () => {
  const { tell, play, loads, controls, state } = await castFilm();
  play(900, false);
  // With no media loaded the status has no place worth keeping, so the state holds on to 900 and
  // Play loads the film again from there.
  tell({ mediaLoaded: false });
  expect(state()).toMatchObject({ playing: false, positionSec: 900 });
  controls.togglePlay();
  await vi.advanceTimersByTimeAsync(0);
  expect(loads.map(({ startSec }) => startSec)).toEqual([600, 900]);
});

test("another film goes to the receiver that is connected already, as a browser lists it", async () => {
  const { google, cast, loads, controls, state } = await castFilm();
  cast.openPicker({ title: title("another"), durationSec: 5400 });
  // The id differs from that of the connected device, yet the session is used again: one request
  // in all, two loads, and the state keeps the device it had.
  controls.connect({ ...CHROMECAST, id: "googlecast" });
  await vi.advanceTimersByTimeAsync(0);
  expect(google.requestGoogleCastSession).toHaveBeenCalledTimes(1);
  expect(loads.map(({ marker }) => marker)).toMatchObject([{ titleId: "film" }, { titleId: "another" }]);
  expect(state()).toMatchObject({ device: CHROMECAST, title: { id: "another" } });
});

test("another profile's history gets none of it", async () => {
  const { play, switchTo, reports } = await castFilm();
  play(600);
  switchTo("ben");
  // Neither this jump nor the 20 seconds after it may reach Ben's history. Back with Ada the
  // reports go on as progress, without a second start.
  play(900);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(reports).toEqual(["start 600"]);
  switchTo("ada");
  play(1200);
  expect(reports).toEqual(["start 600", "progress 1200"]);
});

test.each([
  ["that was opened anew", null],
  ["that was reloaded, and begins nothing meanwhile,", CHROMECAST],
])("a page %s takes up a session that runs, and doesn't report it as a new start", async (_page, device) => {
  const { source, cast, google, googlePlayback, tell, reports, state } = open();
  // With a device in the state and no session running, the page waits to rejoin: it keeps the
  // device instead of clearing it. With null there is nothing to keep.
  cast.useCast.setState({ device, title: film });
  const stop = followGoogleCast(source, cast, google, googlePlayback);
  expect(state().device).toBe(device);
  // The marker names the title and its session, by which the page can take up what it didn't send
  // itself.
  tell({ positionSec: 300, playing: true, mediaLoaded: true }, { titleId: "film", session });
  await vi.advanceTimersByTimeAsync(0);
  expect(state()).toMatchObject({ device: { name: "Den", protocol: "googlecast" }, title: film, positionSec: 300 });
  expect(reports).toEqual(["progress 300"]);
  // Once taken up, the page no longer waits to rejoin, so a session that ends now does clear the
  // device. The title stays.
  tell(null);
  expect(state()).toMatchObject({ device: null, playing: false, title: film });
  stop();
});

test("a film that has stood there since yesterday takes back no place that another device has reached", async () => {
  const { source, cast, google, googlePlayback, tell, reports } = open();
  const stand = (playing: boolean) =>
    tell({ positionSec: 300, playing, mediaLoaded: true, durationSec: 5400 }, { titleId: "film", session });
  // Told before the page follows, so the session is found running at the start. A paused film that
  // is taken up reports nothing until it plays, or its old 300 would overwrite a later place.
  stand(false);
  const stop = followGoogleCast(source, cast, google, googlePlayback);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(reports).toEqual([]);
  stand(true);
  expect(reports).toEqual(["progress 300"]);
  stop();
});

test("what somebody else has cast can be steered, and stays out of this profile's history", async () => {
  const { loads } = await castFilm();
  const { source, cast, google, googlePlayback, tell, switchTo, reports, state } = open();
  switchTo("ben");
  const stop = followGoogleCast(source, cast, google, googlePlayback);
  // The marker comes from a real load by Ada's page, so it carries whatever that page notes about
  // its owner.
  tell({ positionSec: 300, playing: true, mediaLoaded: true }, loads[0]?.marker);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(state()).toMatchObject({ device: { name: "Den" }, title: film, playing: true });
  expect(reports).toEqual([]);
  stop();
});

// Null is an object to `typeof`, so it needs its own check. An empty or numeric `titleId` is
// refused as well.
test.each([[null], ["film"], [{ titleId: "" }], [{ titleId: 7 }]])("%j on a receiver isn't the app's", (noted) =>
  expect(castedMedia(noted)).toBeNull(),
);

// A given kind of "hls" decides without any file ending. Otherwise the path's ending does, in
// either case and without the query: the last address mentions webm only after the question mark
// and comes out as MP4.
test.each([
  ["http://a/stream", "hls", "application/x-mpegURL"],
  ["http://a/MASTER.M3U8?x=1", undefined, "application/x-mpegURL"],
  ["http://a/film.webm", undefined, "video/webm"],
  ["http://a/film.mkv?from=a.webm.mp4", "direct", "video/mp4"],
] as const)("%s as %s is %s", (url, kind, type) => expect(castContentType(url, kind)).toBe(type));
