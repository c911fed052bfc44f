import type { StreamingQuality } from "../../source/contract/settings";

/**
 * What only a new player can do. Each is told where to go on, in seconds, or nothing by a video that hasn't been
 * anywhere yet.
 */
export type Restarts = {
  onAutoRetry(sec: number | undefined): void;
  onRetry(sec: number | undefined): void;
  onAudioTrack(id: string, sec: number | undefined): void;
  /** The id of a version, or the `copyChoice` of a download. */
  onVersion(choice: string, sec: number | undefined): void;
  onQuality(quality: StreamingQuality, sec: number | undefined): void;
  /** The video moves, so that whatever was tried has worked. */
  onPlaying(): void;
};
