import { isUnanswered } from "../../../lib/isUnanswered";
import type { AudioElement, AudioEventName } from "../../../platform/audio/types";
import type { AudioQueueItem } from "../../../source/audio/AudioEngine";
import type { SoundWish } from "../../../source/contract/music";
import { afterBreak } from "../../../source/playbackRules/afterBreak";
import { createNextSound } from "./createNextSound";
import { onceServed } from "./onceServed";

/** A source that ends so long before its time has broken off. */
const EARLY_SEC = 5;
/** Further from where a recording was paused here, another device has gone on with it. */
const ELSEWHERE_SEC = 5;
/** A connection may die without a word, as between Wi-Fi and mobile. */
const SILENT_MS = 12_000;
const MOST_TRIES = 2;

export type ItemPlayerEvents = {
  /** Something of what can be read here is otherwise. */
  onChange(): void;
  /** The playhead can be moved. */
  onReady(): void;
  onEnded(): void;
  /** It can't be played, or not any further; `wanted` tells whether somebody waited for it. */
  onFailed(wanted: boolean): void;
};

const addressOf = async ({ url, resolveUrl }: AudioQueueItem, wish?: SoundWish) => url ?? (await resolveUrl?.(wish));

/** The server may be wrong about how long a song is. But what it converts meanwhile has no length, and a file has one. */
const isFile = async ({ src, duration }: AudioElement) => {
  const head = src.startsWith("http") ? await fetch(src, { method: "HEAD" }).catch(() => undefined) : undefined;
  return head?.ok ? Number(head.headers.get("Content-Length")) > 0 : Number.isFinite(duration);
};

/** Plays one entry at a time through the element, whose events may still be about the one before. */
export const createItemPlayer = (element: AudioElement, events: ItemPlayerEvents) => {
  let item: AudioQueueItem | null = null;
  /** Raised by each opening: what belongs to an earlier one is dropped. */
  let opening = 0;
  /** Whether the element has the sound of `item`, and knows how long it is. */
  let phase: "resolving" | "loading" | "ready" | "failed" = "resolving";
  let wants = false;
  let startAt = 0;
  /** Where in the entry the element's own time begins. */
  let offset = 0;
  /** The server makes the sound while it is heard, and it has no parts to jump to. */
  let converted = false;
  /**
   * Tells where the entry was left, until that is known or somebody has chosen a place: heard from its beginning, it would
   * lose the place.
   */
  let resolveStart: AudioQueueItem["resolveStart"];
  /** Its own file can't be played here. */
  let refused = false;
  /** How often it was tried again since something was heard. */
  let tries = 0;
  let silence: ReturnType<typeof setTimeout> | undefined;
  const next = createNextSound(addressOf);

  /** While a song is converted, the element knows only how much has arrived. */
  const duration = () => (phase === "ready" && !converted && element.duration) || (item?.durationSec ?? 0);
  const position = () => (phase === "ready" ? offset + element.currentTime : startAt);
  const hasSource = () => phase === "loading" || phase === "ready";

  const start = () => {
    const mine = opening;
    awaitSound();
    element.play().catch((error: unknown) => {
      // A page that nobody has pressed anything in. Any other reason the element tells by itself.
      if (mine !== opening || (error as Error)?.name !== "NotAllowedError") return;
      wants = false;
      events.onChange();
    });
  };

  /** A pause may have lasted for days, and another device have gone on meanwhile. */
  const catchUp = async () => {
    const mine = opening;
    const ask = resolveStart;
    const pausedAt = position();
    const left = await ask?.().catch(() => undefined);
    if (mine !== opening || phase !== "ready" || ask !== resolveStart) return;
    resolveStart = undefined;
    if (left && Math.abs(left - pausedAt) > ELSEWHERE_SEC) moveTo(left);
  };

  const awaitSound = () => {
    clearTimeout(silence);
    silence = setTimeout(() => {
      if (wants && hasSource() && tries === 0) tryAgain();
    }, SILENT_MS);
  };

  const load = async (entry: AudioQueueItem) => {
    opening += 1;
    const mine = opening;
    const isCurrent = () => mine === opening;
    phase = "resolving";
    // Nothing of the entry before is heard under the name of this one.
    element.pause();
    const prepared = next.take(entry.id);
    const wish = { fromSec: offset, converted: refused };
    const find = () => Promise.all([prepared ?? addressOf(entry, wish), resolveStart?.() ?? 0]);
    try {
      const [url, left] = await (tries > 0 ? onceServed(find, isCurrent) : find());
      if (!isCurrent()) return;
      if (!url) return fail();
      if (resolveStart) startAt = left;
      resolveStart = undefined;
      phase = "loading";
      awaitSound();
      // The same song twice in a row is still another source.
      element.src = url.includes("#") ? url : `${url}#${entry.id}`;
      if (wants && startAt === offset) start();
    } catch (error) {
      if (!isCurrent()) return;
      if (tries === 0) return tryAgain();
      if (isUnanswered(error)) wants = false;
      fail();
    }
  };

  const fail = () => {
    const wanted = wants;
    startAt = position();
    phase = "failed";
    wants = false;
    element.pause();
    events.onFailed(wanted);
  };

  /** An address may have run out, and a connection have been lost for a while. */
  const tryAgain = () => {
    if (tries === MOST_TRIES || !item) return fail();
    tries += 1;
    startAt = position();
    if (refused) offset = startAt;
    void load(item);
  };

  const moveTo = (seconds: number) => {
    if (!converted) element.currentTime = seconds;
    else if (item) {
      // It begins wherever it is asked to.
      offset = startAt = seconds;
      void load(item);
    }
  };

  const listeners: Partial<Record<AudioEventName, () => void>> = {
    async loadedmetadata() {
      if (phase !== "loading" || !item) return;
      const mine = opening;
      const isWhole = Number.isFinite(element.duration) && element.duration > (item.durationSec ?? 0) - EARLY_SEC;
      converted = offset > 0 || (!isWhole && !(await isFile(element)));
      if (mine !== opening) return;
      phase = "ready";
      if (startAt !== offset) moveTo(startAt);
      if (!hasSource()) return;
      if (wants && element.paused) start();
      events.onReady();
      events.onChange();
    },
    timeupdate() {
      if (phase !== "ready") return;
      if (position() > startAt + 1) tries = 0;
      awaitSound();
      events.onChange();
    },
    play() {
      if (hasSource()) wants = true;
      if (phase === "ready") void catchUp();
      events.onChange();
    },
    pause() {
      // By the system, a headset or the end; other pauses are known already.
      if (phase === "ready") {
        wants = false;
        if (item?.keepPlace) resolveStart = item.resolveStart;
      }
      events.onChange();
    },
    ended() {
      if (phase !== "ready") return;
      const isWhole = position() >= duration() - EARLY_SEC;
      if (isWhole || tries > 0) return events.onEnded();
      wants = true;
      tryAgain();
    },
    error() {
      if (!hasSource()) return;
      // What fails twice at one place isn't the connection.
      const broken = { sec: position(), fromSec: startAt, durationSec: duration(), undecodable: tries > 0, converted };
      const next = afterBreak(broken);
      if (next === "ended") return events.onEnded();
      refused ||= next === "convert";
      tryAgain();
    },
  };
  const listened = Object.entries(listeners) as [AudioEventName, () => void][];
  for (const [name, listener] of listened) element.addEventListener(name, listener);

  return {
    /** Begins where the entry was left, unless it is told where. */
    open(entry: AudioQueueItem, { play, fromSec }: { play: boolean; fromSec?: number }) {
      item = entry;
      wants = play;
      startAt = fromSec ?? 0;
      offset = 0;
      refused = false;
      resolveStart = fromSec === undefined ? entry.resolveStart : undefined;
      tries = 0;
      void load(entry);
      events.onChange();
    },
    prepare: next.prepare,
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
      if (phase === "failed" && item) {
        tries = 0;
        void load(item);
      } else if (hasSource()) start();
      events.onChange();
    },
    pause() {
      wants = false;
      element.pause();
      events.onChange();
    },
    seek(seconds: number) {
      resolveStart = undefined;
      if (phase === "ready") moveTo(seconds);
      else startAt = seconds;
      events.onChange();
    },
    /** Whether it plays, or will as soon as it can. */
    isPlaying: () => (phase === "ready" ? !element.paused : wants),
    isReady: () => phase === "ready",
    isConverted: () => converted,
    /** Until it is played again, or something else is. */
    hasFailed: () => phase === "failed",
    position,
    duration,
    dispose() {
      for (const [name, listener] of listened) element.removeEventListener(name, listener);
      opening += 1;
      clearTimeout(silence);
      element.pause();
      element.release();
    },
  };
};

export type ItemPlayer = ReturnType<typeof createItemPlayer>;
