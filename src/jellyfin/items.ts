/** What the app reads of a server's item. The server leaves out what it has no value for. */
export type JellyfinItem = {
  Id: string;
  Type?: string;
  Name?: string;
  ProductionYear?: number;
  PremiereDate?: string;
  DateCreated?: string;
  ProviderIds?: Record<string, string | undefined>;
  Genres?: string[];
  Tags?: string[];
  Taglines?: string[];
  Studios?: NamedId[];
  ProductionLocations?: string[];
  OriginalLanguage?: string;
  OfficialRating?: string;
  CommunityRating?: number;
  RunTimeTicks?: number;
  Overview?: string;
  Path?: string;
  CollectionType?: string;
  MediaType?: string;
  ImageTags?: Record<string, string | undefined>;
  BackdropImageTags?: string[];
  ParentBackdropItemId?: string;
  ParentBackdropImageTags?: string[];
  SeriesPrimaryImageTag?: string;
  ParentId?: string;
  SeriesId?: string;
  SeriesName?: string;
  SeasonId?: string;
  SeasonName?: string;
  ParentIndexNumber?: number;
  IndexNumber?: number;
  /** Of a file with several episodes: the last one's. */
  IndexNumberEnd?: number;
  /** Of a special: where it belongs among the seasons. */
  AirsBeforeSeasonNumber?: number;
  AirsAfterSeasonNumber?: number;
  ChildCount?: number;
  PrimaryImageAspectRatio?: number;
  PresentationUniqueKey?: string;
  PrimaryVersionId?: string;
  LocationType?: string;
  /** In how many files a film lies. */
  PartCount?: number;
  /** "None" for an account that may only look. */
  PlayAccess?: string;
  /** By the rights of the account. Lists don't tell. */
  CanDownload?: boolean;
  People?: JellyfinPerson[];
  UserData?: JellyfinUserData;
  RemoteTrailers?: { Url?: string; Name?: string }[];
  MediaSources?: JellyfinMediaSource[];
  Trickplay?: Record<string, Record<string, JellyfinTrickplay>>;
  // Music
  Album?: string;
  AlbumId?: string;
  AlbumArtist?: string;
  AlbumArtists?: NamedId[];
  AlbumPrimaryImageTag?: string;
  Artists?: string[];
  ArtistItems?: NamedId[];
  PlaylistItemId?: string;
  // Live TV
  Number?: string;
  ChannelId?: string;
  ChannelName?: string;
  ChannelNumber?: string;
  EpisodeTitle?: string;
  StartDate?: string;
  EndDate?: string;
  IsMovie?: boolean;
  IsSeries?: boolean;
  IsSports?: boolean;
  IsNews?: boolean;
  IsKids?: boolean;
  IsLive?: boolean;
  IsPremiere?: boolean;
};

export type NamedId = { Id?: string; Name?: string };

export type JellyfinPerson = {
  Id?: string;
  Name?: string;
  Type?: string;
  Role?: string;
  PrimaryImageTag?: string;
};

export type JellyfinUserData = {
  Played?: boolean;
  IsPlayed?: boolean;
  IsFavorite?: boolean;
  PlaybackPositionTicks?: number;
  PlayedPercentage?: number;
  /** Of a series or a season. */
  UnplayedItemCount?: number;
  LastPlayedDate?: string;
};

export type JellyfinMediaSource = {
  Id: string;
  /** "Placeholder" while it is still being recorded. */
  Type?: string;
  Name?: string;
  Path?: string;
  Container?: string;
  Bitrate?: number;
  Size?: number;
  RunTimeTicks?: number;
  ETag?: string;
  MediaStreams?: JellyfinMediaStream[];
  TranscodingUrl?: string;
  TranscodingSubProtocol?: string;
  /** By the rights of the account. */
  SupportsTranscoding?: boolean;
  SupportsDirectStream?: boolean;
  /** The server has to open it before it can be played. */
  RequiresOpening?: boolean;
  LiveStreamId?: string;
  /** Of a channel that isn't open yet. */
  OpenToken?: string;
  /** The item to ask for when this version plays; set by the app on versions that come from another item. */
  VelmoriaPlaybackItemId?: string;
  /** Of several versions the one that the user played last; set by the app. */
  VelmoriaPlayedLast?: true;
};

export type JellyfinMediaStream = {
  Type?: string;
  Index?: number;
  Codec?: string;
  Profile?: string;
  Level?: number;
  Language?: string;
  /** As the file names the track. */
  Title?: string;
  /** With all that the server knows of it, in the server's own language. */
  DisplayTitle?: string;
  IsDefault?: boolean;
  IsForced?: boolean;
  IsHearingImpaired?: boolean;
  Channels?: number;
  BitRate?: number;
  Width?: number;
  Height?: number;
  BitDepth?: number;
  IsInterlaced?: boolean;
  PixelFormat?: string;
  VideoRange?: string;
  VideoRangeType?: string;
};

export type JellyfinTrickplay = {
  Width: number;
  Height: number;
  TileWidth: number;
  TileHeight: number;
  ThumbnailCount: number;
  Interval: number;
};

/** A page of items; the total counts all of them, not just the page. */
export type ItemPage = { Items: JellyfinItem[]; TotalRecordCount?: number };
