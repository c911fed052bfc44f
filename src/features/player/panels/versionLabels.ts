/*
 * Puts a version into a short label and a detail line, leaving out whatever it doesn't have.
 */
import type { Version } from "../../../source/contract/titles";

/**
 * Drops false and empty parts before joining, so no separator stands alone: an empty release after
 * "1080p" gives just "1080p".
 */
const joined = (...parts: (string | false)[]) => parts.filter(Boolean).join(" · ");

/** "4K · DV · REMUX" */
export const versionLabel = ({ resolution, dolbyVision, hdr10, release }: Version) =>
  joined(resolution, dolbyVision ? "DV" : hdr10 && "HDR", release);

/** "12.5 GB · ATMOS · HEVC" */
export const versionDetail = ({ sizeGb, atmos, surround, hevc }: Version) =>
  joined(sizeGb > 0 && `${sizeGb} GB`, atmos ? "ATMOS" : surround && "5.1", hevc && "HEVC");
