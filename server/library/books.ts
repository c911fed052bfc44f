/*
 * Turns the shelf and one recording into library items: books, the folders and files of a book
 * that is heard, and the people who wrote them. Ids made by idOf hold them together, so the same
 * text must be used on both sides of a link: a file names its disc's folder as its parent, and a
 * book's credit has the id of the Person made for its author.
 */
import { RECORDING, SHELF } from "../books/shelf";
import { dateText, idOf, toTicks } from "../formats";
import type { Song } from "../music/discography";
import type { Scene } from "../scenes";
import type { LibraryItem } from "./Library";
import { libraryFolder, libraryItem } from "./libraryItem";

const BOOKS_ID = idOf("library-books");
const DAY = 86_400_000;
/** What a whole book counts, and a page of a PDF. */
const EPUB_TICKS = 10_000_000;
const PAGE_TICKS = 10_000;

const authorId = (name: string) => idOf(`author-${name}`);

/**
 * The Set leaves one Person for each name, however many books share it.
 */
const authors = () =>
  [...new Set(SHELF.map(({ author }) => author))].map((Name) =>
    libraryItem({ Id: authorId(Name), Type: "Person", Name }),
  );

/**
 * Dates go back a day for each place on the shelf, counted from the moment the items are made: the
 * first book is one day old, the third three. The newest first is thus the shelf's own order. A
 * cover is named after the word unless the shelf gives one.
 */
const bookItems = () =>
  SHELF.map(({ word, name, author, year, genre, overview, format, cover = `book-${word}.jpg` }, index) =>
    libraryItem({
      Id: idOf(word),
      ParentId: BOOKS_ID,
      Type: "Book",
      MediaType: "Book",
      LocationType: "FileSystem",
      Name: name,
      Overview: overview,
      Genres: [genre],
      ProductionYear: year,
      People: [{ Name: author, Id: authorId(author), Role: "", Type: "Author" }],
      RunTimeTicks: format === "epub" ? EPUB_TICKS : PAGE_TICKS,
      DateCreated: dateText(Date.now() - (index + 1) * DAY),
      Path: `/media/books/${name} - ${author} (${year})/${name}.${format}`,
      pictures: { Primary: cover },
    }),
  );

/**
 * The disc isn't part of the id, so a part's name must be unique across all discs.
 */
export const recordingId = (name: string) => idOf(`${RECORDING.word} ${name}`);

/** Each file is an item by itself; the picture is that of its disc's folder. */
const recordingItems = () => {
  const { word, name, author, year, genre, overview, discs } = RECORDING;
  // The prefix differs from that of authorId, so this artist is another item than a Person of the
  // same name.
  const writer = { Name: author, Id: idOf(`artist-${author}`) };
  const folder = (Id: string, ParentId: string, Name: string) =>
    libraryItem({
      Id,
      ParentId,
      Type: "Folder",
      IsFolder: true,
      LocationType: "FileSystem",
      Name,
      pictures: { Primary: `book-${word}.jpg` },
    });
  // A disc's folder, then its files. Discs and parts both count from 1, and parts start again with
  // each disc: the second part of the first disc has ParentIndexNumber 1 and IndexNumber 2.
  const discItems = (parts: readonly Song[], disc: number) => [
    folder(idOf(`${word} ${disc}`), idOf(word), `CD ${disc}`),
    ...parts.map((part, index) =>
      libraryItem({
        Id: recordingId(part.name),
        ParentId: idOf(`${word} ${disc}`),
        Type: "AudioBook",
        MediaType: "Audio",
        LocationType: "FileSystem",
        Name: part.name,
        SortName: `000${index + 1} - ${part.name}`,
        Overview: overview,
        Genres: [genre],
        ProductionYear: year,
        Album: name,
        AlbumArtist: author,
        AlbumArtists: [writer],
        Artists: [author],
        ArtistItems: [writer],
        ParentIndexNumber: disc,
        IndexNumber: index + 1,
        RunTimeTicks: toTicks(part.seconds),
        Path: `/media/books/${name}/CD ${disc}/0${index + 1} ${part.name}.mp3`,
      }),
    ),
  ];
  return [
    // Who wrote a book that is heard counts as an artist.
    libraryItem({ ...writer, Type: "MusicArtist", LocationType: "FileSystem" }),
    folder(idOf(word), BOOKS_ID, name),
    ...discs.flatMap((parts, index) => discItems(parts, index + 1)),
  ];
};

/**
 * The authors are those of the shelf alone; the recording brings its own artist.
 */
export const books = (size: Scene["library"]): LibraryItem[] =>
  size === "empty"
    ? []
    : [libraryFolder(BOOKS_ID, "Books", "books"), ...bookItems(), ...recordingItems(), ...authors()];
