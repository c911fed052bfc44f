import { formatSize } from "../../../lib/formatSize";
import type { AdminStatus } from "../../../source/contract/administration";

/** Warns before the server runs out of room, or of what it keeps free. */
export const diskTile = ({ freeBytes, totalBytes, reserveBytes = 0 }: NonNullable<AdminStatus["disk"]>) => {
  const least = reserveBytes ? 2 * reserveBytes : 0.05 * totalBytes;
  const reserve = reserveBytes ? ` · ${formatSize(reserveBytes)} kept free` : "";
  return {
    value: formatSize(freeBytes),
    sub: `of ${formatSize(totalBytes)}${reserve}`,
    tone: freeBytes < least ? ("warning" as const) : undefined,
  };
};
