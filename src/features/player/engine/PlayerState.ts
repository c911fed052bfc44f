import type { ReactNode, RefObject } from "react";
import type { NowPlayingInfo, VideoHandle } from "../../../platform/video/types";

export type VideoRef = RefObject<VideoHandle | null>;

/** Where the video stands, in seconds. It moves several times a second, and only what shows it is drawn as often. */
export type Playhead = {
  sec(): number;
  onMove(listener: () => void): () => void;
};

/** What the video does, and what can be done with it. Times are in seconds. */
export type PlayerState = {
  /** The page's own element, or what stands in for it on a device. */
  videoRef: VideoRef;
  playhead: Playhead;
  /** 0 until the media's length is known. */
  duration: number;
  /** The picture moves. */
  playing: boolean;
  /** It waits for data. */
  buffering: boolean;
  /** It does so because it comes slower than it plays. */
  slow: boolean;
  /** What the play button shows: also true while a video that is meant to play still waits for data. */
  showPause: boolean;
  /** The browser allowed only a start without sound. */
  blocked: boolean;
  /** The browser waits for a press before it starts. */
  refused: boolean;
  /** From 0 to 1. */
  volume: number;
  muted: boolean;
  /** Why the video doesn't play, once the app has given up. */
  failed: string | undefined;
  togglePlay(): void;
  seek(sec: number): void;
  setVolume(volume: number): void;
  toggleMute(): void;
  /** Where a new player goes on; undefined while this video hasn't been anywhere yet. */
  place(): number | undefined;
  /** Calls off a retry that the player is about to make by itself. */
  cancelRetry(): void;
  renderVideo(options: { nowPlaying: NowPlayingInfo }): ReactNode;
};

export type PlaybackSpeed = {
  speed: number;
  setSpeed(speed: number): void;
  /** Shown for a moment after a change. */
  speedToast: string | undefined;
};
