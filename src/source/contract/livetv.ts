export type ProgramCategory = "sports" | "news" | "kids" | "movie" | "series" | "documentary";

/** One programme of the guide. Times are milliseconds since the epoch. */
export type Program = {
  id: string;
  channelId: string;
  name: string;
  start: number;
  end: number;
  description: string;
  image?: string;
  category: ProgramCategory;
  /** It is shown for the first time. */
  isNew: boolean;
  isLive: boolean;
};

export type Channel = {
  id: string;
  /** As the server gives it; empty for a channel without one. */
  number: string;
  name: string;
  /** What it mostly shows, in the guide; "Live" elsewhere. */
  category: string;
  hd: boolean;
  /** Only the guide knows them. */
  programs: Program[];
  logo?: string;
  logoLarge?: string;
  favorite: boolean;
  /** The guide has a programme for it now. */
  airing: boolean;
  /** Stands in the place of the category. */
  group?: string;
};

/** What can be shown before all channels are known. */
export type LiveStart = {
  channels: Channel[];
  /** How many channels there are, as far as is known. */
  total: number;
  /** They come from an earlier visit. */
  kept: boolean;
};

/** A channel that the server has opened for this viewer, and receives until it is closed. */
export type LiveStream = {
  url: string;
  /** "direct" is a file that is sent over and over. */
  kind: "hls" | "direct";
  /** Whose film it really is, and under which licence. */
  attribution?: string;
  liveStreamId?: string;
  playSessionId?: string;
};

/** `waits`: it has begun, but no tuner is free. */
export type Recording = { programId: string; waits?: true };

/** How long the first channels wait for what is on now: a moment, as long as it takes, or not at all. */
export type OnNowWait = "budget" | "wait" | "skip";

export type LiveTvOperations = {
  getLiveStart(options?: { onNow?: OnNowWait }): Promise<LiveStart>;
  /** All channels, or those of one of the `liveCategories`. */
  getChannels(category?: string): Promise<Channel[]>;
  setChannelFavorite(channelId: string, favorite: boolean): Promise<void>;
  /** Channels with their programmes between two moments: the named ones, or the first of all. */
  getGuide(from: number, to: number, channelIds?: readonly string[]): Promise<Channel[]>;
  /**
   * Opens a channel, unless another one is asked for before it is open. Whoever gets it has to close it again, whether it
   * played or not. `convert`: the device can't decode it as it is sent.
   */
  getLiveStream(channelId: string, options?: { convert?: boolean }): Promise<LiveStream>;
  closeLiveStream(stream: LiveStream): Promise<void>;
  setRecording(programId: string, recorded: boolean): Promise<void>;
  /** The programmes that are recorded, or will be. */
  getRecordings(): Promise<Recording[]>;
  /** Whether this account may record. */
  canRecord(): Promise<boolean>;
};

declare module "./Source" {
  interface Source extends LiveTvOperations {
    liveCategories: readonly string[];
  }
}
