/** Where a video stands. */
export type VideoStatus = {
  /** The address that all of this is about. */
  url: string;
  position: number;
  duration: number;
  playing: boolean;
  buffering: boolean;
  /** It waits because it comes slower than it plays. */
  slow: boolean;
  /** It plays, or will as soon as it can. */
  wanted: boolean;
  blocked: boolean;
  refused: boolean;
  volume: number;
  muted: boolean;
  failed: string | undefined;
};

/** What holds of a video before anything is known of it. */
export const START: Omit<VideoStatus, "url" | "position" | "volume" | "muted"> = {
  duration: 0,
  playing: false,
  buffering: true,
  slow: false,
  wanted: true,
  blocked: false,
  refused: false,
  failed: undefined,
};

/** What holds of a video as soon as it comes from another address. */
export const REOPENED = { playing: false, buffering: true, failed: undefined };
