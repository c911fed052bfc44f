import type { VideoHandle } from "../video/types";

/** The other ways in which a page shows a video: over the whole screen, or floating above other windows. */
export type PageScreen = {
  isFullscreen(): boolean;
  toggleFullscreen(video: VideoHandle | null): void;
  leaveFullscreen(): void;
  onFullscreen(listener: (fullscreen: boolean) => void): () => void;

  /** iPhones let only the video itself fill the screen, without what the page draws over it. */
  onFillingAlone(video: VideoHandle, listener: (alone: boolean) => void): () => void;

  canFloat(): boolean;
  /** Rejects when the browser refuses. */
  toggleFloating(video: VideoHandle): Promise<void>;
  stopFloating(video: VideoHandle): void;
  onFloating(video: VideoHandle, listener: (floating: boolean) => void): () => void;
};

export type MediaKeys = {
  play(): void;
  pause(): void;
  /** Seconds from the playhead, negative for backwards. */
  seekBy(sec: number): void;
  /** Only what has a queue answers these. */
  next?(): void;
  previous?(): void;
  seekTo?(sec: number): void;
};
