/** Who has waited for so long altogether will wait again and again. */
const PATIENCE_MS = 8000;
/** A stream that the server makes may need a while for its first part, but not that long. */
const SILENCE_MS = 20_000;
/** A connection that has brought nothing for so long was lost, which says nothing of how fast it is. */
const LOST_MS = 30_000;
/** After so long without a wait, the next one has a reason of its own. */
const SMOOTH_MS = 30_000;
/** Nothing comes for so long only while the server still makes the next part. */
const IDLE_MS = 1000;

type Stretch = {
  sinceMs: number;
  /** When somebody last began to wait within it, and how long they had waited before. */
  waitingMs: number | undefined;
  waitedMs: number;
  arrivedSec: number;
  lastMs: number;
  /** How long nothing came. */
  idleMs: number;
  /** The longest that somebody has waited without anything coming. Once may be a lost connection, or a server's restart. */
  longestMs: number;
};

/**
 * Notices a film that comes slower than it plays, and tells how much of a second comes in each, or nothing where it's the
 * server that makes it no faster. A connection that was lost for a while is no slow one: the clock runs from the first that
 * comes during a wait.
 */
export const createPaceWatch = (onSlow: (pace?: number) => void, isServerThere: () => Promise<boolean>) => {
  let isMade = false;
  let waits = false;
  let smoothMs = 0;
  let stretch: Stretch | undefined;
  let silence: ReturnType<typeof setTimeout> | undefined;

  const stopListening = () => {
    clearTimeout(silence);
    silence = undefined;
  };

  const end = () => {
    stretch = undefined;
    stopListening();
  };

  /** Nothing has come yet: the server takes too long, unless it can't be reached at all. */
  const judgeSilence = async () => {
    const asked = silence;
    if (waits && (await isServerThere()) && silence === asked) onSlow();
  };

  return {
    /** From here on it comes from another place. `made`: the server makes it as it goes. */
    begin(made: boolean) {
      end();
      isMade = made;
      if (made) silence = setTimeout(judgeSilence, SILENCE_MS);
    },

    setWaiting(waiting: boolean) {
      if (waiting === waits) return;
      const now = Date.now();
      waits = waiting;
      if (!waiting) stopListening();
      if (!waiting) smoothMs = now;
      else if (now - smoothMs > SMOOTH_MS) stretch = undefined;
      if (!stretch) return;
      if (!waiting) stretch.waitedMs += now - (stretch.waitingMs ?? now);
      stretch.waitingMs = waiting ? now : undefined;
    },

    /** `summed`: it came little by little since the last time. Then nobody knows whether the server had to be waited for. */
    arrived(sec: number, summed = false) {
      stopListening();
      const now = Date.now();
      if (!stretch || now - stretch.lastMs > LOST_MS) {
        stretch = waits
          ? { sinceMs: now, waitingMs: now, waitedMs: 0, arrivedSec: 0, lastMs: now, idleMs: 0, longestMs: 0 }
          : undefined;
        return;
      }
      const { sinceMs, lastMs, waitingMs = now, waitedMs } = stretch;
      if (now - lastMs > IDLE_MS) {
        if (!summed) stretch.idleMs += now - lastMs;
        stretch.longestMs = Math.max(stretch.longestMs, now - Math.max(lastMs, waitingMs));
      }
      stretch.lastMs = now;
      stretch.arrivedSec += sec;
      const { arrivedSec, longestMs } = stretch;
      if (waitedMs + now - waitingMs - longestMs < PATIENCE_MS) return;
      const tookMs = now - sinceMs - longestMs;
      const idleMs = stretch.idleMs - longestMs;
      const pace = (1000 * arrivedSec) / tookMs;
      stretch = undefined;
      if (pace < 1) onSlow(isMade && idleMs > tookMs / 2 ? undefined : pace);
    },

    /** Nobody watches any more, or they have paused. */
    end,
  };
};
