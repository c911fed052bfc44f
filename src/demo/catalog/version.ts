/*
 * Expands a short feature list into a version's flags and its two labels, so that both come from
 * the same words.
 */
import type { Version } from "../../source/contract/titles";

/** `features` lists, parted by spaces, which of "dv", "hdr10", "atmos", "51" and "hevc" a version has. */
export const version = (
  id: string,
  resolution: Version["resolution"],
  features: string,
  release: string,
  sizeGb: number,
  score: number | null,
): Version => {
  const has = new Set(features.split(" "));
  // Dolby Vision goes before HDR10: "dv hdr10 atmos 51 hevc" sets both flags, but its video label
  // reads HEVC · Dolby Vision.
  const range = has.has("dv") ? " · Dolby Vision" : has.has("hdr10") ? " · HDR10" : "";
  return {
    id,
    resolution,
    dolbyVision: has.has("dv"),
    hdr10: has.has("hdr10"),
    atmos: has.has("atmos"),
    surround: has.has("51"),
    hevc: has.has("hevc"),
    release,
    sizeGb,
    score,
    video: (has.has("hevc") ? "HEVC" : "H.264") + range,
    audio: has.has("atmos") ? "TrueHD Atmos 7.1" : has.has("51") ? "DD+ 5.1" : "AAC 2.0",
  };
};
