/** "original" has the picture of the version's own file; the others are made from it. */
export type RecordQuality = "original" | "1080p" | "720p";

export type DownloadStatus = "queued" | "downloading" | "paused" | "failed" | "completed";

/** What the device remembers of one film or episode that it keeps. */
export type DownloadRecord = {
  id: string;
  serverUrl: string;
  userId: string;
  itemId: string;
  /** The item through which the server plays the chosen version. */
  playbackItemId: string;
  mediaSourceId: string;
  type: "Movie" | "Episode";
  name: string;
  overview?: string;
  year?: number;
  /** 0 when nothing tells it. */
  runtimeSec: number;
  seriesId?: string;
  seriesName?: string;
  seasonId?: string;
  seasonName?: string;
  seasonNumber?: number;
  episodeNumber?: number;
  quality: RecordQuality;
  sourceLabel: string;
  mimeType: string;
  status: DownloadStatus;
  bytesDownloaded: number;
  /** Null until a transfer tells it. */
  totalBytes: number | null;
  estimatedBytes: number | null;
  /** The date of the server's file when the transfer began. */
  modified?: string;
  /** Only a file that the server holds can go on where it stopped. Others are made for the download, as MP4. */
  resumable: boolean;
  fileKey: string;
  posterKey?: string;
  subtitles: SavedSubtitleTrack[];
  /** Of the sound to convert, where it isn't the first. */
  audioLanguage?: string;
  /** Of the sound that the copy has, where its file tells it. Earlier releases noted none. */
  spokenLanguage?: string;
  burnedInSubtitle?: { language: string; label: string; streamIndex: number };
  createdAt: number;
  /** Only while a transfer runs. */
  speedBps?: number;
  error?: string;
  /** When the last fragment of a conversion began that was too short, in seconds. */
  endedAt?: number;
  /** How often in a row its transfer broke off without getting further. */
  breaks?: number;
  completedAt?: number;
};

export type SavedSubtitleTrack = {
  trackId: string;
  language?: string;
  label: string;
  kind: "text" | "image";
  source: "embedded" | "external" | "addon";
  status: "queued" | "downloading" | "completed" | "failed";
  progress: number;
  cueCount: number;
  fileKey: string;
  error?: string;
};
