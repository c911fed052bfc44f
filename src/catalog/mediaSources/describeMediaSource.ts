/*
 * Builds a one-line label for a version from its name and technical data, leaving out unknown
 * parts and capping the length. The version's id steps in when nothing else is known.
 */
import type { JellyfinMediaSource } from "../../jellyfin/items";
import { singleLine } from "./singleLine";
import { buildPlaybackSourceProfile } from "./sourceProfile";

const LONGEST = 88;

/** Names a version in one line: "Film 2160p · 2160p · MKV · 25 Mbps · 18 GB". */
const describeMediaSourceFull = (source: JellyfinMediaSource) => {
  const { resolution, fileSize } = buildPlaybackSourceProfile(source);
  const parts = [
    singleLine(source.Name),
    resolution && `${resolution}p`,
    singleLine(source.Container).toUpperCase(),
    source.Bitrate && `${Math.round(source.Bitrate / 1_000_000)} Mbps`,
    sizeText(fileSize),
  ];
  return parts.filter(Boolean).join(" · ") || source.Id;
};

export const describeMediaSource = (source: JellyfinMediaSource) => {
  const label = describeMediaSourceFull(source);
  // Room for the dots is taken from the limit: 85 characters and three dots make 88.
  return label.length <= LONGEST ? label : `${label.slice(0, LONGEST - 3).trimEnd()}...`;
};

const MB = 1024 ** 2;
const GB = 1024 ** 3;

const sizeText = (bytes: number) => {
  // Negating the whole condition also catches NaN.
  if (!(bytes > 0 && Number.isFinite(bytes))) return "";
  if (bytes < GB) return `${Math.max(Math.round(bytes / MB), 1)} MB`;
  const size = bytes / GB;
  // One decimal below 10 GB, none from there on.
  return `${size >= 10 ? Math.round(size) : Math.round(size * 10) / 10} GB`;
};
