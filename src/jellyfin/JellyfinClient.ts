import type {
  InstalledPlugin,
  ItemCounts,
  LiveTvSetup,
  PluginPackage,
  PluginRepository,
  ScheduledTask,
  ServerFolder,
  SystemInfo,
  VirtualFolder,
} from "./administration/replies";
import type { ItemPage, JellyfinItem, JellyfinUserData } from "./items";
import type { ItemsQuery } from "./library/ItemsQuery";
import type { MediaTarget, MediaTicket, SkipSegment } from "./media/MediaTarget";
import type {
  AddToPlaylist,
  ChannelsOptions,
  CreatePlaylist,
  ItemUserDataPatch,
  MusicArtistsOptions,
  PlaylistItemsOptions,
  ProgramsOptions,
  QuickConnectApproval,
  RemoveFromPlaylist,
  SessionCommand,
  SessionPlay,
  SessionPlaystate,
  SyncPlayRequest,
} from "./operations/payloads";
import type { PluginCalendar, PluginDiscoveryRows, PluginHome, PluginInsights, PluginTitle } from "./plugin/replies";
import type {
  AuthenticationResult,
  DisplayPreferences,
  ItemExtras,
  JellyfinLyrics,
  JellyfinSession,
  JellyfinUser,
  LiveTvTimers,
  PlaybackInfo,
  QuickConnectRequest,
  SyncPlayGroup,
} from "./replies";

/**
 * One server, one device identity and, once signed in, one access token. Every request of the app goes through it.
 * Requests fail with a `JellyfinRequestError`, a `JellyfinTimeoutError` or the platform's network error.
 */
export type JellyfinClient = ClientCore &
  LibraryReads &
  ItemSearch &
  MediaOperations &
  PluginRoutes &
  AccountOperations &
  NamedReads &
  NamedWrites &
  ServerAdministration;

export type JellyfinClientOptions = {
  serverUrl: string;
  appName: string;
  appVersion: string;
  deviceName: string;
  deviceId: string;
  /** Which media tickets the companion plugin issues; absent when it issues none. */
  plugin?: PluginTickets;
  onUnauthorized?: (notice: UnauthorizedNotice) => void;
  observabilityHook?: (observation: RequestObservation) => void;
};

export type PluginTickets = { media: boolean; frames: boolean; subtitles: boolean };

/** A reply that ends the session. `token` is the one that the request carried, not always the client's present one. */
export type UnauthorizedNotice = { path: string; status: number; token: string };

/** `status` is 0 when the request timed out. */
type RequestObservation = { path: string; status: number; durationMs: number; ok: boolean };

type TokenCheck = "valid" | "rejected" | "unknown";

export type ClientCore = {
  /** With the server's address free of slashes at its end. */
  readonly options: Readonly<JellyfinClientOptions>;
  readonly token: string | null;
  /** Requests started from now on carry this token. */
  setAccessToken(token: string | null): void;
  request: SendRequest;
  /** Whether the server still takes the token. Never fails, and never ends the session. */
  checkToken(): Promise<TokenCheck>;
  /** Signs in by name. The caller sets the token that comes back. */
  authenticate(userName: string, password: string): Promise<AuthenticationResult>;
};

/** `path` begins with "/" and carries its query. A reply without content (204) gives undefined. */
export type SendRequest = <Reply = unknown>(
  path: string,
  init?: RequestInit,
  timeoutMs?: number,
  responseType?: "json" | "text",
) => Promise<Reply>;

export type LibraryReads = {
  getItem(itemId: string, userId: string, options?: GetItemOptions): Promise<JellyfinItem>;
  getCurrentUser(): Promise<JellyfinUser>;
  getUsers(timeoutMs?: number): Promise<JellyfinUser[]>;
  getViews(userId: string, timeoutMs?: number): Promise<ItemPage>;
  getVirtualFolders(timeoutMs?: number): Promise<VirtualFolder[]>;
  getResumeItems(userId: string, limit?: number, timeoutMs?: number): Promise<ItemPage>;
  getNextUp(userId: string, options?: NextUpOptions, timeoutMs?: number): Promise<JellyfinItem[]>;
  /** Empty also when the server can't say. */
  getSimilarItems(userId: string, itemId: string, limit?: number, timeoutMs?: number): Promise<JellyfinItem[]>;
  getItems(query: ItemsQuery, timeoutMs?: number): Promise<ItemPage>;
  getFavoriteItems(userId: string, query?: Omit<ItemsQuery, "userId">, timeoutMs?: number): Promise<ItemPage>;
};

export type GetItemOptions = { withSources?: boolean; headers?: Record<string, string>; timeoutMs?: number };

export type NextUpOptions = { limit?: number; seriesId?: string; startItemId?: string };

export type ItemSearch = {
  /** Both of the server's search routes, joined without duplicates. Fails only where both do. */
  search(query: ItemSearchQuery): Promise<ItemPage>;
  searchWithHints(query: ItemSearchQuery): Promise<ItemPage>;
  searchSingleType(query: ItemSearchQuery): Promise<ItemPage>;
  /** Those seen in films and shows, or behind them. */
  searchPeople(query: ItemSearchQuery): Promise<ItemPage>;
  /** The best rated items of these genres: servers compare a text with names alone. */
  searchGenres(genres: readonly string[], query: ItemSearchQuery): Promise<ItemPage>;
  /** The companion plugin's search. */
  searchPlugin(query: ItemSearchQuery): Promise<ItemPage>;
};

/** `includeItemTypes` is a text such as "Movie,Series"; without it every type counts. */
export type ItemSearchQuery = {
  searchTerm: string;
  userId: string;
  includeItemTypes?: string;
  limit?: number;
  /** Ends the search, whose answer nobody waits for any more. */
  signal?: AbortSignal;
};

export type MediaOperations = {
  /** A short-lived address of a media file, from the companion plugin where it issues them. */
  createMediaTicket(target: MediaTarget): Promise<MediaTicket>;
  /** The address of the server's session websocket. */
  createSocketTicket(): Promise<MediaTicket>;
  getPlaybackInfo(itemId: string, userId: string, options?: PlaybackInfoOptions): Promise<PlaybackInfo>;
  reportPlaybackStart(report: PlaybackReport): Promise<void>;
  reportPlaybackProgress(report: PlaybackReport): Promise<void>;
  reportPlaybackStop(report: PlaybackReport): Promise<void>;
  /** Ends what the server converts for this device, and has it delete what it made. */
  endConversion(playSessionId: string): Promise<void>;
  /** Empty also when the server can't say. */
  getMediaSegments(itemId: string): Promise<SkipSegment[]>;
  getPluginSkipSegments(itemId: string): Promise<SkipSegment[]>;
};

type PlaybackInfoOptions = {
  isPlayback?: boolean;
  mediaSourceId?: string;
  startTimeTicks?: number;
  /** As a device that plays everything: what it may not have as it is exceeds a limit of the server's. */
  playsAll?: boolean;
};

export type PlaybackReport = {
  UserId?: string;
  ItemId: string;
  MediaSourceId?: string;
  PositionTicks: number;
  IsPaused?: boolean;
  IsMuted?: boolean;
  VolumeLevel?: number;
  PlayMethod?: "Transcode" | "DirectPlay";
  RepeatMode?: string;
  CanSeek?: boolean;
  AudioStreamIndex?: number;
  PlaySessionId?: string;
  /** From such a stop the server takes no place. */
  Failed?: boolean;
};

export type PluginRoutes = {
  getPluginDiscoveryRows(request: Record<string, unknown>): Promise<PluginDiscoveryRows>;
  getPluginHome(): Promise<PluginHome>;
  getPluginCalendar(from: string): Promise<PluginCalendar>;
  getPluginLibrary(query: PluginLibraryQuery): Promise<ItemPage>;
  getPluginTitle(titleId: string): Promise<PluginTitle>;
  getPluginSimilar(titleId: string, limit?: number): Promise<JellyfinItem[]>;
  getPluginInsights(itemId: string): Promise<PluginInsights>;
  /** Any other route of the plugin: a GET, or with a body a POST. Build the path with `serverPath`. */
  pluginCall<Reply = unknown>(path: string, body?: unknown, timeoutMs?: number): Promise<Reply>;
  /** The bare reply, whatever its status, with the caller's own signal and no time-out. */
  pluginFetch(path: string, init?: RequestInit): Promise<Response>;
};

type PluginLibraryQuery = {
  type: string;
  sort: string;
  start: number;
  limit: number;
  genres?: string[];
  anime?: string;
};

export type AccountOperations = {
  getDisplayPreferences(document: PreferencesDocument): Promise<DisplayPreferences>;
  /** Replaces the whole document. */
  updateDisplayPreferences(document: PreferencesDocument & { preferences: DisplayPreferences }): Promise<void>;
  quickConnectInitiate(): Promise<QuickConnectRequest>;
  /** Fails with an `ExpiredQuickConnectError` once the server has forgotten the code. */
  quickConnectState(secret: string): Promise<{ Authenticated?: boolean }>;
  quickConnectAuthenticate(secret: string): Promise<AuthenticationResult>;
};

export type PreferencesDocument = { id?: string; userId: string; client: string };

export type NamedReads = {
  directRead<Reply = unknown>(name: string, payload?: Record<string, unknown>): Promise<Reply>;
  getMusicArtists(userId: string, options?: MusicArtistsOptions): Promise<ItemPage>;
  getInstantMix(userId: string, itemId: string, limit?: number): Promise<ItemPage>;
  /** Takes the id of one version of a film, too. */
  getItemUserData(userId: string, itemId: string): Promise<JellyfinUserData>;
  /** Null for a track without lyrics. */
  getLyrics(itemId: string): Promise<JellyfinLyrics | null>;
  getPlaylistItems(userId: string, playlistId: string, options?: PlaylistItemsOptions): Promise<ItemPage>;
  getLiveTvChannels(userId: string, options?: ChannelsOptions): Promise<ItemPage>;
  getLiveTvPrograms(userId: string, options?: ProgramsOptions): Promise<ItemPage>;
  getLiveTvTimers(options?: { channelId?: string }): Promise<LiveTvTimers>;
  getSessions(userId: string): Promise<JellyfinSession[]>;
  getSyncPlayGroups(): Promise<SyncPlayGroup[]>;
  getItemRemoteTrailers(userId: string, itemId: string): Promise<ItemExtras>;
  getQuickConnectEnabled(): Promise<boolean>;
};

export type NamedWrites = {
  directWrite<Reply = unknown>(name: string, payload?: Record<string, unknown>): Promise<Reply>;
  setFavorite(userId: string, itemId: string, favorite: boolean): Promise<void>;
  setPlayed(userId: string, itemId: string, played: boolean): Promise<void>;
  updateItemUserData(userId: string, itemId: string, data: ItemUserDataPatch): Promise<void>;
  createPlaylist(playlist: CreatePlaylist): Promise<{ Id: string }>;
  addToPlaylist(entries: AddToPlaylist): Promise<void>;
  removeFromPlaylist(entries: RemoveFromPlaylist): Promise<void>;
  createLiveTvTimer(timer: { programId: string }): Promise<void>;
  cancelLiveTvTimer(timer: { timerId: string }): Promise<void>;
  sessionPlay(play: SessionPlay): Promise<void>;
  sessionPlaystate(playstate: SessionPlaystate): Promise<void>;
  sessionCommand(command: SessionCommand): Promise<void>;
  reportCapabilities(capabilities: Record<string, unknown>): Promise<void>;
  logout(): Promise<void>;
  deleteDevice(deviceId: string): Promise<void>;
  pingPlayback(playback: { playSessionId: string }): Promise<void>;
  syncPlay(request: SyncPlayRequest): Promise<void>;
  quickConnectAuthorize(approval: QuickConnectApproval): Promise<boolean>;
};

export type ServerAdministration = {
  getPlugins(): Promise<InstalledPlugin[]>;
  getPackages(): Promise<PluginPackage[]>;
  getRepositories(): Promise<PluginRepository[]>;
  /** Replaces the whole list. */
  setRepositories(repositories: PluginRepository[]): Promise<void>;
  installPackage(plugin: PackageInstallation): Promise<void>;
  getSystemInfo(timeoutMs?: number): Promise<SystemInfo>;
  restartServer(): Promise<void>;
  getFolders(path: string): Promise<ServerFolder[]>;
  getDrives(): Promise<ServerFolder[]>;
  getLiveTvSetup(): Promise<LiveTvSetup>;
  getItemCounts(): Promise<ItemCounts>;
  createLibrary(library: NewLibrary): Promise<void>;
  scanLibraries(): Promise<void>;
  getTasks(): Promise<ScheduledTask[]>;
  /** Of all users, active within the last 16 minutes. */
  getAllSessions(): Promise<JellyfinSession[]>;
};

type PackageInstallation = { name: string; guid: string; version: string; repositoryUrl: string };

type NewLibrary = { name: string; collectionType: string; path: string };
