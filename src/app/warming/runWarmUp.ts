import { pageQuiet } from "../../source/warming/instances";
import { trace } from "./trace";

const START_DELAY_MS = 1000;

type WarmUpOptions = {
  tasks: readonly (() => Promise<unknown>)[];
  onStart(): void;
  /** The run has begun and won't be finished. */
  onInterrupt(): void;
};

/** Runs one task after the other, each at a moment when no screen waits for data. Answers what ends it. */
export const runWarmUp = ({ tasks, onStart, onInterrupt }: WarmUpOptions) => {
  let state: "waiting" | "running" | "over" = "waiting";
  let stopWaiting = () => {};
  // Once stopped, a wait never ends, and nothing after it runs.
  const quiet = () =>
    new Promise<void>((resolve) => {
      stopWaiting = pageQuiet.whenQuiet(resolve);
    });

  const run = async () => {
    await quiet();
    state = "running";
    onStart();
    trace(`start: ${tasks.length} tasks`);
    for (const [index, task] of tasks.entries()) {
      await quiet();
      const name = `task ${index + 1}`;
      trace(`${name} start`);
      await task().catch((error) => trace(`${name} failed: ${error instanceof Error ? error.message : error}`));
      trace(`${name} end`);
      if (state !== "running") return;
    }
    state = "over";
    trace("done");
  };
  const timer = setTimeout(run, START_DELAY_MS);

  return () => {
    clearTimeout(timer);
    stopWaiting();
    if (state === "running") {
      trace("cancelled");
      onInterrupt();
    }
    state = "over";
  };
};
