import type { WarmTarget } from "./warmTargets";

export const WARM_DEBOUNCE_MS = 400;
const WARMS_PER_MINUTE = 6;
const WARMS_PER_SESSION = 60;
const MINUTE_MS = 60_000;

type WarmSchedulerOptions = {
  /** False when there was nothing to start. */
  warm(titleId: string, episodeId?: string): boolean;
  whenReady(callback: () => void): () => void;
  allowed?: () => boolean;
  /** While a list rolls by under the pointer, nobody points at anything. */
  scrolling?: () => boolean;
};

const keyOf = ({ titleId, episodeId = "" }: WarmTarget) => `${titleId}|${episodeId}`;

/** Has the versions of likely titles read ahead of time, so that Play starts quickly; a few a minute, no more. */
export const createVersionWarmScheduler = ({
  warm,
  whenReady,
  allowed = () => true,
  scrolling = () => false,
}: WarmSchedulerOptions) => {
  const warmed = new Set<string>();
  const waiting = new Map<string, () => void>();
  let recent: number[] = [];
  let started = 0;
  let hinted: { key: string; timer: ReturnType<typeof setTimeout> } | null = null;

  const dropHint = () => {
    clearTimeout(hinted?.timer);
    hinted = null;
  };

  const start = (target: WarmTarget) => {
    const key = keyOf(target);
    waiting.delete(key);
    const now = Date.now();
    recent = recent.filter((at) => now - at <= MINUTE_MS);
    if (warmed.has(key) || !allowed() || recent.length >= WARMS_PER_MINUTE || started >= WARMS_PER_SESSION) return;
    if (!warm(target.titleId, target.episodeId)) return;
    warmed.add(key);
    recent.push(now);
    started += 1;
  };

  const enqueue = (target: WarmTarget) => {
    const key = keyOf(target);
    if (warmed.has(key) || waiting.has(key) || !allowed() || started >= WARMS_PER_SESSION) return;
    waiting.set(
      key,
      whenReady(() => start(target)),
    );
  };

  return {
    /** Someone points at a card. */
    hint(target: WarmTarget) {
      const key = keyOf(target);
      if (hinted?.key === key) return;
      dropHint();
      if (warmed.has(key) || waiting.has(key)) return;
      const arm = () => {
        const settle = () => {
          if (scrolling()) return arm();
          hinted = null;
          enqueue(target);
        };
        hinted = { key, timer: setTimeout(settle, WARM_DEBOUNCE_MS) };
      };
      arm();
    },

    /** The pointer left. What already waits for a quiet page goes on. */
    cancel(target: WarmTarget) {
      if (hinted?.key === keyOf(target)) dropHint();
    },

    queue(targets: readonly WarmTarget[]) {
      targets.forEach(enqueue);
    },

    /** For another user: forgets what was warmed, and starts counting anew. */
    reset() {
      dropHint();
      for (const cancel of waiting.values()) cancel();
      waiting.clear();
      warmed.clear();
      recent = [];
      started = 0;
    },
  };
};
