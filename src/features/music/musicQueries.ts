/*
 * Describes each read of the music screens as a query: a key with its deps, the topics it belongs
 * to and the call on the source that loads it. Screens hand these to useQuery, as the lyrics panel
 * does.
 */
import { query } from "../../source/query/query";

const LISTS_FRESH_MS = 60_000;

export const musicHomeQuery = query({
  key: "music:home",
  topics: ["music", "music:hearts", "music:playlists"],
  // The home shows favorites and playlists too, hence its two narrower topics beside "music".
  load: (source) => source.getMusicHome(),
});

/** The whole of what the home begins with, once somebody comes near its end. */
export const allAlbumsQuery = (isWanted: boolean) =>
  query({
    key: "music:albums",
    deps: [isWanted],
    topics: ["music"],
    staleTime: LISTS_FRESH_MS,
    // Until the list is wanted this gives undefined without asking the source. The flag is among
    // the deps, which keeps that empty answer apart from the real list.
    load: async (source) => (isWanted ? source.getAlbums() : undefined),
  });

export const allArtistsQuery = (isWanted: boolean) =>
  query({
    key: "music:artists",
    deps: [isWanted],
    topics: ["music"],
    staleTime: LISTS_FRESH_MS,
    load: async (source) => (isWanted ? source.getArtists() : undefined),
  });

export const ownPlaylistsQuery = query({
  key: "music:own-playlists",
  topics: ["music", "music:playlists"],
  load: (source) => source.getOwnPlaylists(),
});

export const musicSearchQuery = (text: string) =>
  query({ key: "music:search", deps: [text], topics: ["music"], load: (source) => source.searchMusic(text) });

export const albumQuery = (id: string) =>
  query({ key: "music:album", deps: [id], topics: ["music"], load: (source) => source.getAlbum(id) });

export const artistQuery = (id: string) =>
  query({ key: "music:artist", deps: [id], topics: ["music"], load: (source) => source.getArtist(id) });

/**
 * The id "liked" follows the topic of hearts, while any other playlist has a topic of its own,
 * such as "music:playlist:7".
 */
export const playlistQuery = (id: string) =>
  query({
    key: "music:playlist",
    deps: [id],
    topics: ["music", id === "liked" ? "music:hearts" : `music:playlist:${id}`],
    load: (source) => source.getPlaylist(id),
  });

export const tracksQuery = (ids: readonly string[]) =>
  query({ key: "music:tracks", deps: [ids], topics: ["music"], load: (source) => source.getTracks(ids) });

export const lyricsQuery = (trackId = "") =>
  query({
    key: "music:lyrics",
    deps: [trackId],
    // Without a track the answer is null, not undefined, which the lyrics panel reads as "no
    // lyrics" rather than "still loading".
    load: async (source) => (trackId ? source.getLyrics(trackId) : null),
  });

export const jamAccessQuery = query({ key: "music:jam-access", load: (source) => source.getJamAccess() });
