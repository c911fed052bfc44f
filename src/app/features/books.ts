/*
 * Describes the books feature: its operations, the reader's places in books, what can be saved to
 * the device, and its screens. The code for places, library and outlines is imported only when it
 * is needed. The library is built on the places store, and the offline flush and the forgetting of
 * a user go to that same store.
 */
import { lazily } from "../../lib/lazily";
import type { RouteOf } from "../../navigation/routes/Route";
import { deviceStorage } from "../../platform/storage/deviceStorage";
import { ownerOf } from "../../session/ownerKey";
import type { BookOperations } from "../../source/contract/books";
import { BOOK_PROGRESS_KEY, ownedKey } from "../../source/ownedDocuments";
import { type Feature, type FeatureData, screen } from "./Feature";
import { loadedLater } from "./loadedLater";

/** Apart from other work, and from the first screen's own requests. */
const PLACES_AFTER_MS = 4500;

/** The server's books, to be read and heard. */
export const books = {
  flags: ["books"],
  data(context, { services, pictures, savedMedia }): FeatureData<BookOperations> {
    // One store for the library, offlineWork and ownedData below. With a store each, a flush could
    // miss places that were set through the library.
    const places = lazily(async () => {
      const { createBookPlaces } = await import("../../books/places/createBookPlaces");
      return createBookPlaces(context.owner, {
        storage: deviceStorage,
        clientForOwner: services.clientForOwner,
        // The key is built from the owner that is asked about, which needn't be context.owner.
        olderCopy: (owner) => context.readJson(ownedKey(BOOK_PROGRESS_KEY, owner)),
      });
    });
    // Waits for the places store and the saved files before the library is made, so the first call
    // fails if either of them can't be had.
    const library = lazily(async () => {
      const { createBooksApi } = await import("../../books/library/createBooksApi");
      return createBooksApi(context, { pictures, places: await places(), savedMedia: await savedMedia.files() });
    });
    // Needs no lazily of its own: only the loader of the operations calls it, and loadedLater
    // keeps what that loader gave.
    const outlines = async () => {
      const { createBookOutlineApi } = await import("../../books/outline/createBookOutlineApi");
      const { createBookOutlineStore } = await import("../../books/outline/createBookOutlineStore");
      const serverUrl = () => services.sessionStore.getState().serverUrl;
      return createBookOutlineApi(context, {
        outlines: createBookOutlineStore(deviceStorage),
        // Given as a function, so the server's address and its plugin are looked up when the
        // version is needed, not when the outlines are made. It is undefined where the
        // capabilities name no plugin.
        pluginVersion: () => services.capabilities.getCapabilities(serverUrl()).plugin?.version,
      });
    };
    // The first call of any operation loads the library and then the outlines, even if it needs
    // just one of them. Saving a book goes to the library alone.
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
        async () => ({ ...(await library()).operations, ...(await outlines()) }),
      ),
      offlineWork: [{ startAfterMs: PLACES_AFTER_MS, flushAll: async () => (await places()).flush() }],
      ownedData: [
        {
          what: "book places",
          // The owner is made from the server and user passed in, so places can be dropped for an
          // account other than the current one.
          forget: async ({ serverUrl, userId }) => (await places()).drop(ownerOf(serverUrl, userId)),
        },
      ],
      saved: { book: async (id) => (await library()).bookToSave(id) },
    };
  },
  screens: {
    books: screen(
      async () => (await import("../../books/shelf/BooksScreen")).BooksScreen,
      () => ({}),
    ),
    book: screen(
      async () => (await import("../../books/book/BookScreen")).BookScreen,
      ({ id }: RouteOf<"book">) => ({ id }),
      ({ id }) => [id],
    ),
    read: screen(
      async () => (await import("../../books/reader/ReaderScreen")).ReaderScreen,
      ({ id, at }: RouteOf<"read">) => ({ id, at }),
      ({ id, at }) => [id, at],
    ),
  },
} satisfies Feature;
