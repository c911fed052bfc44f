/*
 * Turns one record of a reply into a `TitleRequest` whose fields agree with its state. Progress is
 * kept only while downloading, cut to 0 to 100, and an item id only once the title is available,
 * so 140 becomes 100 and an early item id becomes null.
 */
import { clamp } from "../../../lib/clamp";
import { isRecord } from "../../../lib/isRecord";
import { numberOf, oneOf, textOf } from "../../../lib/valueReaders";
import type { TitleRequest } from "../../../source/contract/requests";
import { httpsImage, seasonsOf, wholeOf } from "./fields";

export const KINDS = ["film", "show"] as const;

const STATES = ["requested", "approved", "downloading", "available", "declined", "failed"] as const;

/**
 * Keys the reply lacks are left out, so a request that names no seasons differs from one with an
 * empty list. `readRequest` uses this for shows alone.
 */
const seasonsAsked = ({ allSeasons, seasons }: Record<string, unknown>): Partial<TitleRequest> => ({
  ...(allSeasons === true && { allSeasons }),
  ...(Array.isArray(seasons) && { seasons: seasonsOf(seasons) }),
});

/** Nothing for a record that doesn't tell what was asked for, or where it stands. */
export const readRequest = (value: unknown): TitleRequest | undefined => {
  if (!isRecord(value)) return undefined;
  const id = wholeOf(value.id);
  const kind = oneOf(KINDS, value.kind);
  const state = oneOf(STATES, value.state);
  const { title } = value;
  // The id is compared with undefined and the title by type, so an id of 0 and an empty title both
  // pass.
  if (id === undefined || !kind || !state || typeof title !== "string") return undefined;
  const requestedAt = textOf(value.requestedAt);
  return {
    id,
    kind,
    title,
    year: wholeOf(value.year) ?? null,
    fourK: value.fourK === true,
    state,
    progress: state === "downloading" ? clamp(numberOf(value.progress) ?? 0, 0, 100) : null,
    itemId: (state === "available" && textOf(value.itemId)) || null,
    poster: httpsImage(value.poster),
    ...(kind === "show" && seasonsAsked(value)),
    ...(requestedAt && { requestedAt }),
    updatedAt: textOf(value.updatedAt) ?? "",
  };
};
