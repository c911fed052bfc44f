/*
 * Opens sources through `openSource` and checks how the engine's reports lead to another try, a
 * repair or giving up. A fake engine keeps the listeners it is given, so a test speaks for the
 * engine by telling events, and its spies show what was asked of it. `openStream` sets up a film
 * and `openChannel` a broadcast, both with an element whose state the test can change. Timers are
 * fake, so the pauses before another try pass only when a test advances them.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openSource } from "./openSource";

type Listener = (event: string, error: object) => void;

/** The engine's own classes need a real browser; what counts here is how its errors are answered. */
const engines = vi.hoisted(() => [] as FakeEngine[]);
class FakeEngine {
  static isSupported = () => true;
  static Events = {
    ERROR: "error",
    LEVEL_LOADED: "loaded",
    FRAG_LOADED: "part",
    FRAG_BUFFERED: "buffered",
    BUFFER_EOS: "over",
  };
  static DefaultConfig = { loader: class {}, manifestLoadPolicy: {}, playlistLoadPolicy: {}, fragLoadPolicy: {} };
  /**
   * Empty until the playlist has come. `recover` goes by this: without levels it loads the address
   * anew, with them it only goes on loading.
   */
  levels: object[] = [];
  /**
   * Holds one listener for an event: a second one for the same event replaces the first.
   */
  listeners: Record<string, Listener> = {};
  tell: Listener = (event, data) => this.listeners[event]?.(event, data);
  on = (event: string, listener: Listener) => {
    this.listeners[event] = listener;
  };
  loadSource = vi.fn();
  attachMedia = vi.fn();
  startLoad = vi.fn();
  stopLoad = vi.fn();
  recoverMediaError = vi.fn();
  destroy = vi.fn();
  trigger = vi.fn();
  pauseBuffering = vi.fn();
  resumeBuffering = vi.fn();
  constructor(
    readonly config: {
      startPosition: number;
      xhrSetup(request: XMLHttpRequest, url: string, context: object): void;
    },
  ) {
    // `openSource` makes the engine itself, so this list is how a test gets hold of it.
    engines.push(this);
  }
}
// Vitest lifts this call above the class, which works because the factory runs only when the
// engine is imported on demand. The list of engines is lifted as well.
vi.mock("hls.js", () => ({ default: FakeEngine }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  // `openStream` takes the first engine in the list, so one left over from an earlier test would
  // be mistaken for its own.
  engines.length = 0;
});

const HAVE_METADATA = 1;
const HAVE_CURRENT_DATA = 2;
const HAVE_FUTURE_DATA = 3;

const openStream = async () => {
  // An empty answer means that the browser can't play the type by itself, which leaves the stream
  // to the engine.
  const video = Object.assign(document.createElement("video"), { canPlayType: () => "" });
  let readyState = 0;
  let loadedSec = 0;
  // An element's own state can't be assigned, so these properties hide it. What is loaded is a
  // single range that begins at 600, where the film starts, and grows with `load`.
  Object.defineProperties(video, {
    readyState: { get: () => readyState },
    HAVE_METADATA: { value: HAVE_METADATA },
    HAVE_CURRENT_DATA: { value: HAVE_CURRENT_DATA },
    HAVE_FUTURE_DATA: { value: HAVE_FUTURE_DATA },
    currentTime: { value: 600, writable: true },
    buffered: { get: () => ({ length: 1, start: () => 600, end: () => 600 + loadedSec }) },
  });
  const onFailed = vi.fn();
  const onArrived = vi.fn();
  const onOver = vi.fn();
  const close = openSource(video, { url: "stream", kind: "hls", startSec: 600 }, { onFailed, onArrived, onOver });
  await vi.dynamicImportSettled();
  const [engine] = engines;
  if (!engine) throw new Error("no engine");
  return {
    engine,
    video,
    onFailed,
    onArrived,
    onOver,
    close,
    // From here on the playlist counts as loaded. By default the element knows only its metadata
    // and has no picture to show yet.
    start: (state = HAVE_METADATA) => {
      readyState = state;
      engine.levels = [{}];
    },
    /** `sec` of it can be shown then. */
    load: (sn: number, sec: number) => {
      // The part is told before the range grows, so its listener sees only what the earlier parts
      // have brought.
      engine.tell("part", { frag: { sn } });
      loadedSec += sec;
    },
    // A fault is fatal and one of the network unless the test says otherwise, as its own fields
    // are spread last.
    fail: (error: object) => engine.tell("error", { fatal: true, type: "networkError", ...error }),
  };
};

test("a stream begins to load where it will play", async () => {
  const { engine, close } = await openStream();
  expect(engine.config.startPosition).toBe(600);
  expect(engine.loadSource).toHaveBeenCalledWith("stream");
  close();
  expect(engine.destroy).toHaveBeenCalled();
});

test("nothing is asked for behind the last part, until somebody seeks", async () => {
  const { engine, video } = await openStream();
  const last = { sn: 4, endList: true, elementaryStreams: { audiovideo: {} } };
  engine.tell("buffered", { frag: { sn: 3 } });
  expect(engine.trigger).not.toHaveBeenCalled();
  // The playhead lies before the loaded range, which begins at 600, so the film can't be closed
  // yet although its last part is there.
  video.currentTime = 560;
  engine.tell("buffered", { frag: last });
  expect(engine.pauseBuffering).not.toHaveBeenCalled(); // it came while another was looked for
  video.currentTime = 600;
  // An earlier part sets off the end here, so the last one must have been remembered from before.
  engine.tell("buffered", { frag: { sn: 3 } });
  expect(engine.trigger).toHaveBeenCalledWith("over", expect.anything());
  expect(engine.pauseBuffering).toHaveBeenCalled();
  video.dispatchEvent(new Event("seeking"));
  expect(engine.resumeBuffering).toHaveBeenCalled();
});

test("a recording whose picture begins after its sound goes on from there", async () => {
  const { engine, video, start } = await openStream();
  start();
  video.currentTime = 596;
  engine.tell("buffered", { frag: { sn: 7, start: 580, end: 590 } });
  expect(video.currentTime).toBe(596); // its own part is still to come
  // This part spans 595 to 610 and so covers 596, but the loaded range begins at 600: the playhead
  // moves there, as nothing would fill the gap.
  engine.tell("buffered", { frag: { sn: 8, start: 595, end: 610 } });
  expect(video.currentTime).toBe(600);
});

test("a film that ends before where somebody has gone is over", async () => {
  const { engine, onOver, onFailed, start } = await openStream();
  start();
  const nothing = { sn: 4, endList: true, elementaryStreams: { audiovideo: null } };
  // An empty last part that starts at 630 is still ahead of the playhead at 600, and so proves
  // nothing. The one at 599 shows that the film ends before it.
  engine.tell("buffered", { frag: { ...nothing, start: 630 } });
  expect(onOver).not.toHaveBeenCalled();
  engine.tell("buffered", { frag: { ...nothing, start: 599 } });
  expect([onOver, onFailed].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  expect(engine.destroy).toHaveBeenCalled();
});

test("a playlist that isn't there yet is asked for again, without haste, and given up after a while", async () => {
  const { engine, onFailed, fail } = await openStream();
  // Five refusals are borne here, more than the three that end a stream which has begun, because
  // the playlist may still be on its way.
  for (let second = 0; second < 5; second += 1) {
    fail({ response: { code: 404 } });
    // One millisecond short of the pause. The opening itself was the first call, so before the
    // third try, for example, there have been two.
    vi.advanceTimersByTime(999);
    expect(engine.loadSource).toHaveBeenCalledTimes(1 + second);
    vi.advanceTimersByTime(1);
  }
  expect(onFailed).toHaveBeenCalledTimes(1);
  expect(engine.destroy).toHaveBeenCalled();
});

test("a stream that has begun waits out a lost connection", async () => {
  const { engine, onFailed, fail, start } = await openStream();
  start();
  for (let minute = 0; minute < 3; minute += 1) {
    // Without a response the status counts as 0, which is no refusal, so such faults don't add up
    // to the final three.
    fail({});
    vi.advanceTimersByTime(60_000);
  }
  expect(engine.startLoad).toHaveBeenCalledTimes(3);
  fail({ type: "mediaError" });
  vi.advanceTimersByTime(1000);
  expect(engine.recoverMediaError).toHaveBeenCalledTimes(1);
  expect(onFailed).not.toHaveBeenCalled();
});

test("a file that is damaged at one place is given up there, and one with faults here and there isn't", async () => {
  const damaged = await openStream();
  damaged.start();
  // The playhead stays at 600 throughout, so all four faults fall on the same place, and the
  // fourth is one too many.
  for (let times = 0; times < 4; times += 1) {
    expect(damaged.onFailed).not.toHaveBeenCalled();
    damaged.fail({ type: "mediaError" });
    vi.advanceTimersByTime(1000);
  }
  expect(damaged.onFailed).toHaveBeenCalledTimes(1);

  engines.length = 0;
  const scratched = await openStream();
  scratched.start();
  // Eight faults, twice as many as above, but each a minute of film further on, so none counts
  // towards the one before.
  for (let minute = 1; minute < 9; minute += 1) {
    scratched.video.currentTime = minute * 60;
    scratched.fail({ type: "mediaError" });
  }
  expect(scratched.onFailed).not.toHaveBeenCalled();
});

test("a stream tells how much of its film has come, also within a part", async () => {
  const { engine, onArrived } = await openStream();
  const request = new XMLHttpRequest();
  engine.config.xhrSetup(request, "part", { frag: { duration: 6 } });
  // The part lasts 6 seconds: 2 of 8 bytes make 1.5 seconds, 4 of 8 another 1.5, and the last 4
  // bytes the remaining 3.
  for (const loaded of [2, 4, 8]) request.dispatchEvent(new ProgressEvent("progress", { loaded, total: 8 }));
  expect(onArrived.mock.calls.flat()).toEqual([1.5, 1.5, 3]);
});

test.each([
  ["the same part again and again", 3, [0, 1, 1, 2, 2, 2, 2]],
  ["parts without any picture in them", 0, [0, 1, 2, 3]],
])("a stream that brings nothing but %s is given up", async (_, sec, parts) => {
  const { onFailed, start, load } = await openStream();
  start();
  for (const sn of parts) load(sn, sec);
  expect(onFailed).not.toHaveBeenCalled();
  // Repeats the last part of the list. In the first row that is part 2 for the fifth time; in the
  // second it is the fifth load without any picture.
  load(parts.at(-1) ?? 0, sec);
  expect(onFailed).toHaveBeenCalledTimes(1);
});

test("a device that takes its time for the first picture has it", async () => {
  const { onFailed, start, load } = await openStream();
  start();
  // The element never gets beyond its metadata, but each part is a new one and adds 3 seconds, so
  // the stream isn't stuck.
  for (let sn = 0; sn < 10; sn += 1) load(sn, 3);
  expect(onFailed).not.toHaveBeenCalled();
});

test("it ends when its address is no longer good, or its media can't be converted or played at all", async () => {
  const refused = await openStream();
  refused.start();
  // Refusals count even when the engine doesn't call them fatal, and three are enough.
  for (let times = 0; times < 3; times += 1) refused.fail({ fatal: false, response: { code: 403 } });
  expect(refused.onFailed).toHaveBeenCalledTimes(1);

  engines.length = 0;
  const unconverted = await openStream();
  // A failed conversion isn't tried again: a single 500 ends it, though it isn't fatal either.
  unconverted.fail({ fatal: false, response: { code: 500 } });
  expect(unconverted.onFailed).toHaveBeenCalledTimes(1);

  engines.length = 0;
  const unreadable = await openStream();
  unreadable.fail({ type: "muxError" });
  expect(unreadable.onFailed).toHaveBeenCalledTimes(1);
});

test("what the browser can't decode is told as such before the engine begins at 0", async () => {
  const { engine, onFailed, start, fail } = await openStream();
  start();
  const reset = { fatal: false, type: "mediaError", details: "mediaSourceRequiresReset" };
  fail(reset);
  engine.tell("buffered", { frag: { sn: 3 } });
  fail(reset);
  expect(onFailed).not.toHaveBeenCalled();
  // A part was buffered between the first two resets, and both were borne. None has come since the
  // second, so this one is told, with `true`.
  fail(reset);
  expect(onFailed).toHaveBeenCalledWith(true);
});

test("a stream that is refused plays to the end of what is loaded", async () => {
  const { engine, video, onFailed, start, fail } = await openStream();
  // The element still has something to play, so the refusals stop the loading but aren't told
  // until it has to wait.
  start(HAVE_FUTURE_DATA);
  for (let times = 0; times < 3; times += 1) fail({ response: { code: 404 } });
  vi.advanceTimersByTime(20_000);
  expect(onFailed).not.toHaveBeenCalled();
  expect(engine.startLoad).not.toHaveBeenCalled();
  video.dispatchEvent(new Event("waiting"));
  expect(onFailed).toHaveBeenCalledTimes(1);
});

test("a film whose connection falls silent while it waits is asked for again, each time with more patience", () => {
  const video = document.createElement("video");
  // Counts how often the address is set. Closing removes the attribute instead, and so doesn't add
  // to the count.
  const asked = vi.spyOn(video, "src", "set");
  const close = openSource(video, { url: "film", kind: "direct" }, { onFailed() {} });
  const timesAfter = (sec: number, event?: string) => {
    if (event) video.dispatchEvent(new Event(event));
    vi.advanceTimersByTime(sec * 1000);
    return asked.mock.calls.length;
  };
  // Progress alone starts no timer; only a wait does.
  expect(timesAfter(60, "progress")).toBe(1);
  // The progress after 11 seconds starts the 12 seconds over, so the second request comes 12
  // seconds after it and not after the wait began.
  expect([timesAfter(11, "waiting"), timesAfter(11, "progress"), timesAfter(1)]).toEqual([1, 1, 2]);
  // Patience has grown from 12 to 24 seconds.
  expect([timesAfter(23), timesAfter(1)]).toEqual([2, 3]);
  expect(timesAfter(60, "canplay")).toBe(3);
  video.dispatchEvent(new Event("waiting"));
  close();
  // Closing has cleared the timer that the last wait started, or the film would be asked for again
  // for nobody.
  expect(timesAfter(60)).toBe(3);
});

test("nothing is loaded for a player that has gone before the engine came", async () => {
  const video = Object.assign(document.createElement("video"), { canPlayType: () => "" });
  // Closed in the same breath, while the engine's import is still pending.
  openSource(video, { url: "stream", kind: "hls" }, { onFailed() {} })();
  await vi.dynamicImportSettled();
  expect(engines).toEqual([]);
});

/** `MediaError.MEDIA_ERR_DECODE` */
const DECODE_ERROR = 3;

const openChannel = async () => {
  vi.stubGlobal("MediaSource", class {});
  // The element reads its state from this object, so a test changes it by assigning here.
  const state = { paused: false, readyState: 4, error: null as { code: number } | null };
  const video = Object.assign(document.createElement("video"), { currentTime: 17_970 });
  Object.defineProperty(video, "HAVE_FUTURE_DATA", { value: 3 });
  for (const name of ["paused", "readyState", "error"] as const)
    Object.defineProperty(video, name, { get: () => state[name] });
  const onFailed = vi.fn();
  const open = async () => {
    const close = openSource(video, { url: "channel", kind: "hls", live: true }, { onFailed });
    await vi.dynamicImportSettled();
    // Several engines may live at once on a channel, so the newest is taken.
    return { close, engine: engines.at(-1)! };
  };
  return {
    ...{ video, state, onFailed, open },
    ...(await open()),
    /** The server's list comes with so many parts, the last of them so long. Answers how often it has failed by then. */
    load(parts: number, { live = true, lastSec = 6 } = {}) {
      // Parts of 6 seconds lie end to end from 0, and only the last may be longer: 3001 ordinary
      // ones end at 18,006.
      const fragments = Array.from({ length: parts }, (_, part) => ({ start: part * 6, duration: 6 }));
      fragments.at(-1)!.duration = lastSec;
      engines.at(-1)?.tell("loaded", { details: { fragments, edge: (parts - 1) * 6 + lastSec, live } });
      return onFailed.mock.calls.length;
    },
    /** The element can't decode what it has at this moment. */
    break(sec: number) {
      // The place must be set before the error is told. Afterwards the element begins at 0 again,
      // as with media attached anew, so a later position other than 0 comes from the code under
      // test.
      video.currentTime = sec;
      state.error = { code: DECODE_ERROR };
      video.dispatchEvent(new Event("error"));
      state.error = null;
      video.currentTime = 0;
      video.dispatchEvent(new Event("loadedmetadata"));
    },
  };
};

test("a channel left on for hours gets another address, but not while somebody has paused it", async () => {
  const { state, load } = await openChannel();
  state.paused = true;
  expect(load(3001)).toBe(0);
  state.paused = false;
  // 3000 parts end at 18,000, which is not yet enough. 3100 end at 18,600, which leaves the
  // playhead at 17,970 too far behind. 3001 end at 18,006, only 36 seconds ahead of it, and so ask
  // for another address.
  expect([load(3000), load(3100), load(3001)]).toEqual([0, 0, 1]); // in between, it was far behind
});

test("what has come of a channel plays on while its next address is prepared, unless somebody leaves", async () => {
  const { video, state, engine, close, open, load } = await openChannel();
  load(3001);
  close();
  const next = await open();
  vi.advanceTimersByTime(1000);
  // The old engine outlives its `close`, and the new one isn't given the element while there is
  // still something to play.
  expect([engine.destroy, next.engine.attachMedia].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
  state.readyState = 2;
  video.dispatchEvent(new Event("waiting"));
  expect([engine.destroy, next.engine.attachMedia].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);

  state.readyState = 4;
  load(3001);
  // Nothing is opened after this one, so its engine goes as soon as timers run, although the
  // element could play on.
  next.close();
  vi.advanceTimersByTime(0);
  expect(next.engine.destroy).toHaveBeenCalledOnce();
});

test.each<[string, { live?: boolean; lastSec?: number }]>([
  ["cut off by its provider", { live: false }],
  ["whose clock leaps by an hour", { lastSec: 3602 }],
])("a channel %s plays what has come, and then gets another address", async (_, list) => {
  const { state, video, onFailed, load } = await openChannel();
  // The first list ends at 17,982. The second ends the broadcast, or with a last part of 3602
  // seconds leaps to 21,584. Neither is told while there is something left to play.
  expect([load(2997), load(2998, list)]).toEqual([0, 0]);
  state.readyState = 2;
  // The second wait checks that the end is told only once.
  for (const _time of [1, 2]) video.dispatchEvent(new Event("waiting"));
  expect(onFailed.mock.calls).toEqual([[undefined]]);
});

test("a fault in a channel's picture is left out, and the server smooths out what has many", async () => {
  const channel = await openChannel();
  channel.break(100);
  // Playing goes on 2 seconds behind the fault, so that the same spot isn't decoded again.
  expect([channel.video.currentTime, channel.onFailed.mock.calls.length]).toEqual([102, 0]);
  vi.advanceTimersByTime(61_000);
  channel.break(160);
  expect([channel.video.currentTime, channel.onFailed.mock.calls.length]).toEqual([162, 0]);
  // The fault before came 61 seconds after the first and was skipped like it. This one follows
  // after only 25, and so is told with `true` and ends the engine.
  vi.advanceTimersByTime(25_000);
  channel.break(185);
  expect(channel.onFailed.mock.calls).toEqual([[true]]);
  expect(engines.at(-1)?.destroy).toHaveBeenCalled();
});
