/*
 * Turns a book into what offline storage keeps, and such records back into books and texts.
 * `bookToSave` lists the files with addresses that are resolved when asked for, and puts the rest
 * into `data`. `createSavedBooks` reads that data back, lays this device's progress over the
 * stored one, and takes the addresses of cover and text from the store. Both halves have to agree
 * on `SavedBook` and `artOf`, since `data` is cast on the way back, not checked.
 */
import { withoutToken } from "../../../lib/withoutToken";
import type { Book, BookText } from "../../../source/contract/books";
import type { OfflineMedia } from "../../../source/savedMedia/createOfflineMedia";
import type { FileSource, MediaToSave, SavedMediaRecord } from "../../../source/savedMedia/SavedMediaRecord";
import type { BookPlaces } from "../places/createBookPlaces";
import { shareHeard } from "./bookRecords";

type SavedBook = { book: Book; text: Omit<BookText, "fileUrl"> };

const artOf = (bookId: string) => `book-${bookId}`;

/** What is kept of a book: its file, or its recordings, and its cover. */
export const bookToSave = (
  book: Book,
  { fileUrl, ...text }: BookText,
  audioUrl: (chapterId: string) => Promise<string>,
): MediaToSave => {
  const isRead = book.formats.includes("ebook");
  // A book in both formats gives its file and its recordings; one without chapters adds no tracks.
  const recordings = book.formats.includes("audiobook") ? (book.chapters ?? []) : [];
  const files: FileSource[] = [
    { kind: "art", id: artOf(book.id), url: () => book.cover },
    ...(isRead ? [{ kind: "book", id: book.id, url: () => fileUrl } as const] : []),
    ...recordings.map(({ id }) => ({ kind: "track", id, url: () => audioUrl(id) }) as const),
  ];
  // The record outlives the session, so the cover goes in without its token. `fileUrl` was split
  // off above, as `text` later asks the store for the kept file's address.
  const data: SavedBook = { book: { ...book, cover: withoutToken(book.cover) ?? "" }, text };
  return { name: book.title, data, files };
};

/** The books that this device keeps, as the server would answer them. */
export const createSavedBooks = (store: OfflineMedia, places: Pick<BookPlaces, "localProgress">) => {
  const toBook = async ({ id, data }: SavedMediaRecord): Promise<Book> => {
    const { book } = data as SavedBook;
    // Where this device knows no place, the progress that was saved with the record stands.
    const here = <Part extends { id: string; progress?: number }>(part: Part): Part => ({
      ...part,
      progress: places.localProgress(part.id) ?? part.progress,
    });
    // A book with chapters gets its progress from theirs, so its own id isn't looked up.
    const chapters = book.chapters?.map(here);
    return {
      ...(chapters ? { ...book, chapters, progress: shareHeard(chapters) } : here(book)),
      cover: (await store.fileUrl("art", artOf(id))) ?? book.cover,
    };
  };
  return {
    count: () => store.list("book").length,
    books: () => Promise.all(store.list("book").map(toBook)),
    async book(id: string) {
      const record = store.get("book", id);
      return record && toBook(record);
    },
    /** Null also for a book whose file isn't kept. */
    async text(id: string): Promise<BookText | null> {
      const record = store.get("book", id);
      const fileUrl = record && (await store.fileUrl("book", id));
      return fileUrl ? { ...(record.data as SavedBook).text, fileUrl } : null;
    },
  };
};
