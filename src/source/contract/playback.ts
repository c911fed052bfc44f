import type { ServerPlace } from "../playbackRules/places";
import type { StreamingQuality } from "./settings";
import type { StreamedSubtitles, SubtitleStreamEvent } from "./subtitles";
import type { Version } from "./titles";

/** Everything the player needs to show a title, an episode, a trailer or a file. */
export type Playback = {
  url: string;
  /** Absent for a plain media file. */
  kind?: "hls" | "direct" | "youtube";
  poster: string;
  startSec?: number;
  versionId?: string;
  label?: string;
  attribution?: string;
  playingAs?: PlayingAs;
  /** Why the server may refuse the stream, in words for whoever sees it fail. */
  refusal?: string;
  quality?: StreamingQuality;
  /** What the stream may take of the connection, in megabits per second. Absent where it can't be had with less. */
  mbps?: number;
  qualityLocked?: boolean;
  audioTrackId?: string;
  subtitles: PlaybackSubtitle[];
  /** There are others, of a kind that no player here can show: mostly pictures. */
  otherSubtitles?: true;
  castTextTrackId?: string;
  subtitleService?: MediaKey;
  anime?: boolean;
  media?: MediaKey;
  audioTracks: PlaybackAudioTrack[];
  session?: PlaybackSession;
  /** The title that goes on where this file of the film ends. */
  nextPart?: string;
  offlineSubtitles?: { downloadId: string; tracks: OfflineSubtitleTrack[] };
  sideSubtitles?: SideSubtitle[];
};

export type MediaKey = { itemId: string; mediaSourceId: string };

/** How the stream is made, and why. */
export type PlayingAs = { method: "direct" | "remux" | "transcode"; reasons: string[] };

export type PlaybackSubtitle = {
  id: string;
  label: string;
  language: string;
  detail: string;
  isForced: boolean;
  isDefault: boolean;
  /** It tells more than is said, for who can't hear it or wants to know how the film was made. */
  isAside?: boolean;
  url: string;
};

export type PlaybackAudioTrack = { id: string; label: string; detail: string; language?: string };

export type OfflineSubtitleTrack = { id: string; label: string; language: string; detail: string };

/** A subtitle file that lies beside a video of the device. */
export type SideSubtitle = {
  /** The file's name. */
  id: string;
  label: string;
  language?: string;
  detail: string;
  forced?: boolean;
  uri: string;
};

/** What the reports about a playback carry. */
export type PlaybackSession = {
  itemId: string;
  mediaSourceId: string;
  audioIndex?: number;
  playMethod: "Transcode" | "DirectPlay";
  playSessionId?: string;
  titleId: string;
  episodeId?: string;
  /** It had been seen to its end before. */
  watched?: boolean;
  offline?: boolean;
  /** What the server had when this device last heard of it, in ticks. */
  known?: ServerPlace;
  trailer?: boolean;
  durationSec?: number;
};

/** What a Google Cast receiver can play. */
export type CastProfile = {
  videoCodecs: string[];
  audioCodecs: string[];
  maxWidth: number;
  maxHeight: number;
  h264MaxWidth: number;
  h264MaxHeight: number;
};

/** What a device's player couldn't do with what it had: open the file as it is, jump in it, or decode it. */
export type Refused = "file" | "jumps" | "media";

export type PlaybackOptions = {
  episodeId?: string;
  trailerId?: string;
  audioTrackId?: string;
  /** In which language an audio description is wanted, where there is one. */
  describedIn?: string;
  versionId?: string;
  quality?: StreamingQuality;
  refused?: Refused;
  cast?: CastProfile;
  /** Nobody plays yet. What the server would have to open for it fails. */
  ahead?: boolean;
};

export type PlaybackEvent = "start" | "progress" | "stop";

export type PlayerReport = {
  positionSec: number;
  /** 0 while nobody knows it. */
  durationSec?: number;
  paused: boolean;
  muted: boolean;
  volume: number;
  /** It stands where its pause was told. By now, the title may have gone on on another device. */
  isLeft?: boolean;
};

export type SkipSegment = { kind: "intro" | "credits" | "recap" | "preview"; startSec: number; endSec: number };

export type TrickplayLayout = {
  width: number;
  height: number;
  columns: number;
  rows: number;
  count: number;
  intervalMs: number;
};

/** Where the pictures above the seek bar come from. */
export type PreviewFrames =
  | { kind: "trickplay"; layout: TrickplayLayout; tileUrl(sheet: number): Promise<string> }
  | { kind: "frames"; base: string };

export type PlaybackOperations = {
  getPlayback(titleId: string, options?: PlaybackOptions): Promise<Playback>;
  /** Asks ahead for a playback that somebody is about to start. One is held for them, for a moment. */
  preparePlayback(titleId: string, options?: PlaybackOptions): Promise<void>;
  reportPlayback(playback: Playback, event: PlaybackEvent, state: PlayerReport): Promise<void>;
  /** Where the user has it by now, in seconds, on whichever device; undefined where there is no place to go on from. */
  getReachedPlace(playback: Playback): Promise<number | undefined>;
  /** Its player was left before anything was seen: the server needn't go on making the stream. */
  dropStream(playback: Playback): Promise<void>;
  getVersions(titleId: string, episodeId?: string): Promise<Version[]>;
  versionsPending(titleId: string, episodeId?: string): boolean;
  /** Answers whether a read was started. */
  prefetchVersions(titleId: string, episodeId?: string, options?: { direct?: boolean }): boolean;
  getSkipSegments(titleId: string, episodeId?: string): Promise<SkipSegment[]>;
  getPreviewFrames(itemId: string, mediaSourceId: string): Promise<PreviewFrames | null>;
  /** For a playback with a `subtitleService`. */
  getSubtitleTracks(media: MediaKey): Promise<StreamedSubtitles>;
  /** All of a track that was saved with a download; null when it can't be read. Absent where nothing is downloaded. */
  getOfflineSubtitleCues?(downloadId: string, trackId: string): Promise<readonly SubtitleStreamEvent[] | null>;
};
