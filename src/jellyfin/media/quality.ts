/*
 * Decides the bitrate and picture size for converted video. A chosen quality gives fixed limits;
 * where it leaves one open, the caller derives it from the source with the two other functions.
 */
import { clamp } from "../../lib/clamp";
import { optionalFiniteNumber } from "../payloadRules";
import type { StreamTarget } from "./MediaTarget";

export const MAX_BITRATE = 120_000_000;

/**
 * A limit left out is open, not zero.
 */
type Constraints = { transcode: boolean; maxBitrate?: number; maxWidth?: number; maxHeight?: number };

const PRESETS = new Map<unknown, Constraints>([
  ["1080p", { transcode: true, maxBitrate: 8_000_000, maxWidth: 1920, maxHeight: 1080 }],
  ["720p", { transcode: true, maxBitrate: 5_000_000, maxWidth: 1280, maxHeight: 720 }],
  ["480p", { transcode: true, maxBitrate: 2_500_000, maxWidth: 854, maxHeight: 480 }],
]);

/** What a chosen quality allows: a preset, a bitrate such as "8M", or with "auto" anything. */
export const qualityConstraints = (quality: unknown): Constraints => {
  // "8M" gives 8. "0M", "1000M" and "auto" give 0 and go on to the presets, where they find
  // nothing.
  const megabits = typeof quality === "string" ? Number(/^(\d{1,3})M$/.exec(quality)?.[1] ?? 0) : 0;
  if (megabits > 0) return { transcode: true, maxBitrate: megabits * 1_000_000 };
  return PRESETS.get(quality) ?? { transcode: false };
};

type SourceVideo = Pick<StreamTarget, "videoBitrate" | "maxWidth" | "maxHeight">;

/** Enough for the picture's size, and no less than the source has. */
export const autoTranscodeVideoBitrate = (source: SourceVideo): number => {
  const width = optionalFiniteNumber(source.maxWidth) ?? 0;
  const height = optionalFiniteNumber(source.maxHeight) ?? 0;
  // A bitrate of 0 counts as unknown. For a 2160-line picture the default of 16,000,000 is then
  // raised to 35,000,000.
  return clamp(optionalFiniteNumber(source.videoBitrate) || 16_000_000, bitrateFloor(width, height), MAX_BITRATE);
};

const bitrateFloor = (width: number, height: number): number => {
  // Either side suffices, so a wide picture of 3840 by 1500 counts too.
  if (width >= 3000 || height >= 1600) return 35_000_000;
  if (height >= 1000) return 16_000_000;
  return height >= 700 ? 8_000_000 : 5_000_000;
};

/**
 * An unknown size or 0 gives undefined, and the caller then sets no limit.
 */
export const clampAutoTranscodeDimension = (size: unknown, most: number): number | undefined =>
  Math.min(optionalFiniteNumber(size) ?? 0, most) || undefined;
