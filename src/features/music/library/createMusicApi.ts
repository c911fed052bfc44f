import type { Pictures } from "../../../catalog/mapping/pictures";
import type { JellyfinItem } from "../../../jellyfin/items";
import type { ItemsQuery } from "../../../jellyfin/library/ItemsQuery";
import { unique } from "../../../lib/lists";
import { secondsToTicks } from "../../../lib/ticks";
import type { Album, MusicOperations } from "../../../source/contract/music";
import type { SourceContext } from "../../../source/SourceContext";
import { audioContainers } from "./audioContainers";
import { createPlaylists } from "./createPlaylists";
import { createTrackReads } from "./createTrackReads";
import { MUSIC_FIELDS } from "./musicFields";
import { arrangeMusicHome } from "./musicHome";
import { toAlbum, toArtist, toLyrics, toPlaylist } from "./musicRecords";
import { trackStream } from "./trackStream";

const RECENT_ALBUMS = 12;
/** Among so many songs, enough albums are found. */
const RECENT_SONGS = 200;
const TOP_TRACKS = 10;
const ALBUMS_WITH_TOP_TRACKS = 3;
const RADIO_LENGTH = 60;
const FOUND_TRACKS = 20;

type MusicParts = {
  pictures: () => Pictures;
  userName: () => string | null;
  canPlayAudio: () => (type: string) => boolean;
};

/** All that the app reads from the server about music, and changes there. */
export const createMusicApi = (
  context: SourceContext,
  { pictures, userName, canPlayAudio }: MusicParts,
): MusicOperations => {
  const tracks = createTrackReads(context, pictures);

  const list = async (query: Omit<ItemsQuery, "userId">): Promise<JellyfinItem[]> => {
    const { userId } = context.session();
    return (await context.client().getItems({ userId, fields: MUSIC_FIELDS, ...query })).Items;
  };
  const toAlbums = (items: readonly JellyfinItem[]): Album[] => {
    const addresses = pictures();
    return items.map((item) => toAlbum(item, addresses));
  };
  const toArtists = (items: readonly JellyfinItem[]) => {
    const addresses = pictures();
    return items.map((item) => toArtist(item, addresses));
  };
  const toPlaylists = (items: readonly JellyfinItem[]) => {
    const addresses = pictures();
    return items.filter(({ MediaType }) => MediaType !== "Video").map((item) => toPlaylist(item, addresses));
  };

  const setFavorite = async (itemId: string, favorite: boolean) => {
    await context.client().setFavorite(context.session().userId, itemId, favorite);
  };
  const setTrackFavorite = async (trackId: string, favorite: boolean) => {
    await setFavorite(trackId, favorite);
    tracks.noteFavorite(trackId, favorite);
    context.emit("music");
  };
  const playlists = createPlaylists(context, { pictures, tracks, userName, setTrackFavorite });

  /** The server counts an album as played only once every song was, so the songs are asked for theirs. */
  const recentAlbums = async (): Promise<Album[]> => {
    const played = await list({
      includeItemTypes: "Audio",
      filters: "IsPlayed",
      limit: RECENT_SONGS,
      sortBy: "DatePlayed",
      sortOrder: "Descending",
    });
    const ids = unique(played.flatMap(({ AlbumId }) => AlbumId ?? [])).slice(0, RECENT_ALBUMS);
    return ids.length ? toAlbums(await list({ ids: ids.join(","), limit: ids.length })) : [];
  };

  const newestAlbums = async () =>
    toAlbums(await list({ includeItemTypes: "MusicAlbum", limit: 60, sortBy: "DateCreated", sortOrder: "Descending" }));

  const artists = async (limit: number) => {
    const { userId } = context.session();
    return toArtists((await context.client().getMusicArtists(userId, { limit, sortBy: "SortName" })).Items);
  };

  const serverPlaylists = async () =>
    toPlaylists(
      await list({
        includeItemTypes: "Playlist",
        limit: 60,
        sortBy: "SortName",
        fields: `${MUSIC_FIELDS},Overview,CanDelete`,
      }),
    );

  /** A radio goes by genres: an artist without any would give the whole library at random. */
  const seedWithGenres = async (artistId: string, userId: string) => {
    const artist = await context.client().getItem(artistId, userId);
    if (artist.Genres?.length) return artistId;
    const [album] = await list({ albumArtistIds: artistId, includeItemTypes: "MusicAlbum", limit: 1 });
    return album?.Id ?? artistId;
  };

  return {
    ...playlists.operations,
    getTracks: tracks.getTracks,
    setTrackFavorite,

    async getMusicHome() {
      context.session();
      const reads = [
        recentAlbums(),
        newestAlbums(),
        artists(30),
        serverPlaylists(),
        playlists.getLikedSongs(),
      ] as const;
      const [played, newest, known, listed, liked] = await Promise.allSettled(reads);
      // Whoever keeps music on the device shows that when nothing can be read at all.
      if (newest.status === "rejected" && played.status === "rejected" && known.status === "rejected") {
        throw newest.reason;
      }
      return arrangeMusicHome({
        played: answerOf(played) ?? [],
        newest: answerOf(newest) ?? [],
        artists: answerOf(known) ?? [],
        playlists: [answerOf(liked) ?? playlists.likedSongs([]), ...(answerOf(listed) ?? [])],
      });
    },

    async getAlbum(albumId) {
      const { userId } = context.session();
      const [item, songs] = await Promise.all([context.client().getItem(albumId, userId), tracks.albumTracks(albumId)]);
      return toAlbum(item, pictures(), songs);
    },

    async setAlbumFavorite(albumId, favorite) {
      await setFavorite(albumId, favorite);
      context.emit("music");
    },

    getArtists: () => artists(200),

    async getArtist(artistId) {
      const { userId } = context.session();
      const [item, albums, played] = await Promise.all([
        context.client().getItem(artistId, userId),
        list({
          includeItemTypes: "MusicAlbum",
          albumArtistIds: artistId,
          limit: 100,
          sortBy: "ProductionYear,SortName",
          sortOrder: "Descending",
        }).then(toAlbums),
        tracks.list({
          includeItemTypes: "Audio",
          artistIds: artistId,
          limit: TOP_TRACKS,
          sortBy: "PlayCount,SortName",
          sortOrder: "Descending",
        }),
      ]);
      const fromAlbums = async () =>
        (await Promise.all(albums.slice(0, ALBUMS_WITH_TOP_TRACKS).map(({ id }) => tracks.albumTracks(id)))).flat();
      return {
        artist: toArtist(
          item,
          pictures(),
          albums.map(({ id }) => id),
        ),
        albums,
        topTracks: (played.length ? played : await fromAlbums()).slice(0, TOP_TRACKS),
      };
    },

    async getInstantMix({ type, id }) {
      const { userId } = context.session();
      const read = context.startRead();
      const seed = type === "artist" ? await seedWithGenres(id, userId) : id;
      const { Items } = await context.client().getInstantMix(userId, seed, RADIO_LENGTH);
      return tracks.remember(
        Items.filter(({ Type }) => Type === "Audio"),
        read,
      );
    },

    async searchMusic(query) {
      const searchTerm = query.trim();
      if (searchTerm.length < 2) return { query, tracks: [], albums: [], artists: [], playlists: [] };
      const { userId } = context.session();
      const read = context.startRead();
      const includeItemTypes = "Audio,MusicAlbum,MusicArtist,Playlist";
      const { Items } = await context.client().search({ searchTerm, userId, includeItemTypes, limit: 80 });
      const ofType = (type: string) => Items.filter(({ Type }) => Type === type);
      return {
        query,
        tracks: tracks.remember(ofType("Audio").slice(0, FOUND_TRACKS), read),
        albums: toAlbums(ofType("MusicAlbum")),
        artists: toArtists(ofType("MusicArtist")),
        playlists: toPlaylists(ofType("Playlist")).map((playlist) => ({ ...playlist, description: "" })),
      };
    },

    async getLyrics(trackId) {
      try {
        return toLyrics(await context.client().getLyrics(trackId));
      } catch {
        return null;
      }
    },

    async getTrackUrl(trackId, fromSec) {
      const { serverUrl, userId } = context.session();
      const containers = audioContainers(canPlayAudio());
      const stream = trackStream(trackId, { serverUrl, userId, containers, fromSec });
      return (await context.client().createMediaTicket(stream)).url;
    },

    async reportAudio(trackId, kind, { positionSec, paused }) {
      try {
        const { userId } = context.session();
        const client = context.client();
        const send = {
          start: client.reportPlaybackStart,
          progress: client.reportPlaybackProgress,
          stop: client.reportPlaybackStop,
        }[kind];
        const PositionTicks = secondsToTicks(positionSec);
        await send({ UserId: userId, ItemId: trackId, PositionTicks, IsPaused: paused, CanSeek: true });
      } catch {
        // Listening goes on without the server knowing of it.
      }
    },
  };
};

const answerOf = <Value>(result: PromiseSettledResult<Value>) =>
  result.status === "fulfilled" ? result.value : undefined;
