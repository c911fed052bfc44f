/*
 * Builds the record that a download is kept under from the moment it is queued, out of the
 * request, the planned copy and what was prepared of its media. The subtitles are planned first,
 * since one that must be burned in changes the quality and rules out resuming; the MIME type and
 * the estimated size then follow from those results. Fields that may be missing are handed to
 * `withKnown` apart from the required ones.
 */
import { describeMediaSource } from "../../../catalog/mediaSources/describeMediaSource";
import type { JellyfinItem, JellyfinMediaSource } from "../../../jellyfin/items";
import { ticksToSeconds } from "../../../lib/ticks";
import { withKnown } from "../../../lib/withKnown";
import type { StreamedSubtitleTrack } from "../../../source/contract/subtitles";
import { describeLanguage } from "../../../source/playbackRules/describeLanguage";
import type { DownloadRecord, RecordQuality, SavedSubtitleTrack } from "../records/DownloadRecord";
import { planSubtitleDownloads } from "../records/planSubtitleDownloads";
import { fileKeysOf } from "../records/recordKeys";
import { estimateDownloadBytes, mimeTypeOf } from "../records/recordRules";
import type { PreparedDownload } from "./prepareDownload";

export type QueueRequest = {
  item: JellyfinItem;
  quality: RecordQuality;
  mediaSourceId?: string;
  /** Of the sound that a conversion has; empty for the one that the file begins with. */
  audioLanguage: string;
  subtitleLanguages: readonly string[];
  burnInImageSubtitles: boolean;
};

/** How the file comes: as the server holds it, which is resumable, or made by the server. */
export type PlannedCopy = Pick<DownloadRecord, "quality" | "resumable" | "spokenLanguage">;

/**
 * A track without a source counts as embedded, and any kind but `image` is kept as text. Online
 * tracks are named by language alone, the others by their title if they have one.
 */
const toSavedTrack = (track: StreamedSubtitleTrack, fileKey: string): SavedSubtitleTrack => ({
  trackId: track.id,
  language: track.language,
  label:
    track.source === "addon"
      ? `${describeLanguage(track.language)} (online)`
      : (track.title ?? describeLanguage(track.language)),
  kind: track.kind === "image" ? "image" : "text",
  source: track.source ?? "embedded",
  status: "queued",
  progress: 0,
  cueCount: 0,
  fileKey,
});

/**
 * Bytes: the stated size, or else bits per second over eight, times the seconds. 8,000,000 bit/s
 * for 3600 s gives 3,600,000,000. Null when the bit rate or the runtime is missing or zero.
 */
const sizeOf = ({ Size, Bitrate }: JellyfinMediaSource, runtimeSec: number) =>
  Size ?? (Bitrate && runtimeSec ? (Bitrate / 8) * runtimeSec : null);

type Owner = Pick<DownloadRecord, "id" | "serverUrl" | "userId">;

/** What is noted of a download when it is queued. `quality` is what the device can play. */
export const buildRecord = (
  owner: Owner,
  { item, subtitleLanguages, burnInImageSubtitles, ...request }: QueueRequest & PlannedCopy,
  { source, playbackItemId, tracks, durationSec }: PreparedDownload,
  now: number,
): DownloadRecord => {
  // Tracks in `save` become files of their own, each with its own status; `burnIn` is a single
  // track that goes into the picture.
  const { save, burnIn } = planSubtitleDownloads(tracks, subtitleLanguages, burnInImageSubtitles);
  // Drawing a subtitle into the picture takes a new encoding, so the original can't be kept and
  // 1080p takes its place. A quality that is converted anyway, such as 720p, stays.
  const quality = burnIn && request.quality === "original" ? "1080p" : request.quality;
  // Only the server's own file can be resumed, and a burned-in copy is made on request. This also
  // decides the MIME type below: the container's own if resumable, otherwise MP4.
  const resumable = request.resumable && !burnIn;
  // Another cut of a film has a length of its own.
  const runtimeSec = ticksToSeconds(source.RunTimeTicks) || ticksToSeconds(item.RunTimeTicks) || durationSec;
  // `subtitleKey` is a function that makes a key for each track, so it is taken out before the
  // plain keys are spread into the record.
  const { subtitleKey, ...files } = fileKeysOf(owner.id);
  return withKnown<DownloadRecord>(
    {
      ...owner,
      ...files,
      itemId: item.Id,
      playbackItemId,
      mediaSourceId: source.Id,
      type: item.Type === "Episode" ? "Episode" : "Movie",
      name: item.Name ?? "Untitled",
      runtimeSec,
      quality,
      sourceLabel: describeMediaSource(source),
      mimeType: resumable ? mimeTypeOf(source.Container) : "video/mp4",
      status: "queued",
      bytesDownloaded: 0,
      totalBytes: null,
      estimatedBytes: estimateDownloadBytes(quality, runtimeSec, sizeOf(source, runtimeSec)),
      resumable,
      subtitles: save.map((track) => toSavedTrack(track, subtitleKey(track.id))),
      createdAt: now,
    },
    {
      overview: item.Overview,
      year: item.ProductionYear,
      seriesId: item.SeriesId,
      seriesName: item.SeriesName,
      seasonId: item.SeasonId ?? item.ParentId,
      seasonName: item.SeasonName,
      seasonNumber: item.ParentIndexNumber,
      episodeNumber: item.IndexNumber,
      audioLanguage: request.audioLanguage || undefined,
      spokenLanguage: request.spokenLanguage,
      burnedInSubtitle:
        burnIn && burnIn.index !== null
          ? { language: burnIn.language ?? "", label: burnIn.title ?? "", streamIndex: burnIn.index }
          : undefined,
    },
  );
};
