import type { Run } from "./AppCalls";

type Callback = (...args: unknown[]) => void;

const FRAME_MS = 16;

/** The app's timers, all of which end with it. */
export const createTimers = (run: Run) => {
  const running = new Map<number, NodeJS.Timeout>();
  let lastId = 0;

  const stop = (id: number) => {
    clearTimeout(running.get(id));
    running.delete(id);
  };

  const setTimer = (callback: Callback, ms = 0, ...args: unknown[]) => {
    const id = ++lastId;
    const ring = () => {
      running.delete(id);
      run(() => callback(...args));
    };
    running.set(id, setTimeout(ring, ms));
    return id;
  };

  const setRepeated = (callback: Callback, ms = 0, ...args: unknown[]) => {
    const id = ++lastId;
    running.set(
      id,
      setInterval(() => run(() => callback(...args)), ms),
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
    stopAll: () => {
      for (const id of [...running.keys()]) stop(id);
    },
  };
};
