import type { JellyfinMediaSource } from "../../jellyfin/items";
import { singleLine } from "./singleLine";

/** What two versions of an item are compared by. Numbers are 0 and texts empty where nothing is known. */
export type SourceProfile = {
  sourceId: string;
  name: string;
  /** Lines of the picture: 2160, 1080, … */
  resolution: number;
  /** Bits per second. */
  bitrate: number;
  /** Bytes. */
  fileSize: number;
  /** The host that a remote version streams from. */
  providerName: string;
  /** "hevc / mkv" */
  codec: string;
  container: string;
  /** The place in the server's own list. */
  jellyfinOrder: number;
};

export const buildPlaybackSourceProfile = (source: JellyfinMediaSource, position = 0): SourceProfile => {
  const name = singleLine(source.Name);
  const video = source.MediaStreams?.find((stream) => stream.Type === "Video");
  const container = singleLine(source.Container).toLowerCase();
  const videoCodec = singleLine(video?.Codec).toLowerCase();
  return {
    sourceId: source.Id,
    name: name || source.Id,
    resolution: resolutionOf(video) || resolutionIn(name),
    bitrate: Number(source.Bitrate ?? video?.BitRate) || 0,
    fileSize: Number(source.Size) || sizeIn(name),
    providerName: hostOf(source.Path),
    codec: [videoCodec, container].filter(Boolean).join(" / "),
    container,
    jellyfinOrder: position,
  };
};

/** Wide pictures have fewer lines than their class: 3840 × 1600 counts as 2160. */
const resolutionOf = (video: { Width?: number; Height?: number } | undefined) =>
  Math.max(video?.Height || 0, Math.round(((video?.Width || 0) * 9) / 16));

const resolutionIn = (name: string) => {
  if (/\b(4k|2160p|uhd)\b/i.test(name)) return 2160;
  return Number(/\b(1440|1080|720|576|540|480|360|240)p\b/i.exec(name)?.[1] ?? 0);
};

const BYTES: Record<string, number> = { TB: 1024 ** 4, GB: 1024 ** 3, MB: 1024 ** 2 };

const sizeIn = (name: string) => {
  const [, amount, unit] = /\b(\d+(?:\.\d+)?)\s*([TGM]B)\b/i.exec(name) ?? [];
  return amount && unit ? Number(amount) * BYTES[unit.toUpperCase()]! : 0;
};

const hostOf = (path = "") => (/^https?:\/\/([^/?#]*)/i.exec(path)?.[1] ?? "").replace(/^www\./i, "").toLowerCase();
