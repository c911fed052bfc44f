/*
 * Turns the status part of a reply into a `RequestStatus`, or undefined when the status word is
 * unknown. A nested request that can't be read becomes null and leaves the rest intact.
 */
import { isRecord } from "../../../lib/isRecord";
import { oneOf, textOf } from "../../../lib/valueReaders";
import type { RequestStatus } from "../../../source/contract/requests";
import { seasonsOf } from "./fields";
import { readRequest } from "./readRequest";

const STATUSES = ["library", "mine", "others", "none", "unrequestable"] as const;

/**
 * `fourKOffered` is passed through from the caller and isn't read from the reply.
 */
export const readStatus = (value: unknown, fourKOffered: boolean): RequestStatus | undefined => {
  if (!isRecord(value)) return undefined;
  const status = oneOf(STATUSES, value.status);
  return (
    status && {
      status,
      itemId: textOf(value.itemId) ?? null,
      request: readRequest(value.request) ?? null,
      librarySeasons: seasonsOf(value.librarySeasons),
      fourKOffered,
    }
  );
};

export const unrequestable = (fourKOffered: boolean): RequestStatus => ({
  status: "unrequestable",
  itemId: null,
  request: null,
  librarySeasons: [],
  fourKOffered,
});
