// What the named operations take. They check it again, since much of it comes from routes, files and other devices.

// The words that the server takes. It compares them letter by letter.

export const MEDIA_TYPES = ["Unknown", "Video", "Audio", "Photo", "Book"] as const;

/**
 * Not interchangeable with the general commands below: "Play" is valid there but refused as a play
 * command.
 */
export const PLAY_COMMANDS = ["PlayNow", "PlayNext", "PlayLast", "PlayInstantMix", "PlayShuffle"] as const;

export const PLAYSTATE_COMMANDS = [
  "Pause",
  "Unpause",
  "PlayPause",
  "Stop",
  "Seek",
  "NextTrack",
  "PreviousTrack",
  "Rewind",
  "FastForward",
] as const;

export const GENERAL_COMMANDS = [
  "MoveUp",
  "MoveDown",
  "MoveLeft",
  "MoveRight",
  "PageUp",
  "PageDown",
  "PreviousLetter",
  "NextLetter",
  "ToggleOsd",
  "ToggleContextMenu",
  "Select",
  "Back",
  "TakeScreenshot",
  "SendKey",
  "SendString",
  "GoHome",
  "GoToSettings",
  "VolumeUp",
  "VolumeDown",
  "Mute",
  "Unmute",
  "ToggleMute",
  "SetVolume",
  "SetAudioStreamIndex",
  "SetSubtitleStreamIndex",
  "ToggleFullscreen",
  "DisplayContent",
  "GoToSearch",
  "DisplayMessage",
  "SetRepeatMode",
  "ChannelUp",
  "ChannelDown",
  "Guide",
  "ToggleStats",
  "PlayMediaSource",
  "PlayTrailers",
  "SetShuffleQueue",
  "PlayState",
  "PlayNext",
  "ToggleOsdMenu",
  "Play",
  "SetMaxStreamingBitrate",
  "SetPlaybackOrder",
] as const;

/**
 * The chosen word becomes the last part of the address, as in `/SyncPlay/Leave`, so this list also
 * limits which addresses can be reached.
 */
export const SYNC_PLAY_ACTIONS = [
  "New",
  "Join",
  "Leave",
  "SetNewQueue",
  "Queue",
  "RemoveFromPlaylist",
  "MovePlaylistItem",
  "SetPlaylistItem",
  "NextItem",
  "PreviousItem",
  "Pause",
  "Unpause",
  "Stop",
  "Seek",
  "Buffering",
  "Ready",
  "SetRepeatMode",
  "SetShuffleMode",
  "SetIgnoreWait",
  "Ping",
] as const;

/**
 * These types are drawn from the lists, so a word added to a list is accepted by the type as well.
 */
type PlaystateCommand = (typeof PLAYSTATE_COMMANDS)[number];
type GeneralCommand = (typeof GENERAL_COMMANDS)[number];
export type SyncPlayAction = (typeof SYNC_PLAY_ACTIONS)[number];

/**
 * False and missing have the same effect, since only true is sent.
 */
type GenreFlags = { isMovie?: boolean; isSeries?: boolean; isSports?: boolean; isNews?: boolean; isKids?: boolean };

export type MusicArtistsOptions = {
  /**
   * Held between 1 and 500; 100 when missing.
   */
  limit?: number;
  startIndex?: number;
  /**
   * Names joined by commas without spaces; anything else is refused.
   */
  fields?: string;
  sortBy?: string;
  /**
   * Any other text sorts ascending instead of being refused.
   */
  sortOrder?: "Ascending" | "Descending";
  parentId?: string;
  searchTerm?: string;
};

/**
 * A missing `limit` is left out of this request instead of getting a default; a given one is held
 * between 1 and 1000.
 */
export type PlaylistItemsOptions = { limit?: number; startIndex?: number; fields?: string };

export type ChannelsOptions = GenreFlags & {
  limit?: number;
  startIndex?: number;
  /**
   * On unless it is exactly false.
   */
  addCurrentProgram?: boolean;
  /** Primary images only, and no further fields. */
  lean?: boolean;
  isFavorite?: boolean;
};

export type ProgramsOptions = GenreFlags & {
  /**
   * A list or a comma-separated text. Blank entries are dropped, more than 500 ids are refused,
   * and more than 60 move the request into a body.
   */
  channelIds?: string[] | string;
  limit?: number;
  /**
   * Dates are texts or milliseconds since the epoch. 0 is a real date, while an empty text counts
   * as missing.
   */
  minStartDate?: string | number;
  maxStartDate?: string | number;
  minEndDate?: string | number;
  maxEndDate?: string | number;
  isAiring?: boolean;
  channelInfoOnly?: boolean;
  /** Beside the channel's. */
  genres?: boolean;
};

/**
 * Negative ticks become 0 and a `Played` that is no boolean is dropped, but an unreadable date
 * refuses the whole write.
 */
export type ItemUserDataPatch = { PlaybackPositionTicks?: number; Played?: boolean; LastPlayedDate?: string | number };

export type CreatePlaylist = { userId: string; name: string; ids?: string[]; mediaType?: (typeof MEDIA_TYPES)[number] };

export type AddToPlaylist = { userId: string; playlistId: string; ids: string[] };

export type RemoveFromPlaylist = { playlistId: string; entryIds: string[]; userId?: string };

export type SessionPlay = {
  sessionId: string;
  itemIds: string[];
  playCommand?: (typeof PLAY_COMMANDS)[number];
  /**
   * Fractions are rounded down.
   */
  startPositionTicks?: number;
  mediaSourceId?: string;
  audioStreamIndex?: number;
  /**
   * -1 stands for none and is left out; 0 is a stream.
   */
  subtitleStreamIndex?: number;
  startIndex?: number;
};

export type SessionPlaystate = { sessionId: string; command: PlaystateCommand; seekPositionTicks?: number };

/**
 * Numbers and booleans among the arguments are sent as text, and lists are dropped.
 */
export type SessionCommand = { sessionId: string; name: GeneralCommand; arguments?: Record<string, unknown> };

export type SyncPlayRequest = { action: SyncPlayAction; body?: Record<string, unknown> };

export type QuickConnectApproval = { code: string; userId?: string };
