import type { PictureCue, SubtitleStreamEvent, TextCue } from "../../contract/subtitles";
import { joinRange, rangeAt, type TimeRange } from "./loadedRanges";

const WINDOW_SEC = 300;
/** The next window is due once what is loaded ends this soon. */
const AHEAD_SEC = 120;
const END_TOLERANCE_SEC = 0.5;
/** A picture lasts until the next one, which may not have been loaded yet. */
const PICTURE_HOLD_SEC = 15;

/** A part of the film, in seconds. */
export type CueWindow = { from: number; to: number };

export type ActiveCues = { text: readonly TextCue[]; image: PictureCue | null };

export type SubtitleCueBuffer = ReturnType<typeof createCueBuffer>;

/** The cues of one track as far as they are known, in the order in which they begin. */
export const createCueBuffer = () => {
  const texts: TextCue[] = [];
  const pictures: PictureCue[] = [];
  const seen = new Set<string>();
  let loaded: readonly TimeRange[] = [];
  let version = 0;

  const isLoaded = (sec: number) => rangeAt(loaded, sec) !== undefined;

  /** Answers whether the event was a cue, and new. */
  const take = (event: SubtitleStreamEvent) => {
    if (event.type !== "cue" && event.type !== "img") return false;
    const key = keyOf(event);
    if (seen.has(key)) return false;
    seen.add(key);
    if (event.type === "cue") insert(texts, event);
    else insert(pictures, event);
    return true;
  };

  return {
    /** In the order in which they begin. */
    texts: texts as readonly TextCue[],

    /** Rises with each change. */
    get version() {
      return version;
    },

    add(events: readonly SubtitleStreamEvent[]) {
      if (events.filter(take).length > 0) version += 1;
    },

    /** From now on nothing is missing between these seconds. */
    markLoaded(from: number, to: number) {
      loaded = joinRange(loaded, [from, to]);
    },

    isLoaded,

    /** What to load next for a playhead at `sec`; null when nothing is due. */
    nextWindow(sec: number, durationSec: number, length = WINDOW_SEC): CueWindow | null {
      const end = durationSec > 0 ? durationSec : Number.POSITIVE_INFINITY;
      const loadedTo = rangeAt(loaded, sec)?.[1];
      if (loadedTo !== undefined && (loadedTo >= end - END_TOLERANCE_SEC || loadedTo - sec > AHEAD_SEC)) return null;
      const from = loadedTo ?? Math.max(0, sec);
      const to = Math.min(end, from + length);
      return from < to ? { from, to } : null;
    },

    activeAt(sec: number): ActiveCues {
      // A sign that moves is a cue for each of its steps: what is said may have begun hundreds before.
      const text = texts.filter(({ s, e }) => s <= sec && sec < e);

      const begunPictures = countBegun(pictures, sec);
      const picture = pictures[begunPictures - 1];
      const lasts = picture && (begunPictures < pictures.length || sec < picture.s + PICTURE_HOLD_SEC || isLoaded(sec));
      return { text, image: lasts && picture.i.length > 0 ? picture : null };
    },
  };
};

const inMs = (sec: number) => Math.round(sec * 1000);

const keyOf = (cue: TextCue | PictureCue) =>
  cue.type === "cue" ? `c|${inMs(cue.s)}|${inMs(cue.e)}|${cue.t}` : `i${inMs(cue.s)}`;

/** How many have begun at `sec`. */
const countBegun = (cues: readonly { s: number }[], sec: number) => {
  let low = 0;
  let high = cues.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    if (cues[middle]!.s <= sec) low = middle + 1;
    else high = middle;
  }
  return low;
};

/** Behind those that begin at the same moment. */
const insert = <Cue extends { s: number }>(cues: Cue[], cue: Cue) => {
  cues.splice(countBegun(cues, cue.s), 0, cue);
};
