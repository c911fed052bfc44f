import { createQueue } from "../../../lib/createQueue";
import { createSharedRun } from "../../../lib/createSharedRun";
import { isRecord } from "../../../lib/isRecord";
import type { KeyValueStorage } from "../../../platform/storage/types";
import type { OwnerKey } from "../../../session/ownerKey";
import { BOOK_PLACES_KEY } from "../../../source/ownedDocuments";
import type { ServerPlace } from "../../../source/playbackRules/places";

/** How far somebody has read in a book on this device. */
export type BookPlace = {
  /** From 0 to 1. */
  progress: number;
  /** How long a recording is, in ticks. What is read has none. */
  runTicks?: number;
  /** The server doesn't know it yet. */
  unsent?: true;
  /** What the server had when this device last heard of it. */
  known?: ServerPlace;
};

type Places = Record<string, BookPlace>;

const isPlace = (value: unknown): value is BookPlace => isRecord(value) && Number.isFinite(value.progress);

/** The reading places of everybody on this device. A browser's other tabs write into the same document. */
export const createPlaceDocument = (storage: () => KeyValueStorage) => {
  const places = new Map<OwnerKey, Places>();
  /** What was noted here since the document was written. Of all else, that knows more. */
  const unwritten = new Map<string, BookPlace>();
  const enqueue = createQueue();

  const keyOf = (owner: OwnerKey, bookId: string) => `${owner} ${bookId}`;
  const placesOf = (owner: OwnerKey): Places => places.get(owner) ?? {};
  const put = (owner: OwnerKey, bookId: string, place: BookPlace) =>
    void places.set(owner, { ...placesOf(owner), [bookId]: place });

  const takeStored = async () => {
    const stored: unknown = JSON.parse((await storage().getItem(BOOK_PLACES_KEY)) ?? "null");
    for (const [owner, books] of isRecord(stored) ? Object.entries(stored) : []) {
      for (const [bookId, place] of isRecord(books) ? Object.entries(books) : []) {
        if (isPlace(place) && !unwritten.has(keyOf(owner, bookId))) put(owner, bookId, place);
      }
    }
  };
  const write = async () => {
    const written = [...unwritten];
    await storage().setItem(BOOK_PLACES_KEY, JSON.stringify(Object.fromEntries(places)));
    for (const [key, place] of written) if (unwritten.get(key) === place) unwritten.delete(key);
  };
  /** Without a storage, places last until the app ends. */
  const attempt = (task: () => Promise<void>) => enqueue(task).catch(() => {});
  const keep = createSharedRun(() =>
    attempt(async () => {
      await takeStored().catch(() => {});
      await write();
    }),
  );

  return {
    load: () => attempt(takeStored),
    owners: () => [...places.keys()],
    placesOf,
    set(owner: OwnerKey, bookId: string, place: BookPlace) {
      put(owner, bookId, place);
      unwritten.set(keyOf(owner, bookId), place);
      void keep();
    },
    drop: (owner: OwnerKey) =>
      attempt(async () => {
        await takeStored().catch(() => {});
        if (places.delete(owner)) await write();
      }),
  };
};
