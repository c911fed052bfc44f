/*
 * Chooses between the server and the copies on the device for each book operation apart from the
 * outline's. The list goes by the online state, a single book tries the server first, and a text
 * is taken from the device first. Places are awaited before books are built, since progress is
 * read from them. Changes are written to the places, and "books" is emitted once reading or
 * listening has stopped.
 */
import type { Pictures } from "../../../catalog/mapping/pictures";
import { secondsToTicks } from "../../../lib/ticks";
import type { BookOperations } from "../../../source/contract/books";
import type { SourceContext } from "../../../source/SourceContext";
import type { OfflineMedia } from "../../../source/savedMedia/createOfflineMedia";
import type { MediaToSave } from "../../../source/savedMedia/SavedMediaRecord";
import type { BookPlaces } from "../places/createBookPlaces";
import { createBookReads } from "./createBookReads";
import { bookToSave, createSavedBooks } from "./savedBooks";

/** So close to its end, a recording was heard whole. */
const END_SEC = 10;

type BooksParts = { pictures: () => Pictures; places: BookPlaces; savedMedia: OfflineMedia };

/** The books of the server, and those that the device keeps for when the server is away. */
export const createBooksApi = (context: SourceContext, { pictures, places, savedMedia }: BooksParts) => {
  const server = createBookReads(context, { pictures, places });
  const saved = createSavedBooks(savedMedia, places);

  const operations: Omit<BookOperations, "getBookOutline" | "saveBookOutline"> = {
    async getBooks() {
      context.session();
      await places.ready();
      // Offline with nothing saved, the server is asked all the same, so the user doesn't get an
      // empty shelf in place of an error.
      if (!context.isOnline() && saved.count() > 0) return saved.books();
      return server.books();
    },
    async getBook(id) {
      await places.ready();
      // Not awaited, so the book doesn't wait for the places to be sent.
      if (context.isOnline()) void places.flush();
      try {
        return await server.book(id);
      } catch (error) {
        // A failure to read the saved copy counts as having none, so that the server's error is
        // the one thrown.
        const kept = await saved.book(id).catch(() => null);
        if (!kept) throw error;
        return kept;
      }
    },
    getBookText: async (id) => (await saved.text(id)) ?? server.text(id),
    // Without a chapter, the book's id is the track's own, which holds as an audiobook has the id
    // of its first file. "exact" comes last, so a wish can't switch it off.
    getAudiobookUrl: (id, chapterId = id, wish) => context.source.getTrackUrl(chapterId, { ...wish, exact: true }),
    async getChapterStart(chapterId) {
      await places.ready();
      try {
        return await server.chapterStart(chapterId);
      } catch (error) {
        // From its beginning it would lose the place that the server knows.
        if (context.isOnline()) throw error;
        return places.localSeconds(chapterId);
      }
    },
    async setChapterPlace(chapterId, { positionSec, durationSec, listening }, told) {
      // Written so that NaN is turned away along with 0 and less; the division below needs a real
      // length.
      if (!(durationSec > 0)) return;
      // Of 3600 seconds, 900 give 0.25, and from 3590 on the share is 1.
      const share = positionSec >= durationSec - END_SEC ? 1 : positionSec / durationSec;
      await places.saveRecording(chapterId, share, secondsToTicks(durationSec), { throttled: listening, told });
      if (!listening) context.emit("books");
    },
    async setBookProgress(id, progress, { reading = false } = {}) {
      await places.save(id, progress, reading);
      if (!reading) context.emit("books");
    },
  };

  return {
    operations,
    bookToSave: async (id: string): Promise<MediaToSave> => {
      // The text is asked of the server directly, not through getBookText, which could answer with
      // the address of a copy already on the device.
      const [book, text] = await Promise.all([operations.getBook(id), server.text(id)]);
      return bookToSave(book, text, (chapterId) => context.source.getTrackUrl(chapterId));
    },
  };
};
