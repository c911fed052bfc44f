/** A media file of the server that an address is wanted for. */
export type MediaTarget = StreamTarget | SubtitleTarget | DownloadTarget | TrickplayTarget | PluginTarget;

export type StreamTarget = {
  kind: "stream";
  itemId: string;
  /** Needed unless there is a `streamUrl`. */
  mediaSourceId?: string;
  /** A ready media address on this server, absolute or beginning with "/". */
  streamUrl?: string;
  deliveryMethod?: "hls" | "direct";
  /** What is made anew: the container alone, the picture as well, or also a sound that could be copied. */
  transcodeMode?: "remux" | "encode" | "all";
  /** The sound can't be copied. */
  soundAnew?: boolean;
  segmentContainer?: "ts" | "mp4";
  /** The server doesn't know where the picture has its key frames, and a part can begin nowhere else. */
  keyFramesUnknown?: boolean;
  /** "auto", "1080p", "720p", "480p" or a bitrate such as "8M". */
  quality?: string;
  forceTranscode?: boolean;
  videoBitrate?: number;
  maxWidth?: number;
  maxHeight?: number;
  /** The codec of a picture whose own bitrate the server doesn't know. */
  unmeasuredCodec?: string;
  playSessionId?: string;
  /** By this and the play session the server knows whom it converts for. */
  deviceId?: string;
  audioStreamIndex?: number;
  subtitleStreamIndex?: number;
};

type SubtitleTarget = {
  kind: "subtitle";
  itemId: string;
  mediaSourceId: string;
  subtitleStreamIndex: number;
  /** "js" gives all of a track as data, "ass" one in that format as it is. */
  format?: "vtt" | "js" | "ass";
};

/** "file" only reads it: the server asks for no right to download, and notes none. */
type DownloadTarget = { kind: "download" | "file"; itemId: string };

type TrickplayTarget = {
  kind: "trickplay";
  itemId: string;
  mediaSourceId?: string;
  width?: number;
  index?: number;
};

/** What only the companion plugin serves: seek-preview frames and streamed subtitles. */
type PluginTarget = { kind: "frames" | "subtitles"; itemId: string; mediaSourceId: string };

/** What to ask the server for, below its address. */
export type MediaRequest = { path: string; query: URLSearchParams };

export type MediaTicket = {
  url: string;
  /** Milliseconds since the epoch; a ticket of the plugin may come without. */
  expiresAt?: number;
  /** Of the kind "subtitles": streams the cues. */
  streamUrl?: string;
  /** Of the kind "subtitles": takes a request to prepare cues ahead. */
  prefetchUrl?: string;
};

export type SkipSegment = {
  kind: "intro" | "credits" | "recap" | "preview";
  startSec: number;
  endSec: number;
  source: "jellyfin";
};
