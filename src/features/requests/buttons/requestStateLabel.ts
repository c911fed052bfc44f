/*
 * Puts a title request into words and tells whether it can be played or still has something to
 * come.
 */
import { clamp } from "../../../lib/clamp";
import type { TitleRequest } from "../../../source/contract/requests";

const LABELS = {
  requested: "Requested",
  approved: "Approved",
  declined: "Declined",
  failed: "Failed",
} as const;

/** Where a request stands. */
export const requestStateLabel = ({ state, progress, itemId }: TitleRequest) => {
  // Rounds down, so 99.9 reads 99%. A missing progress reads 0%, and 120 is held at 100%.
  if (state === "downloading") return `Downloading ${clamp(Math.floor(progress ?? 0), 0, 100)}%`;
  if (state === "available") return itemId ? "Available" : "Ready soon";
  return LABELS[state];
};

export const canPlayRequest = ({ state, itemId }: TitleRequest): boolean => state === "available" && Boolean(itemId);

/** Whether something is still to come of it. */
export const isLive = ({ state }: TitleRequest) => state !== "declined" && state !== "failed";
