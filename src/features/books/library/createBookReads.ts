/*
 * Reads books from the Jellyfin server: the whole list, a single book, its text, and where a
 * recording was left. The list and the single book both go through toBooks, which joins the files
 * of a recording, so a book has the same shape either way. Progress comes from the places, asked
 * for each item as it is turned into a book.
 */
import { FIELDS } from "../../../catalog/itemQueries/itemFields";
import type { Pictures } from "../../../catalog/mapping/pictures";
import type { JellyfinItem } from "../../../jellyfin/items";
import { eachOnce } from "../../../jellyfin/library/eachOnce";
import type { ItemsQuery } from "../../../jellyfin/library/ItemsQuery";
import { itemsOf } from "../../../jellyfin/library/itemsOf";
import { readAllPages } from "../../../jellyfin/library/readAllPages";
import { createSharedReads } from "../../../lib/createSharedReads";
import { ticksToSeconds } from "../../../lib/ticks";
import type { Book, BookText } from "../../../source/contract/books";
import type { SourceContext } from "../../../source/SourceContext";
import type { BookPlaces } from "../places/createBookPlaces";
import { authorOf, type BookMeans, fileTypeOf, toAudiobook, toBook } from "./bookRecords";
import { joinRecordings, recordingKey } from "./joinRecordings";
import { recordingPath } from "./recordingPath";

const BOOK_FIELDS = `${FIELDS},People,Path`;
/** Each page costs the server nearly as much as all of them. */
const PAGE = 2000;
const KEEP_MS = 60_000;

/**
 * Compares digits as numbers, so "Part 9" stands before "Part 10", and ignores case and accents.
 */
const byTitle = new Intl.Collator(undefined, { numeric: true, sensitivity: "base" });
/** As a shelf is ordered. */
const sortTitle = ({ title }: Book) => title.replace(/^(the|an?) /i, "");

/** The server's books, for the signed-in user. */
export const createBookReads = (
  context: SourceContext,
  { pictures, places }: { pictures: () => Pictures; places: BookPlaces },
) => {
  // Keeps the raw items, not finished books. Each call of books() builds them anew, so progress
  // that has changed since shows without another read of the server.
  const library = context.keep(createSharedReads<JellyfinItem[]>({ keepMs: KEEP_MS }), "refresh");

  const toBooks = (items: readonly JellyfinItem[]): Book[] => {
    const means: BookMeans = { pictures: pictures(), progressOf: places.progressOf };
    // The first file decides for its whole group: recordingKey joins only audio files and gives
    // anything else its own id as key.
    return joinRecordings(items).map((files) =>
      files[0].Type === "AudioBook" ? toAudiobook(files, means) : toBook(files[0], means),
    );
  };

  const readItem = (id: string) => context.client().getItem(id, context.session().userId);

  const readPage = (query: Omit<ItemsQuery, "userId">) =>
    context.client().getItems({ ...query, userId: context.session().userId, fields: BOOK_FIELDS });

  const readLibrary = async () => {
    const query = { includeItemTypes: "Book,AudioBook", recursive: true, limit: PAGE, sortBy: "Name" };
    // Pages can repeat items, as when a server ignores startIndex. A repeated item would otherwise
    // become a second book or a doubled chapter.
    return eachOnce(await readAllPages(PAGE, (startIndex) => readPage({ ...query, startIndex })));
  };

  /** All that lies in the book's folder, those of its discs included. */
  const readBeside = async (item: JellyfinItem) => {
    const { ParentId } = item;
    // A key equal to the item's id means it is joined with nothing, so its folder needn't be read.
    if (recordingKey(item) === item.Id || !ParentId) return [];
    // A file in a disc's folder has its other discs one level higher: for "Tides/CD 2/2.mp3" the
    // parent is "CD 2", and the parent of that is "Tides". This costs one more read, and only then
    // is the search recursive.
    const parentId = recordingPath(item).disc ? (await readItem(ParentId)).ParentId : ParentId;
    return itemsOf(await readPage({ parentId, includeItemTypes: "AudioBook", recursive: parentId !== ParentId }));
  };

  return {
    async books(): Promise<Book[]> {
      // toBooks makes a new array each time, so sorting it in place leaves the kept items alone.
      const books = toBooks(await library.join("books", readLibrary));
      return books.sort((one, other) => byTitle.compare(sortTitle(one), sortTitle(other)));
    },

    async book(id: string): Promise<Book> {
      const item = await readItem(id);
      const beside = await readBeside(item);
      // The folder's list holds the item too, so it is taken out there, or it would be a chapter
      // twice.
      const books = toBooks([item, ...beside.filter((other) => other.Id !== id)]);
      // The folder may hold other books as well, so the right one is looked up. The id may be that
      // of a later part: asking for "b" gives the book whose id is "a". One match is certain, as
      // the item itself was among the files.
      return books.find((book) => book.id === id || book.chapters?.some((chapter) => chapter.id === id))!;
    },

    async text(id: string): Promise<BookText> {
      const item = await readItem(id);
      const { url } = await context.client().createMediaTicket({ kind: "file", itemId: id });
      const { Name = "" } = item;
      return {
        title: Name,
        author: authorOf(item),
        source: "",
        chapters: [],
        fileUrl: url,
        fileType: fileTypeOf(item),
      };
    },

    /** Where a recording was left, in seconds. */
    async chapterStart(id: string): Promise<number> {
      const item = await readItem(id);
      const share = places.progressOf(item);
      // A recording heard whole starts over at 0. Otherwise the share is turned into seconds: 0.25
      // of an hour gives 900.
      return share < 1 ? ticksToSeconds(share * (item.RunTimeTicks ?? 0)) : 0;
    },
  };
};
