/*
 * Brings music and jams into the app: their operations, what can be saved of them, the screens, a
 * warm task and the view. The library and the jam API are imported separately, each when one of
 * its operations is first needed. Two answers can't wait for that, `isLiked` and `getJam`, so they
 * look at variables that the loaders fill and have a fallback until then.
 */
import { lazily } from "../../lib/lazily";
import { loadedLater } from "../../lib/loadedLater";
import type { RouteOf } from "../../navigation/routes/Route";
import { canPlayAudio } from "../../platform/audio/canPlayAudio";
import type { JamOperations } from "../../source/contract/jam";
import type { MusicOperations, Track } from "../../source/contract/music";
import { wasOpened } from "../../source/openedBefore";
import { prefetchQuery } from "../../source/query/queriesOf";
import { type Feature, screen } from "./Feature";

/** The server's music, and the one player of all that is listened to. */
export const music = {
  flags: ["music", "jams"],
  data: (context, { services, pictures, savedMedia }) => {
    // Undefined until the loader of the jam operations has run. `getJam` reads it without starting
    // that load.
    let jams: JamOperations | undefined;
    // Undefined until `library` is through. It lets `isLiked` answer at once, where awaiting
    // `library()` would give a promise.
    let music: MusicOperations | undefined;
    // Shared by the music operations and by `saved`, so that both work with one library.
    const library = lazily(async () => {
      const { createMusicLibrary } = await import("../../features/music/library/createMusicLibrary");
      // A function and not a value, so the name is read from the session when it is needed. Read
      // here once, it would stay that of whoever was signed in when the library was made.
      const userName = () => services.sessionStore.getState().userName;
      // The saved files are awaited before `createMusicLibrary` is called, so the library has them
      // from its first operation on. If they can't be had, the load of the library fails with
      // them.
      const made = createMusicLibrary(context, {
        pictures,
        canPlayAudio,
        userName,
        socket: services.sessionSocket,
        savedMedia: await savedMedia.files(),
      });
      // From here on `isLiked` asks the library instead of the track it is given.
      music = made.operations;
      return made;
    });
    // `isLiked` and `getJam` are left out of the two lists by `Omit`, because the versions below
    // answer synchronously.
    return {
      operations: {
        ...loadedLater<Omit<MusicOperations, "isLiked">>(
          {
            getMusicHome: true,
            getAlbums: true,
            getAlbum: true,
            getArtist: true,
            getArtists: true,
            getPlaylist: true,
            getOwnPlaylists: true,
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
          async () => (await library()).operations,
        ),
        ...loadedLater<Omit<JamOperations, "getJam">>(
          {
            getJamAccess: true,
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
            // Kept before it is returned, so `getJam` can see the jam as soon as the first jam
            // operation has loaded the API.
            jams = (await import("../../features/music/jam/createJamApi")).createJamApi(context, services);
            return jams;
          },
        ),
        // Before the library is loaded the track's own `favorite` counts. Afterwards the library's
        // answer does, even when it is false: `??` passes on for null and undefined alone, so a
        // track that came with `favorite: true` and was unliked since shows as not liked.
        isLiked: (track: Track) => music?.isLiked(track) ?? track.favorite,
        // Without a loaded API no jam was started or joined through these operations, so null is
        // the answer and no code is fetched to find out.
        getJam: () => jams?.getJam() ?? null,
      },
      saved: {
        // Saving an album or a playlist loads the library if nothing else has done so yet.
        album: async (id) => (await library()).albumToSave(id),
        playlist: async (id) => (await library()).playlistToSave(id),
      },
    };
  },
  screens: {
    music: screen(
      async () => (await import("../../features/music/home/MusicScreen")).MusicScreen,
      ({ jam }: RouteOf<"music">) => ({ jamCode: jam }),
      ({ jam }) => [jam],
    ),
    album: screen(
      async () => (await import("../../features/music/collections/AlbumScreen")).AlbumScreen,
      ({ id }: RouteOf<"album">) => ({ id }),
      ({ id }) => [id],
    ),
    artist: screen(
      async () => (await import("../../features/music/collections/ArtistScreen")).ArtistScreen,
      ({ id }: RouteOf<"artist">) => ({ id }),
      ({ id }) => [id],
    ),
    playlist: screen(
      async () => (await import("../../features/music/collections/PlaylistScreen")).PlaylistScreen,
      ({ id }: RouteOf<"playlist">) => ({ id }),
      ({ id }) => [id],
    ),
    "now-playing": screen(
      async () => (await import("../../features/music/nowPlaying/NowPlayingScreen")).NowPlayingScreen,
      ({ tab }: RouteOf<"now-playing">) => ({ initialTab: tab }),
    ),
  },
  warmTasks: [
    async (source) => {
      // The flag is asked first, as it costs nothing. `wasOpened` has to be awaited and is skipped
      // on servers without music.
      if (!source.features.music || !(await wasOpened(source, "music"))) return;
      // Imported after the checks, so that people who don't use music aren't made to load its
      // queries.
      const { musicHomeQuery } = await import("../../features/music/musicQueries");
      await prefetchQuery(source, musicHomeQuery);
    },
  ],
  view: async () => (await import("./musicView")).musicView,
} satisfies Feature;
