/*
 * Describes the music feature: operations for the music library and for jams, the screens, and the
 * view that holds the player's parts. Both groups of operations load their code at the first call.
 * getJam is the exception: it answers at once, from a variable that the loader of the jam code
 * fills. Each screen has its own import and takes its props from the route.
 */
import type { RouteOf } from "../../navigation/routes/Route";
import { canPlayAudio } from "../../platform/audio/canPlayAudio";
import type { JamOperations } from "../../source/contract/jam";
import type { MusicOperations } from "../../source/contract/music";
import { type Feature, screen } from "./Feature";
import { loadedLater } from "./loadedLater";

/** The server's music, and the one player of all that is listened to. */
export const music = {
  flags: ["music", "jams"],
  data: (context, { services, pictures }) => {
    // Undefined until the jam code has loaded. It belongs to one call of data, so another call
    // begins without a jam API.
    let jams: JamOperations | undefined;
    return {
      operations: {
        ...loadedLater<MusicOperations>(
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
              // Read from the session whenever it is asked for, so it isn't fixed to whoever was
              // signed in when the music code loaded.
              userName: () => services.sessionStore.getState().userName,
            }),
        ),
        ...loadedLater<Omit<JamOperations, "getJam">>(
          {
            startJam: true,
            joinJam: true,
            leaveJam: true,
            jamAdd: true,
            jamRemove: true,
            jamPlayback: true,
            jamSettings: true,
            jamReport: true,
          },
          async () => {
            // The object is kept as well as returned, so that getJam asks the very API that
            // startJam and joinJam act on. With two of them, getJam wouldn't know of a jam that
            // was joined through the other.
            jams = (await import("../../music/jam/createJamApi")).createJamApi(context, services);
            return jams;
          },
        ),
        // Stays out of the table above because loadedLater would make it answer with a promise.
        // For example, getJam() gives null at first and loads nothing; startJam() loads the code
        // and sets jams; from then on getJam() gives what the loaded API says, with null in place
        // of undefined.
        getJam: () => jams?.getJam() ?? null,
      },
    };
  },
  screens: {
    music: screen(
      async () => (await import("../../music/home/MusicScreen")).MusicScreen,
      ({ jam }: RouteOf<"music">) => ({ jamCode: jam }),
      ({ jam }) => [jam],
    ),
    album: screen(
      async () => (await import("../../music/collections/AlbumScreen")).AlbumScreen,
      ({ id }: RouteOf<"album">) => ({ id }),
      ({ id }) => [id],
    ),
    artist: screen(
      async () => (await import("../../music/collections/ArtistScreen")).ArtistScreen,
      ({ id }: RouteOf<"artist">) => ({ id }),
      ({ id }) => [id],
    ),
    playlist: screen(
      async () => (await import("../../music/collections/PlaylistScreen")).PlaylistScreen,
      ({ id }: RouteOf<"playlist">) => ({ id }),
      ({ id }) => [id],
    ),
    "now-playing": screen(
      async () => (await import("../../music/nowPlaying/NowPlayingScreen")).NowPlayingScreen,
      ({ tab }: RouteOf<"now-playing">) => ({ initialTab: tab }),
    ),
  },
  view: async () => (await import("./musicView")).musicView,
} satisfies Feature;
