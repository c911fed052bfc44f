/** One song. Texts that the server doesn't know are empty, numbers are 0. */
export type Track = {
  id: string;
  albumId: string;
  albumName: string;
  artistId: string;
  /** Its place on the disc. */
  number: number;
  name: string;
  artist: string;
  durationSec: number;
  cover: string;
  favorite: boolean;
};

export type Album = {
  id: string;
  name: string;
  artist: string;
  artistId: string;
  year: number;
  genre: string;
  cover: string;
  /** Empty in lists; `getAlbum` answers them. */
  tracks: Track[];
  favorite: boolean;
};

export type Artist = {
  id: string;
  name: string;
  image: string;
  genres: string[];
  /** Empty but in an `ArtistPage`. */
  albumIds: string[];
};

export type Playlist = {
  /** "liked" for the songs that the user hearted. */
  id: string;
  name: string;
  description: string;
  /** In the playlist's order, where a song may stand more than once. Empty in lists. */
  trackIds: string[];
  /** Lists tell it in the place of `trackIds`. */
  songCount?: number;
  /** At most four. */
  covers: string[];
  /** Empty for playlists of the server. */
  owner: string;
  kind: "user" | "liked";
  /** Whether this user may change it: other people's playlists are listed, too. Lists don't tell. */
  canEdit?: boolean;
};

/** What a radio grows from. */
export type RadioSeed = { type: "artist" | "album" | "track"; id: string };

export type RadioMix = { id: string; name: string; seed: RadioSeed; covers: string[] };

export type MusicAlbums = { albums: Album[]; soundtracks: Album[] };

export type MusicHome = MusicAlbums & {
  recent: Album[];
  /** Liked Songs come first. */
  playlists: Playlist[];
  artists: Artist[];
  mixes: RadioMix[];
  /** Some of it couldn't be read: what is empty here may not be. */
  hasGaps?: boolean;
};

export type ArtistPage = { artist: Artist; albums: Album[]; topTracks: Track[] };

export type MusicSearchResults = {
  /** As the caller gave it. */
  query: string;
  tracks: Track[];
  albums: Album[];
  artists: Artist[];
  playlists: Playlist[];
};

export type Lyrics = {
  /** Whether the lines know when they are sung. */
  synced: boolean;
  source: string;
  lines: { text: string /** In seconds. */; start?: number }[];
};

export type AudioReport = {
  positionSec: number;
  paused: boolean;
  /** Its place is kept apart: the server would drop one in a recording's first and last minutes. */
  keepsPlace?: boolean;
  /** From 0 to 1. */
  volume?: number;
  muted?: boolean;
};

/** How a song is to be sent. */
export type SoundWish = {
  /** Where it begins, if the server has to convert it. */
  fromSec?: number;
  /** The song's own file couldn't be played. */
  converted?: boolean;
  /** A place in it has to be the one that was asked for, as in a book. */
  exact?: boolean;
};

export type MusicOperations = {
  /** Of albums and artists, only the first ones. */
  getMusicHome(): Promise<MusicHome>;
  getAlbums(): Promise<MusicAlbums>;
  getAlbum(albumId: string): Promise<Album>;
  getArtist(artistId: string): Promise<ArtistPage>;
  getArtists(): Promise<Artist[]>;
  getPlaylist(playlistId: string): Promise<Playlist>;
  /** Those that this user may add songs to, without Liked Songs. */
  getOwnPlaylists(): Promise<Playlist[]>;
  /** In the given order, without those that the server doesn't have. */
  getTracks(trackIds: readonly string[]): Promise<Track[]>;
  searchMusic(query: string): Promise<MusicSearchResults>;
  getInstantMix(seed: RadioSeed): Promise<Track[]>;
  /** Null for a song without lyrics. */
  getLyrics(trackId: string): Promise<Lyrics | null>;
  /** The address that plays the song. */
  getTrackUrl(trackId: string, wish?: SoundWish): Promise<string>;
  /** What the user chose last: the record may be older. */
  isLiked(track: Track): boolean;
  setAlbumFavorite(albumId: string, favorite: boolean): Promise<void>;
  setTrackFavorite(trackId: string, favorite: boolean): Promise<void>;
  createPlaylist(name: string, trackIds?: readonly string[]): Promise<Playlist>;
  addToPlaylist(playlistId: string, trackIds: readonly string[]): Promise<void>;
  /**
   * `place` is where the song stands in `trackIds`, the list that it was chosen from: that may be older than the last one
   * read. Of a song that is there more than once, the others stay.
   */
  removeFromPlaylist(playlistId: string, trackId: string, place?: number, trackIds?: readonly string[]): Promise<void>;
  /** Tells the server what is listened to. Never fails. */
  reportAudio(trackId: string, kind: "start" | "progress" | "stop", state: AudioReport): Promise<void>;
};

declare module "./Source" {
  interface Source extends MusicOperations {}
}
