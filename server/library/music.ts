import { dateText, idOf, toTicks } from "../formats";
import { DEMO_ALBUMS } from "../music/demoAlbums";
import { type Album, DISCOGRAPHY, PLAYLISTS, type Song } from "../music/discography";
import type { Scene } from "../scenes";
import { userNamed } from "../users";
import type { LibraryItem } from "./Library";
import { libraryFolder, libraryItem } from "./libraryItem";

const MUSIC_ID = idOf("library-music");
const DAY = 86_400_000;

export const songId = ({ word }: Album, { name }: Song) => idOf(`${word} ${name}`);

const artistId = (name: string) => idOf(`artist-${name}`);
const namedArtist = (name: string) => ({ Name: name, Id: artistId(name) });

const lengthOf = (songs: readonly Song[]) => toTicks(songs.reduce((sum, { seconds }) => sum + seconds, 0));

const songItem = (album: Album, song: Song, place: number) => {
  const artist = song.artist ?? album.artist;
  const number = String(place + 1).padStart(2, "0");
  return libraryItem({
    Id: songId(album, song),
    ParentId: idOf(album.word),
    Type: "Audio",
    MediaType: "Audio",
    LocationType: "FileSystem",
    Name: song.name,
    SortName: `0001 - 00${number} - ${song.name}`,
    Album: album.name,
    AlbumId: idOf(album.word),
    AlbumPrimaryImageTag: idOf(coverOf(album)),
    AlbumArtist: album.artist,
    AlbumArtists: [namedArtist(album.artist)],
    Artists: [artist],
    ArtistItems: [namedArtist(artist)],
    ParentIndexNumber: 1,
    IndexNumber: place + 1,
    Container: song.container ?? "mp3",
    HasLyrics: !!song.lyrics,
    Genres: [...album.genres],
    ProductionYear: album.year,
    RunTimeTicks: toTicks(song.seconds),
    PrimaryImageAspectRatio: 1,
    Path: `/media/music/${album.artist}/${album.name}/${number} ${song.name}.${song.container ?? "mp3"}`,
  });
};

const coverOf = ({ word }: Album) => `album-${word}.jpg`;

const albumItems = (album: Album, position: number) => [
  libraryItem({
    Id: idOf(album.word),
    ParentId: MUSIC_ID,
    Type: "MusicAlbum",
    IsFolder: true,
    LocationType: "FileSystem",
    Name: album.name,
    Overview: album.overview,
    AlbumArtist: album.artist,
    AlbumArtists: [namedArtist(album.artist)],
    Artists: [...new Set(album.songs.map((song) => song.artist ?? album.artist))],
    Genres: [...album.genres],
    ProductionYear: album.year,
    DateCreated: dateText(Date.now() - (position + 1) * DAY),
    RunTimeTicks: lengthOf(album.songs),
    ChildCount: album.songs.length,
    PrimaryImageAspectRatio: 1,
    pictures: { Primary: coverOf(album) },
  }),
  ...album.songs.map((song, place) => songItem(album, song, place)),
];

/** Those who only stand on samplers have no folder, and so neither a picture nor genres. */
const artistItem = (name: string, albums: readonly Album[]) => {
  const own = albums.filter(({ artist }) => artist === name);
  const hasFolder = name !== "Various Artists";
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

type PlaylistFacts = { id: string; name: string; ownerId: string; isPublic: boolean };

export const playlistItem = ({ id, name, ownerId, isPublic }: PlaylistFacts) =>
  libraryItem({
    Id: id,
    Type: "Playlist",
    MediaType: "Audio",
    IsFolder: true,
    LocationType: "FileSystem",
    Name: name,
    owned: { by: ownerId, isPublic },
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

export const albumsOf = (size: Scene["library"]): readonly Album[] =>
  ({
    demo: () => [...DISCOGRAPHY, ...DEMO_ALBUMS],
    empty: () => [],
    large: () => [...DISCOGRAPHY, ...manyAlbums()],
  })[size]();

export const music = (size: Scene["library"]): LibraryItem[] => {
  const albums = albumsOf(size);
  if (!albums.length) return [];
  const artists = new Set(
    albums.flatMap(({ artist, songs }) => [artist, ...songs.map((song) => song.artist ?? artist)]),
  );
  return [
    libraryFolder(MUSIC_ID, "Music", "music"),
    ...albums.flatMap(albumItems),
    ...[...artists].map((name) => artistItem(name, albums)),
    ...PLAYLISTS.map(({ word, name, owner, isPublic }) =>
      playlistItem({ id: idOf(word), name, ownerId: userNamed(owner).id, isPublic }),
    ),
  ];
};
