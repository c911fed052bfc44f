/*
 * Tests the book operations from the list down to texts, listening places and saved copies.
 * openBooks builds the real API with real places over memory storage, and fakes the server's
 * client, the pictures and the saved media. Tests hand in just the client methods they need, and
 * some swap them midway to take the server away.
 */
import { expect, test, vi } from "vitest";
import type { Pictures } from "../../../catalog/mapping/pictures";
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../../jellyfin/items";
import { memoryStorage } from "../../../platform/testing/memoryStorage";
import type { OfflineMedia } from "../../../source/savedMedia/createOfflineMedia";
import type { SavedMediaRecord } from "../../../source/savedMedia/SavedMediaRecord";
import { createTestContext } from "../../../source/testing/createTestContext";
import { createBookPlaces } from "../places/createBookPlaces";
import { createBooksApi } from "./createBooksApi";

/**
 * Gives no cover to an item that has ImageTags, even empty ones. The parts below have them, so
 * their cover must come from the parent folder, which is asked for by its id alone.
 */
const pictures = {
  primary: ({ Id, ImageTags }) => (ImageTags ? "" : `cover of ${Id}`),
} as Partial<Pictures> as Pictures;

/**
 * An hour in the server's ticks, of which 10,000,000 make a second.
 */
const HOUR = 36e9;

/**
 * A file of one and the same recording, an hour long. What is given in "more" comes last and so
 * replaces the defaults.
 */
const part = (Id: string, IndexNumber: number, more: Partial<JellyfinItem> = {}): JellyfinItem => ({
  Id,
  Type: "AudioBook",
  Name: `Part ${IndexNumber}`,
  Album: "The Tide Keeper",
  AlbumArtist: "Agnes Holm",
  Path: `/books/The Tide Keeper/0${IndexNumber}.mp3`,
  ParentId: "folder",
  ImageTags: {},
  RunTimeTicks: HOUR,
  IndexNumber,
  ...more,
});

/**
 * Fails as fetch does when the network is gone.
 */
const away = async () => {
  throw new TypeError("Failed to fetch");
};

const openBooks = ({ online = true, client = {} as Partial<JellyfinClient> } = {}) => {
  const { context, emitted } = createTestContext({ client, online });
  // Shared by the three fakes below and by keep: what keep adds here is what list, get and fileUrl
  // find afterwards.
  const records: SavedMediaRecord[] = [];
  const savedMedia = {
    list: () => records,
    get: (_kind, id) => records.find((record) => record.id === id) ?? null,
    // Has an address only for a file that belongs to a kept record, and null for others, so a
    // saved text can't appear by accident.
    fileUrl: async (kind, id) =>
      records.some(({ files }) => files.some((file) => file.id === id)) ? `blob:${kind}/${id}` : null,
  } as Partial<OfflineMedia> as OfflineMedia;
  const places = createBookPlaces(context.owner, { storage: () => memoryStorage(), clientForOwner: async () => null });
  const api = createBooksApi(context, { pictures: () => pictures, places, savedMedia });
  // Can be set after the API is made, because the API looks up context.source only when an
  // operation runs.
  context.source = { getTrackUrl: async (id: string) => `https://media.test/${id}` } as never;
  return {
    ...api.operations,
    emitted,
    // Saves as the app would: it asks for the record, resolves the address of each file and stores
    // it. The addresses are returned in the order of the files, for tests to compare.
    async keep(id: string) {
      const { name, data, files } = await api.bookToSave(id);
      const addresses = await Promise.all(files.map(({ url }) => url()));
      records.push({ owner: "", kind: "book", id, name, data, files, bytes: 1, savedAt: 1 });
      return addresses;
    },
  };
};

test("the files of a recording are one book, in their order", async () => {
  // The second part comes before the first, with an ebook between them, so neither grouping nor
  // order can come from the server's list.
  const items = [
    part("b", 2, { UserData: { PlayedPercentage: 50 } }),
    { Id: "epub", Type: "Book", Name: "An Epub", People: [{ Type: "Author", Name: "Ines" }] },
    part("a", 1, { UserData: { Played: true } }),
    part("x", 1, { Album: "Another", Path: "/books/Another/01.mp3" }),
  ];
  const { getBooks } = openBooks({ client: { getItems: async () => ({ Items: items }) } });
  const books = await getBooks();
  expect(books.map(({ title, author, formats }) => [title, author, ...formats])).toEqual([
    ["An Epub", "Ines", "ebook"],
    ["Part 1", "Agnes Holm", "audiobook"],
    ["The Tide Keeper", "Agnes Holm", "audiobook"],
  ]);
  // Part 1 is heard whole and part 2 to the half, both an hour long: 5400 of 7200 seconds make
  // 0.75, and two hours make 120 minutes. The id is "a" because part 1 is sorted first.
  expect(books[2]).toMatchObject({ id: "a", progress: 0.75, audioMinutes: 120, cover: "cover of folder" });
  expect(books[2]?.chapters?.map(({ id, name, progress }) => [id, name, progress])).toEqual([
    ["a", "Part 1", 1],
    ["b", "Part 2", 0.5],
  ]);
  // A recording of a single file takes the file's name as its title, and its one chapter is called
  // "Listen".
  expect(books[1]?.chapters).toEqual([{ id: "x", name: "Listen", durationSec: 3600, progress: 0 }]);
});

/**
 * Has no album unless one is given, so that grouping must go by the file's name.
 */
const file = (Path: string, more: Partial<JellyfinItem> = {}): JellyfinItem => ({
  Id: Path,
  Type: "AudioBook",
  Path: `/books/${Path}`,
  Name: Path.split("/").at(-1)!,
  ...more,
});

// Discs go before track numbers, and are compared as numbers, so "CD 2" comes before "CD 10".
// Without tags, "Part 9" and "Part 10" share the beginning "Part " and are joined under their
// folder's name, while "Catch 22" and "Room 101" begin differently and stay apart. "Tides.mp3" has
// no number and stands alone.
test.each<[string, JellyfinItem[], string[]]>([
  [
    "discs in one folder",
    [
      file("Tides/a.mp3", { Album: "Tides", ParentIndexNumber: 2, IndexNumber: 1 }),
      file("Tides/b.mp3", { Album: "Tides", ParentIndexNumber: 1, IndexNumber: 2 }),
      file("Tides/c.mp3", { Album: "Tides", ParentIndexNumber: 1, IndexNumber: 1 }),
    ],
    ["Tides: c.mp3, b.mp3, a.mp3"],
  ],
  [
    "discs in folders of their own",
    [
      file("Tides/CD 10/1.mp3", { Album: "Tides", IndexNumber: 1 }),
      file("Tides/CD 2/2.mp3", { Album: "Tides", IndexNumber: 2 }),
    ],
    ["Tides: 2.mp3, 1.mp3"],
  ],
  [
    "files without tags",
    [
      file("Tides/Part 10.mp3"),
      file("Tides/Part 9.mp3"),
      file("Shelf/Catch 22.mp3"),
      file("Shelf/Room 101.mp3"),
      file("Shelf/Tides.mp3"),
    ],
    ["Catch 22.mp3: Listen", "Room 101.mp3: Listen", "Tides: Part 9.mp3, Part 10.mp3", "Tides.mp3: Listen"],
  ],
])("a recording is one book: %s", async (_what, Items, expected) => {
  const books = await openBooks({ client: { getItems: async () => ({ Items }) } }).getBooks();
  const names = books.map(({ title, chapters = [] }) => `${title}: ${chapters.map(({ name }) => name).join(", ")}`);
  expect(names).toEqual(expected);
});

test("a recording whose other files can't be read isn't taken for shorter", async () => {
  // The item itself can be read, but the list of its folder can't. The whole call has to fail, as
  // a book of one part would look complete.
  const books = openBooks({ client: { getItem: async (Id) => part(Id, 1), getItems: away } });
  await expect(books.getBook("a")).rejects.toThrow("Failed to fetch");
});

test("a library of any size is read whole", async () => {
  // More than two pages of 2000, so a third, shorter one is needed to reach the end.
  const all = Array.from(
    { length: 4500 },
    (_, index): JellyfinItem => ({ Id: `${index}`, Type: "Book", Name: `${index}` }),
  );
  const getItems = vi.fn<JellyfinClient["getItems"]>(async ({ startIndex = 0, limit }) => ({
    Items: all.slice(startIndex, startIndex + limit!),
    TotalRecordCount: 4500,
  }));
  expect(await openBooks({ client: { getItems } }).getBooks()).toHaveLength(4500);
  // A server that doesn't know where to begin sends the same again.
  getItems.mockClear().mockResolvedValue({ Items: all.slice(0, 2000), TotalRecordCount: 4500 });
  // The same 2000 items come for each page. The read must still end, and the repeated items must
  // be counted once.
  expect(await openBooks({ client: { getItems } }).getBooks()).toHaveLength(2000);
});

// Covers an extension in capitals, a dot that belongs to a folder, and a type that the app doesn't
// name.
test.each([
  ["/a/Book.EPUB", "epub"],
  ["/a.b/book", "other"],
  ["/a/b.cbz", "other"],
  ["/a/b.pdf", "pdf"],
])("%s opens as %s, by an address that needs no right to download", async (Path, fileType) => {
  const createMediaTicket = vi.fn(async () => ({ url: "https://media.test/file" }));
  const client = { getItem: async (Id: string) => ({ Id, Path }), createMediaTicket };
  const text = await openBooks({ client }).getBookText("book");
  expect(text).toMatchObject({ fileType, fileUrl: "https://media.test/file" });
  // The address has to come from a ticket of kind "file" for this very item.
  expect(createMediaTicket).toHaveBeenCalledWith({ kind: "file", itemId: "book" });
});

test("without the server, a saved book opens from the device, at the place reached there", async () => {
  const client: Partial<JellyfinClient> = {
    getItem: async (Id) => ({ Id, Type: "Book", Name: "Kept", Path: "/kept.epub" }),
    createMediaTicket: async () => ({ url: "https://media.test/file?ApiKey=secret" }),
  };
  // Offline from the start. Keeping still works, as a single book and its text are asked of the
  // server whatever the online state says.
  const books = openBooks({ client, online: false });
  await books.keep("kept");
  // Changes the client object that the context already holds, so the server fails from here on
  // while the saved record stays.
  Object.assign(client, { getItem: away, createMediaTicket: away, getItems: away });
  // Set after the book was saved, so the 0.4 below can only come from the places, not from the
  // saved record.
  await books.setBookProgress("kept", 0.4);
  expect(await books.getBooks()).toMatchObject([{ id: "kept", progress: 0.4, cover: "blob:art/book-kept" }]);
  expect(await books.getBook("kept")).toMatchObject({ title: "Kept", progress: 0.4 });
  expect(await books.getBookText("kept")).toMatchObject({ fileUrl: "blob:book/kept", fileType: "epub" });
  // A book that isn't kept must give the server's own error, not an empty answer.
  await expect(books.getBook("other")).rejects.toThrow("Failed to fetch");
});

test("a recording is kept once, without its cover's token", async () => {
  const client: Partial<JellyfinClient> = {
    getItem: async (Id) => part(Id, 1),
    getItems: async () => ({ Items: [part("b", 2)] }),
    createMediaTicket: async () => ({ url: "https://media.test/file" }),
  };
  // The cover comes first, then one address for each part. The ticket's address is missing from
  // the list, since the sound is taken from the track addresses.
  expect(await openBooks({ client }).keep("a")).toEqual([
    "cover of folder",
    "https://media.test/a",
    "https://media.test/b",
  ]);
});

test("a page that is turned is nobody's news, the end of reading is", async () => {
  const { setBookProgress, emitted } = openBooks();
  await setBookProgress("book", 0.2, { reading: true });
  // Progress saved while reading goes on emits nothing, so open lists aren't disturbed by each
  // page.
  expect(emitted).toEqual([]);
  await setBookProgress("book", 0.3);
  expect(emitted).toEqual([["books"]]);
});

test("a recording goes on where it was left, and isn't begun anew where that can't be known", async () => {
  const client: Partial<JellyfinClient> = {
    getItem: async (Id) => part(Id, 1, { UserData: { PlaybackPositionTicks: HOUR / 4, PlayedPercentage: 25 } }),
  };
  const books = openBooks({ client });
  // A quarter of 3600 seconds, taken from what the server knows, as nothing is stored on the
  // device yet.
  expect(await books.getChapterStart("a")).toBe(900);
  // Within the last 10 seconds, so it counts as heard whole, and the next start is 0 rather than
  // 3595.
  await books.setChapterPlace("a", { positionSec: 3595, durationSec: 3600, listening: false });
  expect(await books.getChapterStart("a")).toBe(0);
  Object.assign(client, { getItem: away });
  // The context still says online, so the failure must come through instead of a start at 0.
  await expect(books.getChapterStart("a")).rejects.toThrow();
});
