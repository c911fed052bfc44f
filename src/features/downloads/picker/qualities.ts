import type { DownloadQuality } from "../../../source/contract/downloads";
import type { Version } from "../../../source/contract/titles";

type Resolution = Version["resolution"];

const RANKS: Readonly<Record<Resolution, number>> = { "4K": 4, "1080p": 3, "720p": 2, SD: 1 };

/** The file as it is, and what it can be made into: nothing gets sharper by a conversion. */
export const qualitiesFor = (resolution: Resolution = "1080p"): DownloadQuality[] => {
  const rank = RANKS[resolution] ?? 0;
  return ["Original", ...(rank >= 3 ? (["1080p"] as const) : []), ...(rank >= 2 ? (["720p"] as const) : [])];
};

/** The first of the wanted qualities that there is, or else the smallest. */
export const chooseQuality = (options: readonly DownloadQuality[], ...wanted: (DownloadQuality | undefined)[]) =>
  wanted.find((quality) => quality && options.includes(quality)) ?? options.at(-1) ?? "Original";

export const qualityNote = (quality: DownloadQuality, resolution: Resolution | undefined, sizeGb?: number) => {
  if (quality === "Original") {
    const size = sizeGb ? `, about ${sizeGb} GB` : "";
    return `The exact file: best picture and sound${size}. What this device can't play is converted, to 1080p at most.`;
  }
  return quality === resolution
    ? "Same resolution, converted to H.264/AAC: usually smaller than the original and plays on any device."
    : `Converted down to ${quality} H.264/AAC: smaller and plays on any device.`;
};

/** What several episodes take when all are as large as the first. */
export const batchSizeGb = (episodes: number | undefined, sizeGb: number | undefined) =>
  episodes && sizeGb ? Math.round(episodes * sizeGb * 10) / 10 : undefined;

export const storageWarning = (estimateGb: number | undefined, freeGb: number | undefined) =>
  estimateGb !== undefined && freeGb !== undefined && estimateGb > freeGb
    ? `About ${estimateGb} GB, but only ${freeGb} GB is free on this device.`
    : undefined;
