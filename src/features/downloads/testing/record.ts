import type { DownloadRecord } from "../records/DownloadRecord";

/** A film of Ana's that waits for its transfer, unless a test says otherwise. */
export const record = (changes: Partial<DownloadRecord> = {}): DownloadRecord => ({
  id: "https://media.example|ana|film",
  serverUrl: "https://media.example",
  userId: "ana",
  itemId: "film",
  playbackItemId: "film",
  mediaSourceId: "film",
  type: "Movie",
  name: "Film",
  runtimeSec: 3600,
  quality: "original",
  sourceLabel: "Film",
  mimeType: "video/mp4",
  status: "queued",
  bytesDownloaded: 0,
  totalBytes: null,
  estimatedBytes: null,
  resumable: true,
  fileKey: "v-1",
  subtitles: [],
  createdAt: 1,
  ...changes,
});
