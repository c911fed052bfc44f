/*
 * Drives the warm-up hook on fake timers, through a component that draws nothing, inside the app
 * at a given address. A test hands over what its tasks answer, then moves the clock or the
 * address, and reads in `ran` which tasks were started, numbered from 1.
 */
import { act } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { deferred } from "../../source/testing/deferred";
import { usePrefetchPages, type WarmTask } from "./usePrefetchPages";

// The clock has to be replaced before the app is drawn: the hook compares moments from Date.now,
// and the run begins by a timer.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const Warming = ({ tasks }: { tasks: readonly WarmTask[] }) => {
  usePrefetchPages(tasks);
  return null;
};

/**
 * The async advance also lets promises settle between timers, which a run needs to get from one
 * task to the next.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

const goTo = async (hash: string) => {
  location.hash = hash;
  await act(async () => void dispatchEvent(new Event("hashchange")));
};

const MINUTE = 60_000;

const setUp = async (...answers: (() => Promise<unknown>)[]) => {
  const ran: number[] = [];
  // A start is noted before the answer settles, so a task that hangs or fails is in `ran` too.
  const tasks = answers.map((answer, index) => () => {
    ran.push(index + 1);
    return answer();
  });
  return { ran, ...(await drawInApp(<Warming tasks={tasks} />, { at: "#/home" })) };
};

const done = async () => {};

test("tasks run one after the other, and a failed one doesn't stop those behind it", async () => {
  const second = deferred<void>();
  const { ran } = await setUp(
    () => Promise.reject(new Error("offline")),
    () => second.promise,
    done,
  );
  expect(ran).toEqual([]);
  await pass(MINUTE);
  // The second task is still pending, so the third isn't started however much time goes by.
  expect(ran).toEqual([1, 2]);
  second.resolve();
  await pass(MINUTE);
  expect(ran).toEqual([1, 2, 3]);
});

test("a finished run isn't repeated at once, unless the server offers something new", async () => {
  const { ran, source, emit } = await setUp(done);
  await pass(MINUTE);
  await goTo("#/movies");
  // Less than a minute has gone by since the run began, well short of the 300,000 ms between two
  // runs.
  await pass(MINUTE);
  expect(ran).toEqual([1]);
  source.features.music = true;
  emit("features");
  await pass(MINUTE);
  expect(ran).toEqual([1, 1]);
  // Time alone starts nothing: the hook looks at the clock again when something such as the page
  // changes.
  await pass(5 * MINUTE);
  await goTo("#/search");
  await pass(MINUTE);
  expect(ran).toEqual([1, 1, 1]);
});

test("it makes way for another page and for playback, and goes on behind quick details", async () => {
  const first = deferred<void>();
  const { ran } = await setUp(() => first.promise, done);
  await pass(MINUTE);
  // Quick details leave the page behind them in place, so the run isn't cut off.
  await goTo("#/quick/film");
  await pass(MINUTE);
  expect(ran).toEqual([1]);
  await goTo("#/play/film");
  first.resolve();
  await pass(MINUTE);
  // The first task ends here, but playback has already ended its run, so the second isn't started.
  expect(ran).toEqual([1]);
  await goTo("#/movies");
  await pass(MINUTE);
  // An interrupted run forgets when it started, so the next page may begin one at once, from the
  // first task again.
  expect(ran).toEqual([1, 1, 2]);
});

test("nothing is loaded ahead of time over a dear connection", async () => {
  // The connection is looked at as soon as the hook's effect runs, so the stub comes before the
  // app is drawn.
  vi.stubGlobal("navigator", { connection: { saveData: true } });
  const { ran } = await setUp(done);
  await pass(MINUTE);
  expect(ran).toEqual([]);
});
