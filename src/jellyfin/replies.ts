import type { JellyfinItem, JellyfinMediaSource, NamedId } from "./items";

// What the app reads of the server's other replies. The server leaves out what it has no value for.

export type JellyfinUser = {
  Id: string;
  Name?: string;
  PrimaryImageTag?: string;
  Policy?: {
    IsAdministrator?: boolean;
    EnableContentDownloading?: boolean;
    EnableLiveTvManagement?: boolean;
    SyncPlayAccess?: "CreateAndJoinGroups" | "JoinGroups" | "None";
  };
};

export type AuthenticationResult = { AccessToken: string; User: JellyfinUser };

export type QuickConnectRequest = { Secret: string; Code: string; Authenticated?: boolean };

/** A document of texts that the server keeps for a user and a client. */
export type DisplayPreferences = {
  Id?: string;
  Client?: string;
  CustomPrefs?: Record<string, string | null>;
  [typed: string]: unknown;
};

export type PlaybackInfo = { MediaSources?: JellyfinMediaSource[]; PlaySessionId?: string; ErrorCode?: string };

export type JellyfinLyrics = { Lyrics?: { Text?: string; Start?: number }[] };

export type JellyfinSession = {
  Id: string;
  UserId?: string;
  UserName?: string;
  Client?: string;
  DeviceId?: string;
  DeviceName?: string;
  DeviceType?: string;
  ApplicationVersion?: string;
  LastActivityDate?: string;
  SupportsRemoteControl?: boolean;
  SupportsMediaControl?: boolean;
  PlayableMediaTypes?: string[];
  NowPlayingItem?: JellyfinItem;
  PlayState?: { PositionTicks?: number; IsPaused?: boolean; VolumeLevel?: number; PlayMethod?: string };
  TranscodingInfo?: {
    Bitrate?: number;
    /** Absent for what has no end. */
    CompletionPercentage?: number;
    IsVideoDirect?: boolean;
    TranscodeReasons?: string[] | string;
  };
};

export type SyncPlayGroup = { GroupId: string; GroupName?: string };

export type LiveTvTimer = {
  Id: string;
  ProgramId?: string;
  Status?: string;
  StartDate?: string;
  ProgramInfo?: { StartDate?: string };
};
export type LiveTvTimers = { Items?: LiveTvTimer[] };

/** The parts of an item that its title page asks for apart. */
export type ItemExtras = {
  RemoteTrailers: { Url?: string; Name?: string }[];
  Taglines: string[];
  Studios: NamedId[];
};

export type SearchHint = {
  ItemId?: string;
  Id?: string;
  Name?: string;
  Type?: string;
  ProductionYear?: number;
  RunTimeTicks?: number;
  ParentIndexNumber?: number;
  IndexNumber?: number;
  PrimaryImageAspectRatio?: number;
  Series?: string;
  BackdropImageItemId?: string;
  BackdropImageTag?: string;
  PrimaryImageTag?: string;
  ThumbImageTag?: string;
};

export type SearchHints = { SearchHints?: SearchHint[]; TotalRecordCount?: number };
