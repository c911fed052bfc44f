import type { DownloadRecord, RecordQuality } from "./DownloadRecord";

const VIDEO_BITRATES = { "1080p": 8_000_000, "720p": 5_000_000 };
const AUDIO_BITRATE = 192_000;
const EXPECTED_SHARE = 0.9;
const SMALLEST_SHARE = 0.25;

/** `sizeHint` is the size of the file that it is made from. */
export const estimateDownloadBytes = (quality: RecordQuality, runtimeSec: number, sizeHint: number | null) => {
  const hint = sizeHint && sizeHint > 0 ? sizeHint : null;
  if (quality === "original") return hint;
  if (!(runtimeSec > 0)) return null;
  const estimate = ((VIDEO_BITRATES[quality] + AUDIO_BITRATE) / 8) * runtimeSec * EXPECTED_SHARE;
  return Math.min(estimate, hint ?? estimate);
};

/** A server that stops to convert ends the file as if it were whole. */
export const isTruncatedTranscode = (
  { resumable, estimatedBytes }: Pick<DownloadRecord, "resumable" | "estimatedBytes">,
  bytes: number,
) => !resumable && Boolean(estimatedBytes) && bytes < (estimatedBytes ?? 0) * SMALLEST_SHARE;

/** How long the last piece of a film may be. */
const LAST_FRAGMENT_SEC = 30;

/** The file's own times tell better than its size, where it has some. */
export const isCutShort = (record: DownloadRecord, bytes: number, lastFragmentStart: number | null) =>
  lastFragmentStart !== null && record.runtimeSec > 0
    ? lastFragmentStart < record.runtimeSec - LAST_FRAGMENT_SEC
    : isTruncatedTranscode(record, bytes);

/** Something may cut every transfer at the same place, such as a proxy with a time limit. */
const MOST_BREAKS = 3;

/** Whether a download that breaks off now goes on by itself later. */
export const mayBreakOff = ({ breaks = 0 }: Pick<DownloadRecord, "breaks">) => breaks + 1 < MOST_BREAKS;

export const nextQueuedDownload = (records: readonly DownloadRecord[]) =>
  records
    .filter(({ status }) => status === "queued")
    .reduce<DownloadRecord | undefined>(
      (next, record) => (next && next.createdAt <= record.createdAt ? next : record),
      undefined,
    );

const TYPES: readonly (readonly [containers: RegExp, type: string])[] = [
  [/mp4|m4v|mov/, "video/mp4"],
  [/webm/, "video/webm"],
  [/mkv|matroska/, "video/x-matroska"],
];

export const mimeTypeOf = (container = "") =>
  TYPES.find(([containers]) => containers.test(container.toLowerCase()))?.[1] ?? "application/octet-stream";
