/*
 * Brings books into the app: their operations, screens, unsent reading places and copies on the
 * device. The operations, the sending of places, the wiping of a user's data and the saving of a
 * book share one lazily made `books`, so the first of them to need it loads the code.
 */
import { lazily } from "../../lib/lazily";
import { loadedLater } from "../../lib/loadedLater";
import type { RouteOf } from "../../navigation/routes/Route";
import { deviceStorage } from "../../platform/storage/deviceStorage";
import type { BookOperations } from "../../source/contract/books";
import { BOOK_PLACES_KEY } from "../../source/ownedDocuments";
import { type Feature, type FeatureData, screen } from "./Feature";

/** Apart from other work, and from the first screen's own requests. */
const PLACES_AFTER_MS = 4500;

/** The server's books, to be read and heard. */
export const books = {
  flags: ["books"],
  data(context, { services, pictures, savedMedia }): FeatureData<BookOperations> {
    const { clientForOwner, capabilities, sessionStore } = services;
    // Set as soon as loading begins, so that `sendPlaces` knows that the code is wanted anyway and
    // needn't look into the storage.
    let isOpen = false;
    const books = lazily(async () => {
      isOpen = true;
      // The code and the saved files don't depend on each other, so they are fetched side by side.
      const [{ createBooks }, kept] = await Promise.all([
        import("../../features/books/createBooks"),
        savedMedia.files(),
      ]);
      return createBooks(context, {
        storage: deviceStorage,
        clientForOwner,
        // Looked up at each call, since the server's address and its plugin can change after the
        // books are made.
        pluginVersion: () => capabilities.getCapabilities(sessionStore.getState().serverUrl).plugin?.version,
        pictures,
        savedMedia: kept,
      });
    });
    const sendPlaces = async () => {
      // Calling `books()` would load all their code, so the stored text is searched first. With
      // nothing stored, or no "unsent" in it, the work ends here.
      const isNeeded = isOpen || (await deviceStorage().getItem(BOOK_PLACES_KEY))?.includes('"unsent"');
      if (isNeeded) await (await books()).places.flush();
    };
    // Nothing below loads the books by being listed; only a call does. Forgetting an owner loads
    // them even if no book was opened.
    return {
      operations: loadedLater<BookOperations>(
        {
          getBooks: true,
          getBook: true,
          getBookText: true,
          getAudiobookUrl: true,
          getChapterStart: true,
          setChapterPlace: true,
          setBookProgress: true,
          getBookOutline: true,
          saveBookOutline: true,
        },
        async () => (await books()).operations,
      ),
      offlineWork: [{ startAfterMs: PLACES_AFTER_MS, flushAll: () => sendPlaces().catch(() => {}) }],
      ownedData: [{ what: "book places", forget: async (owner) => (await books()).forget(owner) }],
      saved: { book: async (id) => (await books()).bookToSave(id) },
    };
  },
  screens: {
    books: screen(
      async () => (await import("../../features/books/shelf/BooksScreen")).BooksScreen,
      () => ({}),
    ),
    book: screen(
      async () => (await import("../../features/books/book/BookScreen")).BookScreen,
      ({ id }: RouteOf<"book">) => ({ id }),
      ({ id }) => [id],
    ),
    read: screen(
      async () => (await import("../../features/books/reader/ReaderScreen")).ReaderScreen,
      ({ id, at }: RouteOf<"read">) => ({ id, at }),
      ({ id, at }) => [id, at],
    ),
  },
} satisfies Feature;
