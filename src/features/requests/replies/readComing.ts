/*
 * Turns one unchecked record into a `ComingItem`, or into undefined when its kind, date or title
 * can't be read. A bad value in another field costs that field and not the record.
 */
import { isRecord } from "../../../lib/isRecord";
import { airDay } from "../../../lib/parseRelease";
import { textOf } from "../../../lib/valueReaders";
import { httpsImage, wholeOf } from "./fields";

/** A release to come, as the plugin lists it. */
export type ComingItem = {
  kind: "film" | "show";
  /** "YYYY-MM-DD" */
  date: string;
  title: string;
  year?: number;
  poster: string | null;
  tmdbId?: number;
  tvdbId?: number;
  itemId?: string;
  /**
   * 0 also stands for a missing or unreadable number, so the two can't be told apart later.
   */
  season: number;
  episode: number;
  episodeTitle?: string;
};

/**
 * Replies say "episode" where the app says "show".
 */
const KINDS: Readonly<Record<string, ComingItem["kind"]>> = { film: "film", episode: "show" };

export const readComing = (value: unknown): ComingItem | undefined => {
  if (!isRecord(value)) return undefined;
  // `Object.hasOwn` keeps inherited names such as "constructor" from being looked up as a kind.
  const kind = typeof value.kind === "string" && Object.hasOwn(KINDS, value.kind) ? KINDS[value.kind] : undefined;
  const date = airDay(textOf(value.date));
  const title = textOf(value.title);
  if (!kind || !date || !title) return undefined;
  return {
    kind,
    date,
    title,
    year: wholeOf(value.year),
    poster: httpsImage(value.poster),
    tmdbId: wholeOf(value.tmdbId),
    tvdbId: wholeOf(value.tvdbId),
    itemId: textOf(value.itemId),
    season: wholeOf(value.season) ?? 0,
    episode: wholeOf(value.episode) ?? 0,
    episodeTitle: textOf(value.episodeTitle),
  };
};
