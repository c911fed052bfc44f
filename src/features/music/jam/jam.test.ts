/*
 * Feeds made-up group records to a player opened on a test element, then checks where the element
 * stands, whether it sounds and what is sent back to the group. Most tests begin with a waiting
 * group through join, then hand over a playing record, as the server would once everybody is
 * ready. Positions follow from a record's positionSec and updatedAt, so fake time decides when
 * something is due.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Jam } from "../../../source/contract/jam";
import { openEngine, track } from "../testing/openEngine";

// Records are stamped with Date.now() while the follower reads steadyNow, so the timings hold as
// long as both run on together.
beforeEach(() => void vi.useFakeTimers({ now: 1_000_000 }));
afterEach(() => void vi.useRealTimers());

/**
 * Each call stamps a new updatedAt, so a second group({ positionSec: 30 }) means 30 s at that
 * later moment. Entry and track ids differ, which shows when one is sent in place of the other.
 */
const group = (changes: Partial<Jam> = {}): Jam => ({
  id: "jam",
  code: "JAM-1234",
  name: "Ada's Jam",
  members: [],
  queue: [..."abc"].map((trackId) => ({ entryId: `entry-${trackId}`, trackId, addedBy: "" })),
  index: 0,
  playing: true,
  waiting: false,
  positionSec: 0,
  updatedAt: Date.now(),
  guestsCanControl: true,
  ...changes,
});

/** In a group whose first song waits for everybody. */
const join = async (changes: Partial<Jam> = {}, source = {}) => {
  const opened = openEngine(source);
  opened.setJam(group({ playing: false, waiting: true, ...changes }));
  await opened.load();
  return opened;
};

test("everybody begins at the moment that was agreed on", async () => {
  const { element, setJam, source } = await join({ positionSec: 12 });
  expect(element.currentTime).toBe(12);
  expect(source.jamReport).toHaveBeenLastCalledWith({ positionSec: 12, playing: false, buffering: false });

  // The start timer is set for updatedAt minus now, 1000 ms, so 999 ms must still be silent.
  setJam(group({ positionSec: 12, updatedAt: Date.now() + 1000 }));
  await vi.advanceTimersByTimeAsync(999);
  expect(element.paused).toBe(true);
  await vi.advanceTimersByTimeAsync(1);
  expect(element.paused).toBe(false);
  expect(element.currentTime).toBe(12);
});

test("a locked phone, whose timers rest, begins at once", async () => {
  const { element, setJam } = await join({ positionSec: 12 });
  Object.assign(element, { isInBackground: () => true });
  // The moment is a second away, but canWait() is false, so follow starts the song without a
  // timer.
  setJam(group({ positionSec: 12, updatedAt: Date.now() + 1000 }));
  expect([element.paused, element.currentTime]).toEqual([false, 12]);
});

test("whoever comes late is where the others are", async () => {
  const { element, setJam } = await join();
  // Begun 5 s ago at 30 s, the group is at 35 s now. A paused element is placed exactly there
  // before it plays.
  setJam(group({ positionSec: 30, updatedAt: Date.now() - 5000 }));
  expect(element.currentTime).toBe(35);
  expect(element.paused).toBe(false);
});

// The two cases lie on either side of DRIFT_SEC, 1.5 s: 1.4 is left alone, 1.6 is taken back to
// 30.
test.each([
  [1.4, 31.4],
  [1.6, 30],
])("a difference of %s s in the middle of a song leaves the device at %s s", async (drift, place) => {
  const { element, setJam } = await join();
  setJam(group({ positionSec: 30 }));
  element.progressed(30 + drift);
  // No fake time has passed, so the group is still at 30 s and the drift is exactly what
  // progressed() set.
  setJam(group({ positionSec: 30 }));
  expect(element.currentTime).toBe(place);
});

test("a small jump moves everybody, who say so until the group goes on", async () => {
  const { element, setJam, source } = await join();
  setJam(group({ positionSec: 30 }));
  vi.mocked(source.jamReport).mockClear();
  // One second is less than DRIFT_SEC, but a waiting group is followed to within SAME_SEC, so the
  // element moves all the same.
  setJam(group({ positionSec: 31, waiting: true }));
  expect(element.currentTime).toBe(31);
  expect(element.paused).toBe(true);
  // Each report doubles the pause before the next. After the first, 600 ms become 1200, so a
  // second one falls within these 2000 ms.
  await vi.advanceTimersByTimeAsync(2000);
  expect(vi.mocked(source.jamReport).mock.calls.length).toBeGreaterThan(1);
  setJam(group({ positionSec: 31 }));
  vi.mocked(source.jamReport).mockClear();
  // Longer than the longest pause between reports, 5000 ms, so a ready timer left running would
  // show.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(source.jamReport).not.toHaveBeenCalled();
});

test("at another song the one before is neither moved nor heard again", async () => {
  const { element, setJam, loaded, load } = await join();
  setJam(group({ positionSec: 60 }));
  // Watched from here on, since the element may still hold the first song: until the new one is
  // ready, follow returns before it seeks or plays.
  const moved = vi.spyOn(element, "currentTime", "set");
  setJam(group({ index: 1, playing: false, waiting: true }));
  setJam(group({ index: 1 }));
  expect(element.paused).toBe(true);
  expect(moved).not.toHaveBeenCalled();
  await load();
  expect(loaded()).toBe("b");
  expect(element.paused).toBe(false);
});

test("a song that this user can't get shifts nothing, and holds nobody up", async () => {
  const getTracks = async (ids: readonly string[]) => ids.filter((id) => id !== "a").map(track);
  const { state, source, setJam, load, loaded } = await join({}, { getTracks });
  expect(state().current).toBeNull();
  // An absent device reports the group's own position as ready, since it has none itself.
  expect(source.jamReport).toHaveBeenCalledWith({ positionSec: 0, playing: false, buffering: false });

  setJam(group({ index: 2 }));
  await load();
  expect(loaded()).toBe("c");
  // The user's view holds only b and c, so the group's index 2 is shown as 1.
  expect(state()).toMatchObject({ index: 1, current: { trackId: "c" } });
  state().previous();
  // This 1 counts in the group's queue, where it is b. Sending the index of the view would turn to
  // the wrong song.
  expect(source.jamPlayback).toHaveBeenLastCalledWith({ index: 1, playing: true, positionSec: 0 });
});

test("the end of a song is told by its name, so that the group goes on by one", async () => {
  const { element, setJam, source, end, state } = await join();
  setJam(group());
  await end();
  // The entry is named rather than an index, so several devices can tell of the same end without
  // each moving the group on.
  expect(source.jamPlayback).toHaveBeenCalledWith({ ended: "entry-a" });
  setJam(group({ index: 2 }));
  await vi.advanceTimersByTimeAsync(0);
  element.loaded(100);
  await end();
  // At the last song ended() waits REPEATED_BY_MS before it looks again; with no next song and no
  // repeat, it asks for a pause.
  await vi.advanceTimersByTimeAsync(1000);
  expect(source.jamPlayback).toHaveBeenLastCalledWith({ playing: false });
  setJam(group({ index: 2, playing: false, positionSec: 100 }));
  state().toggle();
  // At 100 of 100 s the song is over, so the key begins it anew instead of going on from its end.
  expect(source.jamPlayback).toHaveBeenLastCalledWith({ index: 2, playing: true, positionSec: 0 });
});

test("a group that nobody could reach at a song's end goes on with the next", async () => {
  const { element, setJam, source } = await join();
  element.loaded(100);
  // 110 s lies behind the song's 100, where no device could get ready. The follower tells of the
  // end instead of reporting.
  setJam(group({ positionSec: 110, waiting: true }));
  await vi.advanceTimersByTimeAsync(0);
  expect(source.jamPlayback).toHaveBeenCalledWith({ ended: "entry-a" });
});

test("a queue that somebody else repeats isn't paused at its end", async () => {
  const { setJam, source, end } = await join({ index: 2 });
  setJam(group({ index: 2 }));
  await end();
  // Comes within the second that ended() waits, so isOver() no longer holds when it looks again
  // and nothing is asked of the group.
  setJam(group({ playing: false, waiting: true }));
  await vi.advanceTimersByTimeAsync(2000);
  expect(source.jamPlayback).not.toHaveBeenCalled();
});

test("whom the system has silenced, the key leads back to the others", async () => {
  const { state, element, setJam, source } = await join();
  setJam(group());
  // Paused past the queue, as a call would do it. The group still plays, so toggle only refreshes
  // and the follower starts the element again.
  element.pause();
  state().toggle();
  expect(element.paused).toBe(false);
  expect(source.jamPlayback).not.toHaveBeenCalled();
});

test("whoever can't reach the group is silent all the same, until they want to hear it again", async () => {
  const jamPlayback = vi.fn().mockRejectedValue(new Error("away"));
  const { state, element, setJam, settle } = await join({}, { jamPlayback });
  setJam(group());
  state().toggle();
  // The refusal has to arrive first: only then is isSilenced set, which keeps the next record from
  // starting the sound.
  await settle();
  setJam(group());
  expect(element.paused).toBe(true);
  state().toggle();
  expect(element.paused).toBe(false);
});

test("a second press adds nothing twice, and a book isn't taken without a word", async () => {
  const { state, source, item, settle } = await join();
  // The second press comes while the first is still on its way, and the same ids in adding turn it
  // away.
  for (let press = 0; press < 2; press += 1) state().playQueue([item("x"), item("y")]);
  await settle();
  expect(source.jamAdd).toHaveBeenCalledOnce();
  state().playQueue([{ ...item("z"), trackId: undefined }]);
  expect(state().notice).toContain("songs alone");
});

test("a device's clock that is set right moves no song", async () => {
  const { element, setJam } = await join();
  const jam = group({ positionSec: 30 });
  setJam(jam);
  vi.setSystemTime(Date.now() + 60_000);
  // The copy keeps the old updatedAt; group() would stamp it with the new time. Measured by the
  // clock that was set, the song would have run on by a minute.
  setJam({ ...jam });
  expect(element.currentTime).toBe(30);
});

test("a song that is converted begins a moment ahead of the group, and waits for it", async () => {
  const { element, setJam, source, load } = openEngine();
  setJam(group({ positionSec: 30 }));
  await load(0, Number.POSITIVE_INFINITY);
  await vi.advanceTimersByTimeAsync(500);
  // The element at 0 is far behind the group's 30 s, so meet() asks for 30 + MEET_SEC = 32.
  expect(source.getTrackUrl).toHaveBeenLastCalledWith("a", expect.objectContaining({ fromSec: 32 }));
  element.loaded(Number.POSITIVE_INFINITY);
  // After 500 ms the group is at 30.5 s, so the song at 32 has 1.5 s left to wait.
  await vi.advanceTimersByTimeAsync(1499);
  expect(element.paused).toBe(true);
  await vi.advanceTimersByTimeAsync(1);
  expect(element.paused).toBe(false);
});

test("a short stall is passed over, and a longer one makes the others wait", async () => {
  const { element, setJam, source } = await join();
  setJam(group());
  vi.mocked(source.jamReport).mockClear();
  element.buffering(true);
  // Half of STALL_MS, so the stall ends before its timer would report it.
  await vi.advanceTimersByTimeAsync(200);
  element.buffering(false);
  await vi.advanceTimersByTimeAsync(1000);
  expect(source.jamReport).not.toHaveBeenCalled();
  element.buffering(true);
  await vi.advanceTimersByTimeAsync(1000);
  expect(source.jamReport).toHaveBeenCalledWith(expect.objectContaining({ buffering: true }));
});

test("whoever leaves a Jam needn't be told, and goes on alone", async () => {
  const { state, setJam, load } = await join();
  setJam(group({ index: 1 }));
  await load();
  state().leaveJam();
  // Leaving was the user's own wish, so no notice appears, unlike in the next test, where the
  // group is gone without their doing.
  expect(state()).toMatchObject({ jam: null, index: 1, current: { trackId: "b" }, playing: true, notice: null });
});

test("after a Jam its music goes on here, and after closing the player nothing does", async () => {
  const { state, setJam, element, load } = await join();
  setJam(group({ index: 1 }));
  await load();
  setJam(null);
  expect(state()).toMatchObject({ jam: null, index: 1, current: { trackId: "b" }, playing: true });
  expect(state().notice).toBe("You're no longer in the Jam.");
  // All three songs of the group stay as this device's own queue.
  expect(state().queue).toHaveLength(3);

  setJam(group());
  await load();
  state().close();
  await vi.advanceTimersByTimeAsync(0);
  expect(state()).toMatchObject({ jam: null, queue: [], current: null });
  expect(element.paused).toBe(true);
});
