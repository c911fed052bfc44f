import type { DownloadItem } from "../../../source/contract/downloads";

/** A finished film of 2 GB, unless a test says otherwise. */
export const item = (changes: Partial<DownloadItem> = {}): DownloadItem => ({
  id: changes.episodeId ?? changes.titleId ?? "film",
  titleId: "film",
  quality: "1080p",
  sizeGb: 2,
  progress: 1,
  state: "done",
  versionId: "v1",
  name: "Film",
  subtitles: "none",
  subtitleLanguages: [],
  ...changes,
});
