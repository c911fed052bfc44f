// @vitest-environment node
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type CueStreamState, openCueStream } from "./openCueStream";

/**
 * How the faked server treats a request: a bare status, a reply made of these events, or no answer
 * until the request is aborted.
 */
type Answer = number | object[] | "hang";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const complete = { type: "end", partial: false, complete: true };
/**
 * A partial end makes loadCueWindow answer the window's own beginning, so no time counts as
 * loaded.
 */
const unread = { type: "end", partial: true };
const cue = (s: number) => ({ type: "cue", s, e: s + 2, t: `at ${s}` });

const lines = (events: object[]) => events.map((event) => JSON.stringify(event)).join("\n");

/** A stream of an hour's film, over a server that answers each window in turn, the last answer for good. */
const open = async (answers: Answer[], { at = 0, durationSec = 3600 } = {}) => {
  const asked: { from: number; to: number; signal: AbortSignal }[] = [];
  vi.stubGlobal("fetch", async (address: string, { signal }: { signal: AbortSignal }) => {
    const { searchParams } = new URL(address);
    expect([searchParams.get("ticket"), searchParams.get("track")]).toEqual(["1", "e/3"]);
    asked.push({ from: Number(searchParams.get("from")), to: Number(searchParams.get("to")), signal });
    const answer = answers.length > 1 ? answers.shift() : answers[0];
    if (answer === "hang") {
      return new Promise((_, reject) => signal.addEventListener("abort", () => reject(signal.reason)));
    }
    return typeof answer === "number" ? new Response("", { status: answer }) : new Response(lines(answer ?? []));
  });
  // The stream reads the time from this object at its ticks, so a test seeks by setting it.
  const video = { at };
  const states: CueStreamState[] = [];
  const close = openCueStream({
    streamUrl: "https://media.example/cues?ticket=1",
    trackId: "e/3",
    durationSec,
    getTime: () => video.at,
    onChange: (state) => states.push(state),
  });
  const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
  // The first request starts within openCueStream; this lets its promises settle before a test
  // looks.
  await pass(0);
  return { asked, video, states, close, pass, windows: () => asked.map(({ from, to }) => [from, to]) };
};

test("windows are loaded around the playhead, each once", async () => {
  const { video, states, pass, windows } = await open([[cue(5), cue(1), complete]]);
  expect(states.at(-1)).toMatchObject({ status: "ready", error: null });
  expect(states.at(-1)?.buffer.texts.map(({ t }) => t)).toEqual(["at 1", "at 5"]);
  await pass(60_000);
  expect(windows()).toEqual([[0, 300]]);
  // 119 seconds of the loaded window are left here, and the next tick asks for the window after
  // it.
  video.at = 181;
  await pass(400);
  expect(windows()).toEqual([
    [0, 300],
    [300, 600],
  ]);
});

test("a window that the playhead has left is given up for the one that it needs", async () => {
  const { asked, video, states, pass, windows } = await open(["hang", [cue(2001), complete]], { at: 100 });
  // This is past the first window's end at 400 and isn't loaded, so one tick both aborts the
  // hanging request and starts the new one.
  video.at = 2000;
  await pass(400);
  expect(asked[0]?.signal.aborted).toBe(true);
  expect(windows()).toEqual([
    [100, 400],
    [2000, 2300],
  ]);
  expect(states.at(-1)).toMatchObject({ status: "ready", error: null });
});

test("a server that fails is asked again a few times, ever later", async () => {
  const { asked, states, pass } = await open([404]);
  const counts = [];
  // The extra 400 is for the tick that notices that a wait is over. Four waits follow the first
  // request, which makes five requests; the fifth failure closes the stream, and the last minute
  // adds none.
  for (const ms of [1000, 3000, 8000, 15_000, 60_000]) {
    await pass(ms + 400);
    counts.push(asked.length);
  }
  expect(counts).toEqual([2, 3, 4, 5, 5]);
  expect(states.at(-1)).toMatchObject({ status: "error", error: "Subtitles unavailable (404)." });
});

test("an answer in between makes up for earlier failures", async () => {
  const { states, pass } = await open([
    500,
    500,
    500,
    500,
    [{ type: "end", coveredTo: 10 }],
    [{ type: "error", message: "Busy." }],
  ]);
  // The waits add up to 27 seconds, and ticks delay the fifth request to 27.6. Its answer covers 0
  // to 10 and sets the failures back to 0, so the error right after it counts as the first. As a
  // fifth in a row it would end the stream. The status is "ready" because second 0 is loaded.
  await pass(28_000);
  expect(states.at(-1)).toMatchObject({ status: "ready", error: "Busy." });
});

test("a track that can only be drawn into the picture isn't asked for again", async () => {
  // This status becomes a BurnedInError, which has no wait, so the first failure already closes
  // the stream.
  const { asked, states, pass } = await open([422]);
  await pass(60_000);
  expect(asked).toHaveLength(1);
  expect(states.at(-1)).toMatchObject({ status: "error", error: "This subtitle has to be burned in." });
});

test("a server that is still reading the film isn't pressed", async () => {
  const { asked, states, pass } = await open([[cue(1), unread]]);
  // One unread reply is followed by another request at once; the wait begins with the second in a
  // row.
  expect(asked).toHaveLength(2);
  await pass(10_000);
  // A wait of 1000 ends at the tick after 1200, so ten seconds add about eight requests to the
  // first two.
  expect(asked.length).toBeLessThanOrEqual(12);
  expect(states.at(-1)).toMatchObject({ status: "loading", error: null });
  // The same cue comes with each reply, and the buffer must hold it once.
  expect(states.at(-1)?.buffer.texts).toHaveLength(1);
});

test("behind the end of the film that the server knows, nothing is asked for or missing", async () => {
  // The playhead is held at the duration, 600, so the time past it doesn't count as missing.
  const { asked, states, pass } = await open([[complete]], { at: 612, durationSec: 600 });
  await pass(10_000);
  expect(asked).toHaveLength(0);
  expect(states.at(-1)?.status).toBe("ready");
});

test("a closed stream is silent", async () => {
  const { asked, states, close, pass } = await open(["hang"]);
  close();
  // Closing aborts the hanging request, whose rejection arrives later. It must neither be reported
  // as a failure nor lead to another request.
  const before = states.length;
  await pass(10_000);
  expect(asked).toHaveLength(1);
  expect(asked[0]?.signal.aborted).toBe(true);
  expect(states).toHaveLength(before);
});
