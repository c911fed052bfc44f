/*
 * Turns a search result, or the full details of a title, into the app's types, and gives undefined
 * for a record that can't be used. `readDetails` starts from `readFound`, so both demand a kind, a
 * TMDB id and a title, and then adds status, seasons and the wide picture.
 */
import { isRecord } from "../../../lib/isRecord";
import { seasonName } from "../../../lib/seasonName";
import { listOf, oneOf, readEach, textOf } from "../../../lib/valueReaders";
import type { RequestableTitle, RequestableTitleDetails, RequestTarget } from "../../../source/contract/requests";
import { wholeOf } from "./fields";
import { KINDS } from "./readRequest";
import { readStatus, unrequestable } from "./readStatus";
import { tmdbImage } from "./tmdbPictures";

/**
 * Treats 0 and below as missing: a `tmdbId` of 0 makes `readFound` drop the record.
 */
const positive = (value: unknown) => {
  const number = wholeOf(value) ?? 0;
  return number > 0 ? number : undefined;
};

const ASKED_BY = ["mine", "others"] as const;

export const readFound = (value: unknown): RequestableTitle | undefined => {
  if (!isRecord(value)) return undefined;
  const kind = oneOf(KINDS, value.kind);
  const tmdbId = positive(value.tmdbId);
  const title = textOf(value.title);
  if (!kind || !tmdbId || !title) return undefined;
  // A title counts as in the library only with an item id to go with it; `inLibrary: true` alone
  // ends as false.
  const itemId = (value.inLibrary === true && textOf(value.itemId)) || null;
  return {
    kind,
    tmdbId,
    tvdbId: positive(value.tvdbId) ?? null,
    title,
    year: wholeOf(value.year) ?? null,
    overview: textOf(value.overview) ?? "",
    poster: tmdbImage(value.poster, "w342"),
    itemId,
    inLibrary: itemId !== null,
    requested: oneOf(ASKED_BY, value.requested) ?? "none",
  };
};

const readSeason = (value: unknown) => {
  if (!isRecord(value)) return undefined;
  // -1 stands for unreadable, so that season 0 still passes the check below.
  const number = wholeOf(value.number) ?? -1;
  if (number < 0) return undefined;
  return { number, name: textOf(value.name) ?? seasonName(number), episodes: positive(value.episodes) ?? 0 };
};

/** The whole of a title of this kind. */
export const readDetails = (
  value: unknown,
  kind: RequestTarget["kind"],
  fourKOffered: boolean,
): RequestableTitleDetails | undefined => {
  const found = readFound(value);
  // When `found` is undefined its kind differs from any asked kind, so this also covers a record
  // that `readFound` refused.
  if (!isRecord(value) || found?.kind !== kind) return undefined;
  // A missing or unknown status doesn't lose the title; it is shown as one that can't be asked
  // for.
  const status = readStatus(value.status, fourKOffered) ?? unrequestable(fourKOffered);
  return {
    ...found,
    status,
    requested: oneOf(ASKED_BY, status.status) ?? "none",
    backdrop: tmdbImage(value.backdrop, "w1280"),
    runtimeMinutes: positive(value.runtime) ?? null,
    genres: listOf(value.genres).filter((genre) => typeof genre === "string"),
    seasons: kind === "show" ? readEach(value.seasons, readSeason) : [],
  };
};
