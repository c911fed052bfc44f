import { AppState } from "react-native";
import { inBackground } from "./inBackground";

/**
 * Android rests all timers while nobody looks at the app, and `fetch` hands over each answer by a timeout of 0 ms. These
 * run as microtasks then, so that songs follow each other and reports arrive while the phone is locked.
 */
export const takeAnswersInBackground = () => {
  const { setTimeout: start, clearTimeout: stop } = globalThis;
  const due = new Map<unknown, () => void>();

  const startDue = (callback: (...args: unknown[]) => void, args: unknown[]) => {
    const run = () => {
      stop(timer);
      if (due.delete(timer)) callback(...args);
    };
    const timer = start(run, 0);
    due.set(timer, run);
    if (inBackground()) void Promise.resolve().then(run);
    return timer;
  };

  Object.assign(globalThis, {
    setTimeout: (callback: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) =>
      ms && ms > 0 ? start(callback, ms, ...args) : startDue(callback, args),
    clearTimeout: (timer: Parameters<typeof stop>[0]) => {
      due.delete(timer);
      stop(timer);
    },
  });
  AppState.addEventListener("change", () => {
    if (inBackground()) for (const run of [...due.values()]) run();
  });
};
