/*
 * Builds the music library from plain albums: songs, albums, artists and playlists, each as a
 * library item. `albumsOf` picks the collection for a size, and `music` and `playlistsOf` both
 * start from it. Items refer to each other by ids derived again from the same words and names, so
 * `songId`, `artistId` and the album's word must be used alike wherever a link is made.
 */
import { dateText, idOf, toTicks } from "../formats";
import { DEMO_ALBUMS } from "../music/demoAlbums";
import { type Album, DISCOGRAPHY, PLAYLISTS, type Song } from "../music/discography";
import type { Scene } from "../scenes";
import { userNamed } from "../sessions/users";
import type { LibraryItem } from "./Library";
import { libraryFolder, libraryItem } from "./libraryItem";

const MUSIC_ID = idOf("library-music");
const DAY = 86_400_000;

/**
 * The container is part of the id, so one song kept in two formats gives two items. The folder is
 * not: within an album, name and container together have to be unique.
 */
export const songId = ({ word }: Album, { name, container }: Song) => idOf(`${word} ${name}${container ?? ""}`);

const artistId = (name: string) => idOf(`artist-${name}`);
const namedArtist = (name: string) => ({ Name: name, Id: artistId(name) });

const lengthOf = (songs: readonly Song[]) => toTicks(songs.reduce((sum, { seconds }) => sum + seconds, 0));

/**
 * A song's own artist goes before the album's. The set drops repeats and keeps the order in which
 * the names first appear.
 */
const artistsOf = ({ artist, songs }: Album) => [...new Set(songs.map((song) => song.artist ?? artist))];
/**
 * An album with no artist of its own, such as a sampler, is credited to the artists of its songs.
 */
const albumArtistsOf = (album: Album) => (album.artist ? [album.artist] : artistsOf(album));

const songItem = (album: Album, song: Song) => {
  const artist = song.artist ?? album.artist;
  // `||` and not `??`, because an album's artist can be an empty text, which must also give way to
  // the song's.
  const albumArtist = album.artist || artist;
  // Numbering starts again in each folder, so only the songs that share this one's folder are
  // counted.
  const names = album.songs.flatMap(({ folder, name }) => (folder === song.folder ? name : []));
  // Repeated names count once, so both formats of a song get the same number: of the names A, A,
  // B, both files of A are 1 and B is 2.
  const place = [...new Set(names)].indexOf(song.name) + 1;
  const number = String(place).padStart(2, "0");
  // An album without a name or a song without a folder leaves no empty step in the path.
  const folders = [albumArtist, album.name, song.folder].filter(Boolean).join("/");
  return libraryItem({
    Id: songId(album, song),
    ...(album.name
      ? {
          ParentId: idOf(album.word),
          Album: album.name,
          AlbumId: idOf(album.word),
          AlbumPrimaryImageTag: idOf(coverOf(album)),
        }
      : { ParentId: MUSIC_ID }),
    Type: "Audio",
    MediaType: "Audio",
    LocationType: "FileSystem",
    Name: song.name,
    SortName: `${song.folder ? "" : "0001 - "}00${number} - ${song.name}`,
    AlbumArtist: albumArtist,
    AlbumArtists: [namedArtist(albumArtist)],
    Artists: [artist],
    ArtistItems: [namedArtist(artist)],
    // Nothing but the folder's name tells which disc it is.
    ParentIndexNumber: song.folder ? undefined : 1,
    IndexNumber: place,
    Container: song.container ?? "mp3",
    HasLyrics: !!song.lyrics,
    Genres: [...album.genres],
    ProductionYear: album.year,
    RunTimeTicks: toTicks(song.seconds),
    PrimaryImageAspectRatio: 1,
    Path: `/media/music/${folders}/${number} ${song.name}.${song.container ?? "mp3"}`,
  });
};

const coverOf = ({ word }: Album) => `album-${word}.jpg`;

/**
 * `position` sets the age: the first album was added one day ago, the second two days ago, so
 * sorting by date keeps the order of the list.
 */
const albumItem = (album: Album, position: number) =>
  libraryItem({
    Id: idOf(album.word),
    ParentId: MUSIC_ID,
    Type: "MusicAlbum",
    IsFolder: true,
    LocationType: "FileSystem",
    Name: album.name,
    Overview: album.overview,
    AlbumArtist: albumArtistsOf(album)[0],
    AlbumArtists: albumArtistsOf(album).map(namedArtist),
    Artists: artistsOf(album),
    ArtistItems: artistsOf(album).map(namedArtist),
    Genres: [...album.genres],
    ProductionYear: album.year,
    DateCreated: dateText(Date.now() - (position + 1) * DAY),
    RunTimeTicks: lengthOf(album.songs),
    ChildCount: album.songs.length,
    PrimaryImageAspectRatio: 1,
    pictures: { Primary: coverOf(album) },
  });

/**
 * Songs of an album without a name get no album item; `songItem` places them right under the music
 * library instead.
 */
const albumItems = (album: Album, position: number) => [
  ...(album.name ? [albumItem(album, position)] : []),
  ...album.songs.map((song) => songItem(album, song)),
];

/** Those who only stand on samplers have no folder, and so neither a picture nor genres. */
const artistItem = (name: string, albums: readonly Album[]) => {
  const own = albums.filter(({ artist }) => artist === name);
  // A folder takes at least one named album of the artist's own, and "Various Artists" never has
  // one. Without it the item has no parent and is not listed among the library's children.
  const hasFolder = own.some((album) => album.name && name !== "Various Artists");
  return libraryItem({
    Id: artistId(name),
    ParentId: hasFolder ? MUSIC_ID : undefined,
    Type: "MusicArtist",
    IsFolder: true,
    LocationType: "FileSystem",
    Name: name,
    Genres: hasFolder ? [...new Set(own.flatMap(({ genres }) => genres))] : [],
    ...(hasFolder && { pictures: { Primary: `cast-${name}.jpg` } }),
  });
};

export type Playlist = {
  id: string;
  name: string;
  ownerId: string;
  isPublic: boolean;
  ids: readonly string[];
  /** Servers draw one from the songs; a new playlist has none yet. */
  picture?: string;
};

/**
 * `owned` is for this server's own use: `toReply` holds it back. ChildCount follows `ids`, so a
 * song listed twice counts twice.
 */
export const playlistItem = ({ id, name, ownerId, isPublic, ids, picture }: Playlist) =>
  libraryItem({
    Id: id,
    Type: "Playlist",
    MediaType: "Audio",
    IsFolder: true,
    LocationType: "FileSystem",
    Name: name,
    ChildCount: ids.length,
    owned: { by: ownerId, isPublic },
    ...(picture && { pictures: { Primary: picture } }),
  });

/** A collection as large as some people's. */
const manyAlbums = (): Album[] =>
  Array.from({ length: 120 }, (_, index) => ({
    word: `tape-${index}`,
    name: `Attic Tape ${index + 1}`,
    artist: `Visitor ${(index % 40) + 1}`,
    year: 1970 + (index % 50),
    genres: ["Folk"],
    songs: Array.from({ length: 10 }, (_, place) => ({
      name: `Take ${index + 1}.${place + 1}`,
      seconds: 60,
      score: { tempo: 90 + place * 4, key: 45 + (index % 12), chords: "1 4 5 1", lead: "plucked" as const },
    })),
  }));

/**
 * The entries are functions so that the 120 made-up albums are built only when the large size is
 * asked for.
 */
export const albumsOf = (size: Scene["library"]): readonly Album[] =>
  ({
    demo: () => [...DISCOGRAPHY, ...DEMO_ALBUMS],
    empty: () => [],
    large: () => [...DISCOGRAPHY, ...manyAlbums()],
  })[size]();

/** In a large collection, one holds more songs than a server sends at once. */
export const playlistsOf = (size: Scene["library"]): Playlist[] => {
  // Playlists name their songs by name alone. Where two songs share a name, the later one replaces
  // the earlier in this map.
  const songs = new Map(
    albumsOf(size).flatMap((album) =>
      album.songs.map((song) => [song.name, { id: songId(album, song), cover: coverOf(album) }]),
    ),
  );
  // The 120 tapes with ten takes each bring 1,200 songs to this list, besides those of the
  // discography.
  const many = { word: "every-song", name: "Every Song", owner: "Ada", isPublic: true, songs: [...songs.keys()] };
  // Names that match no song of this collection are left out of `ids`. The cover comes from the
  // first name in the list, and there is none if that name is unknown.
  return [...PLAYLISTS, ...(size === "large" ? [many] : [])].map(({ word, name, owner, isPublic, songs: names }) => ({
    id: idOf(word),
    name,
    ownerId: userNamed(owner).id,
    isPublic,
    ids: names.flatMap((one) => songs.get(one)?.id ?? []),
    picture: songs.get(names[0] ?? "")?.cover,
  }));
};

export const music = (size: Scene["library"]): LibraryItem[] => {
  const albums = albumsOf(size);
  if (!albums.length) return [];
  // Album artists and song artists are joined in one set, so a name that appears as both gets a
  // single item.
  const artists = new Set(albums.flatMap((album) => [...albumArtistsOf(album), ...artistsOf(album)]));
  return [
    libraryFolder(MUSIC_ID, "Music", "music"),
    ...albums.flatMap(albumItems),
    ...[...artists].map((name) => artistItem(name, albums)),
    ...playlistsOf(size).map(playlistItem),
  ];
};
