import type { AudioQueueItem } from "../../../navigation/audio/AudioEngine";
import type { AudioElement, AudioEventName } from "../../../platform/audio/types";

/** A source that ends so long before its time has broken off. */
const EARLY_SEC = 5;

type ItemPlayerEvents = {
  /** Something of what can be read here is otherwise. */
  onChange(): void;
  /** The playhead can be moved. */
  onReady(): void;
  onEnded(): void;
  /** It can't be played, or not any further; `wanted` tells whether somebody waited for it. */
  onFailed(wanted: boolean): void;
};

type OpenOptions = { play: boolean; at?: number };

/** Plays one entry at a time through the element, whose events may still be about the one before. */
export const createItemPlayer = (element: AudioElement, events: ItemPlayerEvents) => {
  let item: AudioQueueItem | null = null;
  /** Raised by each opening: what belongs to an earlier one is dropped. */
  let opening = 0;
  /** Whether the element has the sound of `item`, and knows how long it is. */
  let phase: "resolving" | "loading" | "ready" | "failed" = "resolving";
  let wants = false;
  let startAt = 0;
  /** The address of the entry that is likely to follow. */
  let prepared: { id: string; url: Promise<string | undefined> } | undefined;
  /** A second try has been made and nothing was heard since. */
  let retried = false;

  const duration = () => {
    const own = phase === "ready" ? element.duration : Number.NaN;
    return Number.isFinite(own) && own > 0 ? own : (item?.durationSec ?? 0);
  };
  const position = () => (phase === "ready" ? element.currentTime : startAt);

  const hasSource = () => phase === "loading" || phase === "ready";

  const start = () => {
    const mine = opening;
    element.play().catch((error: unknown) => {
      // A pause or another source ends the attempt, too.
      const isRefusal = mine === opening && wants && (error as Error)?.name !== "AbortError";
      if (!isRefusal) return;
      wants = false;
      events.onChange();
    });
  };

  const addressOf = async ({ url, resolveUrl }: AudioQueueItem) => url ?? (await resolveUrl?.().catch(() => undefined));
  /** Nothing where an entry's place can't be had: heard from its beginning, it would lose that. */
  const placeOf = async ({ resolveStart }: AudioQueueItem) =>
    startAt > 0 || retried || !resolveStart ? startAt : resolveStart().catch(() => undefined);

  const load = async () => {
    opening += 1;
    const mine = opening;
    phase = "resolving";
    // Nothing of the entry before is heard under the name of this one.
    element.pause();
    const place = item ? placeOf(item) : undefined;
    const early = prepared?.id === item?.id ? prepared?.url : undefined;
    prepared = undefined;
    const url = (early && (await early)) ?? (item && (await addressOf(item)));
    const at = await place;
    if (mine !== opening) return;
    if (!url || at === undefined) return fail();
    startAt ||= at;
    phase = "loading";
    // The same song twice in a row is still another source.
    element.src = url.includes("#") ? url : `${url}#${item?.id}`;
    if (wants && startAt === 0) start();
  };

  const fail = () => {
    const wanted = wants;
    startAt = position();
    phase = "failed";
    wants = false;
    element.pause();
    events.onFailed(wanted);
  };

  /** An address may have run out, and a connection have been lost for a moment. */
  const retryOrFail = () => {
    if (retried) return fail();
    retried = true;
    startAt = position();
    void load();
  };

  const listeners: Partial<Record<AudioEventName, () => void>> = {
    loadedmetadata() {
      if (phase !== "loading") return;
      phase = "ready";
      if (startAt > 0) element.currentTime = startAt;
      if (wants && element.paused) start();
      events.onReady();
      events.onChange();
    },
    timeupdate() {
      if (phase !== "ready") return;
      if (element.currentTime > startAt + 1) retried = false;
      events.onChange();
    },
    play() {
      if (hasSource()) wants = true;
      events.onChange();
    },
    pause() {
      // By the system, a headset or the end; other pauses are known already.
      if (phase === "ready") wants = false;
      events.onChange();
    },
    ended() {
      if (phase !== "ready") return;
      const isWhole = element.currentTime >= duration() - EARLY_SEC;
      if (isWhole || retried) return events.onEnded();
      wants = true;
      retryOrFail();
    },
    error() {
      if (hasSource()) retryOrFail();
    },
  };
  const listened = Object.entries(listeners) as [AudioEventName, () => void][];
  for (const [name, listener] of listened) element.addEventListener(name, listener);

  return {
    open(next: AudioQueueItem, { play, at = 0 }: OpenOptions) {
      item = next;
      wants = play;
      startAt = at;
      retried = false;
      void load();
      events.onChange();
    },
    /** Asks for the address ahead, so that no pause comes between two songs. */
    prepare(next: AudioQueueItem) {
      if (prepared?.id !== next.id) prepared = { id: next.id, url: addressOf(next) };
    },
    /** Holds nothing any more. */
    close() {
      item = null;
      opening += 1;
      phase = "resolving";
      wants = false;
      startAt = 0;
      element.pause();
      element.release();
      events.onChange();
    },
    play() {
      wants = true;
      if (phase === "failed") {
        retried = false;
        void load();
      } else if (hasSource()) start();
      events.onChange();
    },
    pause() {
      wants = false;
      element.pause();
      events.onChange();
    },
    seek(seconds: number) {
      if (phase === "ready") element.currentTime = seconds;
      else startAt = seconds;
      events.onChange();
    },
    /** Whether it plays, or will as soon as it can. */
    isPlaying: () => (phase === "ready" ? !element.paused : wants),
    isReady: () => phase === "ready",
    /** Until it is played again, or something else is. */
    hasFailed: () => phase === "failed",
    position,
    duration,
    dispose() {
      for (const [name, listener] of listened) element.removeEventListener(name, listener);
      opening += 1;
      element.pause();
      element.release();
    },
  };
};

export type ItemPlayer = ReturnType<typeof createItemPlayer>;
