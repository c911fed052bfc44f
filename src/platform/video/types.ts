import type { Ref } from "react";

/** Parts of a media's time, in seconds. */
type MediaRanges = { readonly length: number; end(index: number): number };
type LoadedRanges = MediaRanges & { start(index: number): number };

/**
 * The part of a media element that the player uses. A page's element has all of it; elsewhere a plain object stands in,
 * so that everything above reads and steers both alike.
 */
export type VideoHandle = {
  /** In seconds. Writing it moves the playhead. */
  currentTime: number;
  /** Not a number until the media's length is known. */
  readonly duration: number;
  readonly paused: boolean;
  /** The picture's own size; 0 until it is known. */
  readonly videoWidth: number;
  readonly videoHeight: number;
  /** What can be reached now. Of a live stream, its end is the live edge. */
  readonly seekable?: MediaRanges;
  /** What has been loaded, and how far that reaches. Only pages tell; other players hold their start by themselves. */
  readonly buffered?: LoadedRanges;
  /** From 0 for nothing to 4 for enough to play on. */
  readonly readyState?: number;
  playbackRate: number;
  /** From 0 to 1. */
  volume: number;
  muted: boolean;
  /** Rejects with a "NotAllowedError" where a page may not start by itself. */
  play(): Promise<void>;
  pause(): void;
};

/** What happens to a video. The handle tells the rest. */
export type VideoEvents = {
  /** The length is known: from here on the playhead can be moved. */
  onLoaded(): void;
  onPosition(): void;
  /** The picture begins to move, or stands for a moment. */
  onMoving(moving: boolean): void;
  /** It was paused, also by the system or a headset's key. */
  onPaused(): void;
  onWaiting(waiting: boolean): void;
  /** So many more seconds of it have come. Whoever watches needs one in each second. */
  onArrived?(sec: number): void;
  onSound(): void;
  onEnded(): void;
  /** Somebody has gone behind its end, which comes sooner than was said. It can't be played again as it is. */
  onOver?(): void;
  /** It can't be played, or not any further. `undecodable`: it has come, and the device can make nothing of it. */
  onFailed(undecodable?: boolean): void;
};

/** What whoever gives a page's element its media tells, since the element doesn't. */
export type OpenerEvents = Pick<VideoEvents, "onFailed" | "onArrived" | "onOver">;

export type VideoSource = {
  url: string;
  kind?: "hls" | "direct" | "youtube";
  /** Where it will begin, as far as that is known: a stream then needn't load its first minutes. */
  startSec?: number;
  /** The code of the language to hear, where the file has several: "en". Pages play its first sound. */
  language?: string;
  /** The server's own file, which it can convert as well. */
  convertible?: boolean;
  /** It is sent while it plays, and has no end. */
  live?: boolean;
};

/** What the system's media notification shows. */
export type NowPlayingInfo = { title: string; subtitle?: string; imageUri?: string };

export type VideoViewProps = {
  ref: Ref<VideoHandle>;
  source: VideoSource;
  events: VideoEvents;
  poster?: string;
  nowPlaying: NowPlayingInfo;
  /** Whether the device's screen stays on for it. */
  keepAwake: boolean;
};

/** Pictures of single moments of a video. */
export type FrameCapture = {
  /** An address of the picture's own data; nothing where it can't be had. */
  pictureAt(sec: number): Promise<string | undefined>;
  close(): void;
};
