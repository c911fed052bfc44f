/*
 * Turns a stored download record into the item that screens show, and a screen's quality name back
 * into the record's. Sizes and progress both rest on one expected byte count, and statuses or
 * qualities missing from the tables fall back to "paused" and "1080p".
 */
import { withKnown } from "../../lib/withKnown";
import type { DownloadItem, DownloadQuality, DownloadState } from "../../source/contract/downloads";
import { episodeLabel } from "./episodeLabel";
import type { DownloadRecord, DownloadStatus, RecordQuality } from "./records/DownloadRecord";
import { titleIdOf } from "./records/recordKeys";

const GB = 1024 ** 3;
const MB = 1024 ** 2;

const STATES: Readonly<Record<DownloadStatus, DownloadState>> = {
  completed: "done",
  downloading: "downloading",
  queued: "queued",
  failed: "failed",
  paused: "paused",
};

/** Earlier releases had a "480p", too. */
const QUALITIES: Readonly<Record<string, DownloadQuality>> = { original: "Original", "720p": "720p", "480p": "720p" };

/** The engine's name for a quality that a screen or the settings ask for. */
export const toRecordQuality = (quality: string | undefined): RecordQuality =>
  quality === "Original" ? "original" : quality === "720p" ? "720p" : "1080p";

/**
 * The empty list is handled first, because every() is true for it and would report "ready". After
 * that, one running download outweighs those that wait.
 */
const subtitleState = ({ subtitles }: DownloadRecord): DownloadItem["subtitles"] => {
  if (subtitles.length === 0) return "none";
  if (subtitles.every(({ status }) => status === "completed")) return "ready";
  return subtitles.some(({ status }) => status === "downloading") ? "fetching" : "queued";
};

/**
 * Only a completed record reaches 1. An estimate can be too low: 1200 bytes of an expected 1000
 * would give 1.2 and are held at 0.99.
 */
const progressOf = ({ status, bytesDownloaded }: DownloadRecord, expected: number) => {
  if (status === "completed") return 1;
  return expected > 0 ? Math.min(bytesDownloaded / expected, 0.99) : 0;
};

/** A download as screens see it. */
export const toItem = (record: DownloadRecord, image?: string): DownloadItem => {
  const { itemId, type, name, seasonNumber = 0, episodeNumber = 0, error, speedBps } = record;
  const isEpisode = type === "Episode";
  // Zero stands for an unknown size: progress is then 0 until completion, and sizeGb shows the
  // bytes received so far. With 3,000,000,000 bytes expected, sizeGb is 2.79.
  const expected = record.totalBytes ?? record.estimatedBytes ?? 0;
  // The second object holds the fields that may be undefined; a speed of 0 counts as unknown, too.
  return withKnown<DownloadItem>(
    {
      id: record.id,
      titleId: titleIdOf(record),
      quality: QUALITIES[record.quality] ?? "1080p",
      sizeGb: Math.round(((expected || record.bytesDownloaded) / GB) * 100) / 100,
      progress: progressOf(record, expected),
      state: STATES[record.status] ?? "paused",
      versionId: record.mediaSourceId,
      name: record.seriesName ?? name,
      subtitles: subtitleState(record),
      subtitleLanguages: record.subtitles.map(({ language, label }) => (language ?? label).toUpperCase().slice(0, 3)),
    },
    {
      episodeId: isEpisode ? itemId : undefined,
      episodeLabel: isEpisode ? episodeLabel(seasonNumber, episodeNumber, name) : undefined,
      image,
      error,
      speedMBs: speedBps ? speedBps / MB : undefined,
    },
  );
};
