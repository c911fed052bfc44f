/*
 * Follows the reports of a playback from the player's state to short notes, on a fake clock.
 * `noteDown` makes a reporter that writes down what it is told, and `openPlayer` renders the
 * reporting hook around a fake playhead. The tests change the player, let time pass or send page
 * events, and compare the notes in their order. The last one turns to the reporter for the server
 * instead, and to the positions that it remembers.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Playback } from "../../../source/contract/playback";
import { newerReportedPosition } from "../../../source/playbackRules/instances";
import { createTestSource } from "../../../source/testing/createTestSource";
import { deferred } from "../../../source/testing/deferred";
import { fakePlayhead } from "../testing/fakePlayhead";
import { jellyfinReporter } from "./jellyfinReporter";
import type { PlaybackReporter } from "./PlaybackReporter";
import { usePlaybackReporting } from "./usePlaybackReporting";

beforeEach(() => void vi.useFakeTimers());
// Unmounting comes first, so that the timers of a player that is still open are cleared on the
// fake clock that made them.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * A note reads like "stop 600 paused as told". A stop is always sent as paused, even when the film
 * was playing until then.
 */
const noteDown = () => {
  const notes: string[] = [];
  const reporter: PlaybackReporter = {
    report: (event, { positionSec, paused, isLeft }) =>
      void notes.push(`${event} ${positionSec}${paused ? " paused" : ""}${isLeft ? " as told" : ""}`),
    drop: () => void notes.push("dropped"),
  };
  return { reporter, notes };
};

const atRest = { duration: 6000, playing: false, muted: false, volume: 1 };
type Player = typeof atRest & { reporter: PlaybackReporter | undefined };

const openPlayer = (reporter: PlaybackReporter | undefined) => {
  const playhead = fakePlayhead();
  const { rerender, unmount } = renderHook((player: Player) => usePlaybackReporting({ ...player, playhead }), {
    initialProps: { ...atRest, reporter },
  });
  let player: Player = { ...atRest, reporter };
  // The playhead moves before the render, so that playing from 600 in one call notes "start 600"
  // and not "start 0". Fields that are left out keep their last value.
  const set = ({ position, ...changes }: Partial<Player> & { position?: number }) => {
    if (position !== undefined) playhead.moveTo(position);
    player = { ...player, ...changes };
    rerender(player);
  };
  return { set, close: unmount };
};

test("a film is reported from its first moving picture to the end of the player", () => {
  const { reporter, notes } = noteDown();
  const { set, close } = openPlayer(reporter);
  vi.advanceTimersByTime(30_000); // a slow start
  set({ position: 600 });
  expect(notes).toEqual([]);

  set({ playing: true });
  vi.advanceTimersByTime(3000); // the stop of an earlier stream may have come in
  set({ position: 603 });
  vi.advanceTimersByTime(7000);
  set({ playing: false });
  // Progress is told only while the film plays, so this minute adds no note. It is also shorter
  // than the four minutes that end a paused film, so playing on needs no second start.
  vi.advanceTimersByTime(60_000);
  set({ playing: true });
  set({ position: 605 });
  close();
  expect(notes).toEqual(["start 600", "progress 600", "progress 603", "progress 603 paused", "stop 605 paused"]);
});

test.each([
  ["closed", () => {}],
  ["closed with its page", () => dispatchEvent(new Event("pagehide"))],
])("a film that was paused a while ago tells no place when it is %s: it may have gone on elsewhere", (_how, leave) => {
  const { reporter, notes } = noteDown();
  const { set, close } = openPlayer(reporter);
  set({ playing: true, position: 600 });
  set({ playing: false });
  vi.advanceTimersByTime(10_000);
  notes.length = 0;
  leave();
  // In the second row the page has already sent the stop; closing must not send another.
  close();
  expect(notes).toEqual(["stop 600 paused as told"]);
});

test.each([
  ["four minutes", () => void vi.advanceTimersByTime(240_000), "stop 600 paused as told"],
  [
    "the phone is put away",
    () => {
      // A `matchMedia` that says yes to every query makes the device pass for a phone.
      vi.stubGlobal("matchMedia", () => ({ matches: true }));
      vi.spyOn(document, "visibilityState", "get").mockReturnValue("hidden");
      act(() => void document.dispatchEvent(new Event("visibilitychange")));
    },
    "stop 600 paused",
  ],
])("a paused film ends on the server after %s, and begins there anew when it plays on", (_, wait, end) => {
  const { reporter, notes } = noteDown();
  const { set, close } = openPlayer(reporter);
  set({ playing: true, position: 600 });
  // Lets the extra progress that follows a start go out now, before the notes are emptied.
  vi.advanceTimersByTime(3000);
  set({ playing: false });
  notes.length = 0;
  wait();
  expect(notes).toEqual([end]);
  set({ playing: true });
  close();
  expect(notes.slice(1)).toEqual(["start 600", "stop 600 paused"]);
});

test("a film that stands at its end for long has been seen all the same", () => {
  const { reporter, notes } = noteDown();
  const { set, close } = openPlayer(reporter);
  // The position equals the duration of 6000 s. Two minutes of pause there still end in a plain
  // stop, without "as told".
  set({ playing: true, position: 6000 });
  set({ playing: false });
  vi.advanceTimersByTime(120_000);
  close();
  expect(notes.at(-1)).toBe("stop 6000 paused");
});

test("at a desk, another tab ends nothing that is paused", () => {
  const { reporter, notes } = noteDown();
  const { set, close } = openPlayer(reporter);
  set({ playing: true, position: 600 });
  set({ playing: false });
  notes.length = 0;
  vi.spyOn(document, "visibilityState", "get").mockReturnValue("hidden");
  act(() => void document.dispatchEvent(new Event("visibilitychange")));
  expect(notes).toEqual([]);
  close();
});

// No start was ever made, so closing calls `drop` and sends no stop.
test("who leaves before the first picture has seen nothing, and needs the stream no more", () => {
  const { reporter, notes } = noteDown();
  const { close } = openPlayer(reporter);
  // A look at something else doesn't count.
  vi.spyOn(document, "visibilityState", "get").mockReturnValue("hidden");
  act(() => void document.dispatchEvent(new Event("visibilitychange")));
  expect(notes).toEqual([]);
  close();
  expect(notes).toEqual(["dropped"]);
});

test("a page that closes says so, and begins anew if the browser brings it back", () => {
  const { reporter, notes } = noteDown();
  const { set, close } = openPlayer(reporter);
  set({ playing: true, position: 50 });
  dispatchEvent(new Event("pagehide"));
  dispatchEvent(new Event("pageshow"));
  // Still paused when the page comes back the second time, the film gets no new start, and closing
  // then adds neither a stop nor a drop.
  set({ playing: false });
  dispatchEvent(new Event("pagehide"));
  dispatchEvent(new Event("pageshow"));
  close();
  expect(notes).toEqual([...["start 50", "stop 50 paused"], ...["start 50", "progress 50 paused", "stop 50 paused"]]);
});

test("the end of a search for a scene is told at once, paused or not", () => {
  const { reporter, notes } = noteDown();
  const { set, close } = openPlayer(reporter);
  // Moved before the start, this isn't taken for a jump.
  set({ position: 600 }); // where it goes on
  set({ playing: true });
  vi.advanceTimersByTime(3000);
  notes.length = 0;
  // Each jump begins the wait of one second anew, and the report reads the position when the wait
  // is over: one progress at 1801 instead of three.
  for (const position of [1200, 1800, 1801]) set({ position });
  vi.advanceTimersByTime(1000);
  expect(notes).toEqual(["progress 1801"]);
  set({ playing: false });
  set({ position: 300 });
  vi.advanceTimersByTime(1000);
  close();
  vi.advanceTimersByTime(10_000);
  expect(notes.slice(1)).toEqual(["progress 1801 paused", "progress 300 paused", "stop 300 paused"]);
});

test("nothing is told after the end, however soon it follows a jump", () => {
  const { reporter, notes } = noteDown();
  const { set, close } = openPlayer(reporter);
  set({ playing: true });
  set({ position: 600 });
  // The jump is less than a second old. Closing tells it at once, ahead of the stop, and clears
  // the timers, so the minute after stays silent.
  close();
  vi.advanceTimersByTime(60_000);
  expect(notes).toEqual(["start 0", "progress 600", "stop 600 paused"]);
});

test("another playback ends the reports of the one before, and has its own", () => {
  const first = noteDown();
  const second = noteDown();
  const { set, close } = openPlayer(first.reporter);
  set({ playing: true, position: 50 });
  // Pause and new reporter arrive in one render. The first one gets its stop without a paused
  // progress before it.
  set({ playing: false, reporter: second.reporter });
  set({ playing: true, position: 51 });
  close();
  expect(first.notes).toEqual(["start 50", "stop 50 paused"]);
  expect(second.notes).toEqual(["start 51", "stop 51 paused"]);
});

test("a timer that the system holds back is made up for by the playhead", () => {
  const { reporter, notes } = noteDown();
  const { set } = openPlayer(reporter);
  set({ playing: true });
  // Setting the clock fires no timers, so only a move of the playhead can notice the delay. At
  // 10,999 ms it isn't late yet, at 11,000 it is; that report resets the count, and the move to 12
  // adds nothing.
  vi.setSystemTime(Date.now() + 10_999);
  set({ position: 10 });
  expect(notes).toEqual(["start 0"]);
  vi.setSystemTime(Date.now() + 1);
  set({ position: 11 });
  set({ position: 12 });
  expect(notes).toEqual(["start 0", "progress 11"]);
});

test("the app remembers what it tells the server until there is an answer", async () => {
  const answer = deferred<void>();
  const { source } = createTestSource({ reportPlayback: () => answer.promise });
  const playback: Playback = { url: "", poster: "", subtitles: [], audioTracks: [] };
  const item = { titleId: "show", episodeId: "e1" };
  const { report } = jellyfinReporter(source, playback, item);
  const state = { positionSec: 90, paused: false, muted: false, volume: 1 };
  // A start is not remembered, only what comes after it.
  report("start", state, 0);
  expect(newerReportedPosition(source.getSession(), item)).toBeUndefined();
  report("stop", state, 0);
  expect(newerReportedPosition(source.getSession(), item)).toBe(90);
  answer.resolve();
  // Runs the promise callbacks in which the reporter forgets the position.
  await vi.advanceTimersByTimeAsync(0);
  expect(newerReportedPosition(source.getSession(), item)).toBeUndefined();
});
