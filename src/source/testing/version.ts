/*
 * Builds a Version for tests; `more` is spread last, so it overrides each default, even the id.
 */
import type { Version } from "../contract/titles";

export const version = (id: string, more: Partial<Version> = {}): Version => ({
  id,
  resolution: "1080p",
  dolbyVision: false,
  hdr10: false,
  atmos: false,
  surround: true,
  hevc: false,
  release: id,
  sizeGb: 8,
  score: null,
  video: "",
  audio: "AAC 2.0",
  ...more,
});
