import { query } from "../../source/query/query";

export const musicHomeQuery = query({
  key: "music:home",
  topics: ["music"],
  load: (source) => source.getMusicHome(),
});

export const musicSearchQuery = (text: string) =>
  query({ key: "music:search", deps: [text], topics: ["music"], load: (source) => source.searchMusic(text) });

export const albumQuery = (id: string) =>
  query({ key: "music:album", deps: [id], topics: ["music"], load: (source) => source.getAlbum(id) });

export const artistQuery = (id: string) =>
  query({ key: "music:artist", deps: [id], topics: ["music"], load: (source) => source.getArtist(id) });

export const playlistQuery = (id: string) =>
  query({ key: "music:playlist", deps: [id], topics: ["music"], load: (source) => source.getPlaylist(id) });

export const tracksQuery = (ids: readonly string[]) =>
  query({ key: "music:tracks", deps: [ids], topics: ["music"], load: (source) => source.getTracks(ids) });

export const lyricsQuery = (trackId = "") =>
  query({
    key: "music:lyrics",
    deps: [trackId],
    load: async (source) => (trackId ? source.getLyrics(trackId) : null),
  });

export const jamAccessQuery = query({ key: "music:jam-access", load: (source) => source.getJamAccess() });
