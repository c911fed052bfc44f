/*
 * Checks single values of a reply; what doesn't fit becomes undefined or null, or drops out of the
 * list.
 */
import { listOf } from "../../../lib/valueReaders";

export const wholeOf = (value: unknown) => (Number.isInteger(value) ? (value as number) : undefined);

/**
 * Season 0 stays, while [1, "2", -1] becomes [1].
 */
export const seasonsOf = (value: unknown) =>
  listOf(value).filter((number): number is number => (wholeOf(number) ?? -1) >= 0);

export const httpsImage = (value: unknown) =>
  typeof value === "string" && value.startsWith("https://") ? value : null;
