/*
 * Wires together what the app needs for books: the reading places, the library with its
 * operations, and the outlines. The places are made first, because the library takes progress from
 * them. Library and outline operations are spread into one object, as neither covers all of
 * BookOperations alone.
 */
import type { Pictures } from "../../catalog/mapping/pictures";
import type { KeyValueStorage } from "../../platform/storage/types";
import { ownerOf } from "../../session/ownerKey";
import type { BookOperations } from "../../source/contract/books";
import { BOOK_PROGRESS_KEY, type DataOwner, ownedKey } from "../../source/ownedDocuments";
import type { SourceContext } from "../../source/SourceContext";
import type { OfflineMedia } from "../../source/savedMedia/createOfflineMedia";
import { createBooksApi } from "./library/createBooksApi";
import { createBookOutlineApi } from "./outline/createBookOutlineApi";
import { createBookOutlineStore } from "./outline/createBookOutlineStore";
import { createBookPlaces, type PlacesClient } from "./places/createBookPlaces";

type BooksParts = {
  storage: () => KeyValueStorage;
  clientForOwner: (owner: string) => Promise<PlacesClient | null>;
  pluginVersion: () => string | undefined;
  pictures: () => Pictures;
  savedMedia: OfflineMedia;
};

/** All that the app knows of books, and how far they are read. */
export const createBooks = (context: SourceContext, parts: BooksParts) => {
  const { storage, clientForOwner, pluginVersion, pictures, savedMedia } = parts;
  const places = createBookPlaces(context.owner, {
    storage,
    clientForOwner,
    // Reads the document kept under this owner's own key, so one user's progress isn't taken for
    // another's.
    olderCopy: (owner) => context.readJson(ownedKey(BOOK_PROGRESS_KEY, owner)),
  });
  const library = createBooksApi(context, { pictures, places, savedMedia });
  const outlines = createBookOutlineStore(storage);
  const operations: BookOperations = {
    ...library.operations,
    ...createBookOutlineApi(context, { outlines, pluginVersion }),
  };
  return {
    operations,
    places,
    bookToSave: library.bookToSave,
    // Places are dropped for one user of a server, outlines for the whole server, so other users
    // of that server lose their stored outlines too. If dropping the places fails, the outlines
    // stay.
    async forget({ serverUrl, userId }: DataOwner) {
      await places.drop(ownerOf(serverUrl, userId));
      await outlines.forget(serverUrl);
    },
  };
};
