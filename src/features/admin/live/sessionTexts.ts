import type { AdminPlaying } from "../../../source/contract/administration";

/** "VideoCodecNotSupported" reads "video codec not supported". */
const reasonText = (reasons: readonly string[] = []) =>
  reasons.map((reason) => reason.replace(/([a-z])([A-Z])/g, "$1 $2").toLowerCase()).join(", ");

export const formatBitrate = (bitsPerSecond: number | null | undefined) => {
  if (!bitsPerSecond || bitsPerSecond < 0) return "";
  if (bitsPerSecond >= 1_000_000) return `${(bitsPerSecond / 1_000_000).toFixed(1)} Mbps`;
  return `${Math.round(bitsPerSecond / 1000)} kbps`;
};

/** What the server does to play it, beyond sending the file. */
export const deliveryText = ({ method, reasons, bitrate }: AdminPlaying) => {
  const why = reasonText(reasons);
  const conversion = method === "Transcode" && (why ? `Transcoding: ${why}` : "Transcoding");
  return [conversion, formatBitrate(bitrate)].filter(Boolean).join(" · ");
};
