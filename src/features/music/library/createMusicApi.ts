/*
 * Answers questions about music by asking the server through the context's client and mapping its
 * raw items to albums, artists and tracks. Small query functions come first, and the methods of
 * the returned object combine them, side by side where no request needs another's answer. Hearts,
 * track reads and playlists are made once and share the same context. A changed heart goes to the
 * server first and is announced by an emit only afterwards, so a failed request announces nothing.
 */
import type { Pictures } from "../../../catalog/mapping/pictures";
import type { ItemPage, JellyfinItem } from "../../../jellyfin/items";
import { eachOnce } from "../../../jellyfin/library/eachOnce";
import type { ItemsQuery } from "../../../jellyfin/library/ItemsQuery";
import { itemsOf } from "../../../jellyfin/library/itemsOf";
import { readAllPages } from "../../../jellyfin/library/readAllPages";
import { withQuery } from "../../../jellyfin/request/serverPath";
import { findAlike } from "../../../lib/findAlike";
import { isSearchable } from "../../../lib/isSearchable";
import { unique } from "../../../lib/lists";
import { refused } from "../../../lib/refused";
import { broughtBy } from "../../../lib/settled";
import type { Album, MusicOperations } from "../../../source/contract/music";
import type { SourceContext } from "../../../source/SourceContext";
import { createHearts, type HeartsSocket } from "./createHearts";
import { createPlaylists } from "./createPlaylists";
import { createTrackReads } from "./createTrackReads";
import { MUSIC_FIELDS } from "./musicFields";
import { arrangeMusicHome, partAlbums } from "./musicHome";
import { artistNameIn, toAlbum, toArtist, toLyrics } from "./musicRecords";
import { trackStream } from "./trackStream";

const RECENT_ALBUMS = 12;
/** Among so many songs, enough albums are found. */
const RECENT_SONGS = 200;
const FIRST_ALBUMS = 60;
const FIRST_ARTISTS = 30;
/** For lists that are read to their end: each page costs the server much, whatever its size. */
const PAGE = 2000;
const TOP_TRACKS = 10;
const ALBUMS_WITH_TOP_TRACKS = 3;
const RADIO_LENGTH = 60;
/** Among so many of an artist's, one names a genre. */
const ALBUMS_WITH_GENRES = 20;
const FOUND_TRACKS = 20;
const FOUND_OTHERS = 80;
/** A piece of a word stands in many names. */
const SONGS_WITH_PIECE = 300;

/**
 * pictures and canPlayAudio are called at each use, not once when the API is made, so their
 * answers may change in between.
 */
type MusicParts = {
  pictures: () => Pictures;
  userName: () => string | null;
  canPlayAudio: () => (type: string) => boolean;
  socket: HeartsSocket;
};

/** All that the app reads from the server about music, and changes there. */
export const createMusicApi = (
  context: SourceContext,
  { pictures, userName, canPlayAudio, socket }: MusicParts,
): MusicOperations => {
  // The order matters: track reads need the hearts, and playlists need both. All must get this
  // same hearts object, since it holds the latest marks in memory.
  const hearts = createHearts(context, socket);
  const tracks = createTrackReads(context, { pictures, hearts });
  const playlists = createPlaylists(context, { pictures, tracks, hearts, userName });

  // The query is spread last, so it can replace the default fields, as recentAlbums does with
  // ParentId alone.
  const listPage = (query: Omit<ItemsQuery, "userId">) =>
    context.client().getItems({ userId: context.session().userId, fields: MUSIC_FIELDS, ...query });
  const list = async (query: Omit<ItemsQuery, "userId">) => (await listPage(query)).Items;

  const toAlbums = (items: readonly JellyfinItem[]): Album[] => {
    const addresses = pictures();
    return items.map((item) => toAlbum(item, addresses));
  };
  const toArtists = (items: readonly JellyfinItem[]) => {
    const addresses = pictures();
    return items.map((item) => toArtist(item, addresses));
  };

  /** The server counts an album as played only once every song was, so the songs are asked for theirs. */
  const recentAlbums = async (): Promise<Album[]> => {
    // The number of albums depends on how the songs are spread: if the last 200 played come from 3
    // albums, 3 are returned, and never more than 12.
    const played = await list({
      includeItemTypes: "Audio",
      filters: "IsPlayed",
      limit: RECENT_SONGS,
      sortBy: "DatePlayed",
      sortOrder: "Descending",
      fields: "ParentId",
      enableImages: false,
      enableUserData: false,
    });
    // Songs without an AlbumId drop out here, as flatMap flattens the empty list away.
    const ids = unique(played.flatMap(({ AlbumId }) => AlbumId ?? [])).slice(0, RECENT_ALBUMS);
    // Without ids there is nothing to look up, so the second request is skipped.
    return ids.length ? toAlbums(await list({ ids: ids.join(","), limit: ids.length })) : [];
  };

  const newestAlbums = (limit: number, startIndex?: number) =>
    listPage({
      includeItemTypes: "MusicAlbum",
      limit,
      startIndex,
      sortBy: "DateCreated",
      sortOrder: "Descending",
      fields: "Genres",
      enableUserData: false,
    });

  const artists = (limit: number, startIndex?: number) =>
    context.client().getMusicArtists(context.session().userId, { limit, startIndex, sortBy: "SortName" });

  /** With those who are heard on other people's albums alone. */
  const artistsNamed = async (SearchTerm: string) => {
    const path = withQuery("/Artists", {
      UserId: context.session().userId,
      SearchTerm,
      // Authors of audiobooks count as artists, too.
      IncludeItemTypes: "Audio",
      Limit: FOUND_OTHERS,
    });
    return toArtists(itemsOf(await context.client().request<ItemPage>(path)));
  };

  // An id may carry just a name, which artistNameIn reads out; any other id is returned without a
  // request. The search may also find similar names, so only an exact match counts, upper and
  // lower case included.
  const findArtist = async (id: string) => {
    const wanted = artistNameIn(id);
    if (wanted === undefined) return id;
    const found = (await artistsNamed(wanted)).find(({ name }) => name === wanted);
    if (!found) throw refused("The server doesn't know this artist.", 404);
    return found.id;
  };

  const songsNamed = (searchTerm: string, limit: number) =>
    tracks.list({ searchTerm, includeItemTypes: "Audio", limit });

  const albumsNamed = async (searchTerm: string) =>
    toAlbums(await list({ searchTerm, includeItemTypes: "MusicAlbum", limit: FOUND_OTHERS }));

  /** What a text may have meant that nothing is named by. */
  const meant = async (text: string) => {
    // The three searches run together, and a failure of one rejects them all. The song search
    // compares up to 300 songs for each piece, though no more than 20 are handed on.
    const [songs, albums, artists] = await Promise.all([
      findAlike(text, {
        ask: (piece) => songsNamed(piece, SONGS_WITH_PIECE),
        idOf: ({ id }) => id,
        nameOf: ({ name }) => name,
        besideOf: ({ artist }) => artist,
      }),
      findAlike(text, {
        ask: albumsNamed,
        idOf: ({ id }) => id,
        nameOf: ({ name }) => name,
        besideOf: ({ artist }) => artist,
      }),
      findAlike(text, { ask: artistsNamed, idOf: ({ id }) => id, nameOf: ({ name }) => name }),
    ]);
    return { tracks: songs.slice(0, FOUND_TRACKS), albums, artists };
  };

  /** A radio goes by genres: without any, the server would play the whole library at random. */
  const seedWithGenres = async (id: string, userId: string) => {
    // Looks for genres on the item itself, then on its album, and for an artist on up to 20
    // albums. The id returned is that of whatever has them, so a song without genres can be
    // replaced by its album. Undefined means that no radio can be made.
    const { Type, Genres, AlbumId } = await context.client().getItem(id, userId);
    if (Genres?.length) return id;
    // An item with an album ends here either way: if the album has no genres, nothing further is
    // tried.
    if (AlbumId) return (await context.client().getItem(AlbumId, userId)).Genres?.length ? AlbumId : undefined;
    if (Type !== "MusicArtist") return undefined;
    const albums = await list({ artistIds: id, includeItemTypes: "MusicAlbum", limit: ALBUMS_WITH_GENRES });
    return albums.find(({ Genres }) => Genres?.length)?.Id;
  };

  return {
    ...playlists.operations,
    getTracks: tracks.getTracks,
    isLiked: hearts.isLiked,
    setTrackFavorite: hearts.change,

    async getMusicHome() {
      context.session();
      // The page doesn't wait for this, and a failure is swallowed so that it can't become an
      // unhandled rejection. When a heart is mended, mend emits its own notice.
      void hearts.mend().catch(() => {});
      const reads = [recentAlbums(), newestAlbums(FIRST_ALBUMS), artists(FIRST_ARTISTS), playlists.getLists()] as const;
      // With allSettled, one failed read doesn't cost the page the other three.
      const [played, newest, known, listed] = await Promise.allSettled(reads);
      // Whoever keeps music on the device shows that when nothing can be read at all.
      if (newest.status === "rejected" && played.status === "rejected" && known.status === "rejected") {
        // Playlists have no say in this: when the three other reads fail, the page fails with the
        // reason of the newest albums.
        throw newest.reason;
      }
      // A failed read turns into an empty list here, and hasGaps is what tells it from a library
      // that holds nothing of that kind.
      return arrangeMusicHome({
        played: broughtBy(played) ?? [],
        newest: toAlbums(itemsOf(broughtBy(newest))),
        artists: toArtists(itemsOf(broughtBy(known))),
        playlists: broughtBy(listed) ?? [],
        hasGaps: [played, newest, known, listed].some(({ status }) => status === "rejected"),
      });
    },

    // Pages are separate requests, newest first. An album added between two of them moves the one
    // at index 1999 to 2000, where the next page can bring it again; hence eachOnce.
    getAlbums: async () =>
      partAlbums(toAlbums(eachOnce(await readAllPages(PAGE, (start) => newestAlbums(PAGE, start))))),

    getArtists: async () => toArtists(eachOnce(await readAllPages(PAGE, (start) => artists(PAGE, start)))),

    async getAlbum(albumId) {
      const { userId } = context.session();
      const [item, songs] = await Promise.all([context.client().getItem(albumId, userId), tracks.albumTracks(albumId)]);
      return toAlbum(item, pictures(), songs);
    },

    async setAlbumFavorite(albumId, favorite) {
      await context.client().setFavorite(context.session().userId, albumId, favorite);
      context.emit("music");
    },

    async getArtist(id) {
      const { userId } = context.session();
      // This has to finish first, as all three reads below need the artist's real id.
      const artistId = await findArtist(id);
      const [item, albums, played] = await Promise.all([
        context.client().getItem(artistId, userId),
        readAllPages(PAGE, (startIndex) =>
          listPage({
            includeItemTypes: "MusicAlbum",
            artistIds: artistId,
            limit: PAGE,
            startIndex,
            sortBy: "ProductionYear,SortName",
            sortOrder: "Descending,Ascending",
          }),
        ).then(toAlbums),
        tracks.list({
          includeItemTypes: "Audio",
          artistIds: artistId,
          limit: TOP_TRACKS,
          sortBy: "PlayCount,Album,SortName",
          sortOrder: "Descending,Ascending,Ascending",
        }),
      ]);
      // It is a function so that its album reads happen only when the song query brings nothing.
      // The albums are sorted by year, latest first, so it takes the songs of the latest three:
      // with 12 songs each, that makes 36, cut to 10 below.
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

    async getInstantMix({ id }) {
      const { userId } = context.session();
      // Taken before the first request, because hearts.learn weighs this moment against the last
      // change: a heart changed while the mix is on its way must not be overwritten by the older
      // answer.
      const read = context.startRead();
      const seed = await seedWithGenres(await findArtist(id), userId);
      if (!seed) return [];
      const { Items } = await context.client().getInstantMix(userId, seed, RADIO_LENGTH);
      return tracks.remember(
        Items.filter(({ Type }) => Type === "Audio"),
        read,
      );
    },

    async searchMusic(query) {
      // normalize joins a letter and a separate accent into one character where one exists. The
      // result still carries the query as it was given.
      const searchTerm = query.normalize().trim();
      if (!isSearchable(searchTerm)) return { query, tracks: [], albums: [], artists: [], playlists: [] };
      // In one list, songs would leave no room for the others.
      const [songs, albums, artists, lists] = await Promise.all([
        songsNamed(searchTerm, FOUND_TRACKS),
        albumsNamed(searchTerm),
        artistsNamed(searchTerm),
        playlists.named(searchTerm),
      ]);
      const found = { query, tracks: songs, albums, artists, playlists: lists };
      // The wider search runs only when all four lists are empty, so one matching playlist is
      // enough to prevent it. Its tracks, albums and artists replace the empty ones, and playlists
      // stay empty.
      return songs.length + albums.length + artists.length + lists.length
        ? found
        : { ...found, ...(await meant(searchTerm)) };
    },

    getLyrics: async (trackId) => toLyrics(await context.client().getLyrics(trackId)),

    async getTrackUrl(trackId, wish) {
      const { serverUrl, userId } = context.session();
      const stream = trackStream(trackId, { serverUrl, userId, canPlay: canPlayAudio(), ...wish });
      return (await context.client().createMediaTicket(stream)).url;
    },

    // A song's start has to be reported before its progress and stop: hearts.report notes the
    // heard song then, and sends a changed heart again only for that one.
    async reportAudio(...report) {
      // Listening goes on without the server knowing of it.
      await hearts.report(...report).catch(() => {});
    },
  };
};
