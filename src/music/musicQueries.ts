/*
 * Describes how the music pages read their data. Albums and playlists put the id in deps, because
 * their key text is the same for every id.
 */
import { query } from "../source/query/query";

export const musicHomeQuery = query({
  key: "music:home",
  deps: [],
  topics: ["music"],
  load: (source) => source.getMusicHome(),
});

export const albumQuery = (id: string) =>
  query({ key: "music:album", deps: [id], topics: ["music"], load: (source) => source.getAlbum(id) });

export const playlistQuery = (id: string) =>
  query({
    key: "music:playlist",
    deps: [id],
    topics: ["music"],
    load: async (source) => {
      // The track ids are known only once the playlist is here, so the reads run in turn, and a
      // failure of either fails the whole load.
      const playlist = await source.getPlaylist(id);
      return { playlist, tracks: await source.getTracks(playlist.trackIds) };
    },
  });
