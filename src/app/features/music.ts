import { canPlayAudio } from "../../platform/audio/canPlayAudio";
import type { MusicOperations } from "../../source/contract/music";
import type { Feature } from "./Feature";
import { loadedLater } from "./loadedLater";

/** The server's music, and the one player of all that is listened to. */
export const music = {
  flags: ["music"],
  data: (context, { services, pictures }) => ({
    operations: loadedLater<MusicOperations>(
      {
        getMusicHome: true,
        getAlbum: true,
        getArtist: true,
        getArtists: true,
        getPlaylist: true,
        getTracks: true,
        searchMusic: true,
        getInstantMix: true,
        getLyrics: true,
        getTrackUrl: true,
        setAlbumFavorite: true,
        setTrackFavorite: true,
        createPlaylist: true,
        addToPlaylist: true,
        removeFromPlaylist: true,
        reportAudio: true,
      },
      async () =>
        (await import("../../music/library/createMusicApi")).createMusicApi(context, {
          pictures,
          canPlayAudio,
          userName: () => services.sessionStore.getState().userName,
        }),
    ),
  }),
} satisfies Feature;
