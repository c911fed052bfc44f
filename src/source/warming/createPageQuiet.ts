import { idle } from "../../platform/idle";

const QUIET_MS = 600;
const MAX_WAIT_MS = 12_000;
const CHECK_MS = 250;

/** Tells when no screen waits for data, so that work ahead of time never competes with what someone waits for. */
export const createPageQuiet = () => {
  let pending = 0;
  let settledAt = Number.NEGATIVE_INFINITY;

  const settle = () => {
    pending -= 1;
    settledAt = Date.now();
  };
  const isQuiet = () => pending === 0 && Date.now() - settledAt >= QUIET_MS;

  return {
    isQuiet,

    /** Counts an answer that a screen waits for. */
    follow(answer: Promise<unknown>) {
      pending += 1;
      answer.then(settle, settle);
    },

    /** Runs `callback` at an idle moment of a quiet page; on a page that never settles, after a while all the same. */
    whenQuiet(callback: () => void): () => void {
      const startedAt = Date.now();
      const isDue = () => isQuiet() || Date.now() - startedAt >= MAX_WAIT_MS;
      let cancel = () => {};

      const check = () => {
        if (isDue()) {
          cancel = idle(() => (isDue() ? callback() : check()));
          return;
        }
        const timer = setTimeout(check, CHECK_MS);
        cancel = () => clearTimeout(timer);
      };
      check();
      return () => cancel();
    },
  };
};

export type PageQuiet = ReturnType<typeof createPageQuiet>;
