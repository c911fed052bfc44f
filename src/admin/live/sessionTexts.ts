/*
 * Words for what an administrator sees of a playback: its age, the reasons for a conversion, its
 * bitrate. Parts with nothing to say come out empty, and deliveryText leaves them out before
 * joining.
 */
import { parseInstant } from "../../lib/instant";
import type { AdminPlaying } from "../../source/contract/administration";

const MINUTE_MS = 60_000;

/** How long ago something happened; empty for no date. */
export const ago = (when: number | string | null | undefined, now = Date.now()) => {
  const at = typeof when === "number" ? when : parseInstant(when);
  if (at === undefined) return "";
  // Rounded, not cut off: 29 seconds give 0 and read "just now", 30 seconds give "1 min ago". A
  // time in the future is negative and also reads "just now".
  const minutes = Math.round((now - at) / MINUTE_MS);
  if (minutes < 1) return "just now";
  if (minutes < 60) return `${minutes} min ago`;
  // 90 minutes are 1.5 hours and read "2 h ago".
  if (minutes < 1440) return `${Math.round(minutes / 60)} h ago`;
  return `${Math.round(minutes / 1440)} d ago`;
};

/** "VideoCodecNotSupported" reads "video codec not supported". */
export const reasonText = (reasons: readonly string[] = []) =>
  reasons.map((reason) => reason.replace(/([a-z])([A-Z])/g, "$1 $2").toLowerCase()).join(", ");

export const formatBitrate = (bitsPerSecond: number | null | undefined) => {
  // Covers null, undefined and 0 as well as negative numbers.
  if (!bitsPerSecond || bitsPerSecond < 0) return "";
  if (bitsPerSecond >= 1_000_000) return `${(bitsPerSecond / 1_000_000).toFixed(1)} Mbps`;
  return `${Math.round(bitsPerSecond / 1000)} kbps`;
};

/** What the server does to play it, beyond sending the file. */
export const deliveryText = ({ method, reasons, bitrate }: AdminPlaying) => {
  const why = reasonText(reasons);
  // False for other methods, which the filter below removes like an empty bitrate.
  const conversion = method === "Transcode" && (why ? `Transcoding: ${why}` : "Transcoding");
  return [conversion, formatBitrate(bitrate)].filter(Boolean).join(" · ");
};
