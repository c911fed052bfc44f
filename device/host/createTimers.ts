/*
 * Gives the app timers that run on Node's own but can be held back and stopped together. Each
 * timer has a number, under which its Node handle is kept. While the timers rest, Node's clocks go
 * on and whatever falls due is put aside by number; waking rings it.
 */
import type { Run } from "./AppCalls";

type Callback = (...args: unknown[]) => void;

const FRAME_MS = 16;

/** The app's timers, all of which end with it. */
export const createTimers = (run: Run) => {
  const running = new Map<number, NodeJS.Timeout>();
  /** What was due while the timers rested. */
  let late: Map<number, () => void> | undefined;
  let lastId = 0;

  const stop = (id: number) => {
    clearTimeout(running.get(id));
    running.delete(id);
    late?.delete(id);
  };
  const ringOnceAwake = (id: number, ring: () => void) => {
    // One entry per id: an interval that falls due three times at rest rings once on waking.
    if (late) late.set(id, ring);
    else ring();
  };

  const setTimer = (callback: Callback, ms = 0, ...args: unknown[]) => {
    const id = ++lastId;
    const ring = () => {
      // Only ringing removes the id, so a timeout that waits at rest can still be cleared or
      // stopped.
      running.delete(id);
      run(() => callback(...args));
    };
    running.set(
      id,
      setTimeout(() => ringOnceAwake(id, ring), ms),
    );
    return id;
  };

  const setRepeated = (callback: Callback, ms = 0, ...args: unknown[]) => {
    const id = ++lastId;
    running.set(
      id,
      setInterval(() => ringOnceAwake(id, () => run(() => callback(...args))), ms),
    );
    return id;
  };

  return {
    functions: {
      setTimeout: setTimer,
      setInterval: setRepeated,
      requestAnimationFrame: (callback: Callback) => setTimer(() => callback(performance.now()), FRAME_MS),
      clearTimeout: stop,
      clearInterval: stop,
      cancelAnimationFrame: stop,
    },
    /** As Android's do while nobody looks at the app. */
    rest: (resting: boolean) => {
      const waiting = late ?? [];
      // Must change before the waiting ones ring, so that new timers they set are not put aside
      // again.
      late = resting ? new Map() : undefined;
      for (const [, ring] of waiting) ring();
    },
    stopAll: () => {
      // The keys are copied first, since stop deletes from the map.
      for (const id of [...running.keys()]) stop(id);
    },
  };
};
