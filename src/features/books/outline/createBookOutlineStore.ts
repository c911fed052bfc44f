/*
 * Keeps the outlines of books in one entry of the device's storage, by server and book. `keep`
 * shortens an outline, dates it and writes it with the others, of which the oldest go when room
 * runs out. `get` checks what was stored as if it came from outside. Changes run through one
 * queue, since each of them reads and rewrites the whole entry.
 */
import { createQueue } from "../../../lib/createQueue";
import { isRecord } from "../../../lib/isRecord";
import type { KeyValueStorage } from "../../../platform/storage/types";
import type { ReaderOutline, TocEntry } from "../../../source/contract/books";
import { readBookOutline, withPages } from "./readBookOutline";
import { MAX_TOC_ENTRIES } from "./tocFromNavigation";

const OUTLINES_KEY = "velmoria-book-outlines";
const KEPT_OUTLINES = 200;
const KEPT_CHARACTERS = 400_000;
const TITLE_CHARACTERS = 200;
const HREF_CHARACTERS = 500;

type Outlines = Record<string, unknown>;

/**
 * With or without a slash at its end, a server gives the same key. Without a book the key is the
 * prefix of all that server's books; its bar keeps a longer address that begins alike from
 * matching.
 */
const keyOf = (serverUrl: string, bookId = "") => `${serverUrl.replace(/\/+$/, "")}|${bookId}`;

/**
 * An outline without a usable date counts as the oldest, and is the first to go.
 */
const keptAt = (outline: unknown) => (isRecord(outline) && typeof outline.at === "number" ? outline.at : 0);

/** The newest, as many as there is room for. */
const withinLimits = (outlines: Outlines): Outlines => {
  const newestFirst = Object.entries(outlines).sort(([, one], [, other]) => keptAt(other) - keptAt(one));
  const kept: Outlines = {};
  let characters = 0;
  for (const [key, outline] of newestFirst.slice(0, KEPT_OUTLINES)) {
    characters += key.length + JSON.stringify(outline).length;
    // The first that doesn't fit ends the list, so smaller and older ones behind it go too.
    if (characters > KEPT_CHARACTERS) break;
    kept[key] = outline;
  }
  return kept;
};

/**
 * A title may be cut, but a cut link would lead elsewhere, so a line whose link is too long is
 * dropped. The count is limited first: later lines don't move up.
 */
const shorten = (toc: readonly TocEntry[]) =>
  toc
    .slice(0, MAX_TOC_ENTRIES)
    .map(({ title, href, level }) => ({ title: title.slice(0, TITLE_CHARACTERS), href, level }))
    .filter(({ href }) => href.length <= HREF_CHARACTERS);

/** The outlines of the books that were read on this device, for everybody who uses it. */
export const createBookOutlineStore = (storage: () => KeyValueStorage, now = Date.now) => {
  const enqueue = createQueue();
  const readAll = async (): Promise<Outlines> => {
    try {
      // Nothing stored, damaged JSON or a failing storage all read as no outlines.
      const stored: unknown = JSON.parse((await storage().getItem(OUTLINES_KEY)) ?? "null");
      return isRecord(stored) ? stored : {};
    } catch {
      return {};
    }
  };

  // The reading belongs inside the queue: two changes that began from the same state would lose
  // one of them. A failed write rejects, which `keep` swallows and `forget` passes on.
  const change = (make: (all: Outlines) => Outlines) =>
    enqueue(async () => {
      await storage().setItem(OUTLINES_KEY, JSON.stringify(make(await readAll())));
    });

  return {
    async get(serverUrl: string, bookId: string): Promise<ReaderOutline | null> {
      const kept = (await readAll())[keyOf(serverUrl, bookId)];
      const outline = isRecord(kept) ? readBookOutline({ pages: kept.pages, chapters: kept.toc }) : null;
      if (!outline || (!outline.pages && !outline.chapters.length)) return null;
      return { ...withPages(outline.pages), toc: outline.chapters };
    },
    async keep(serverUrl: string, bookId: string, outline: ReaderOutline) {
      const pages = withPages(outline.pages);
      const toc = shorten(outline.toc);
      // An empty outline doesn't replace one that was kept before.
      if (!pages.pages && !toc.length) return;
      const outlined = { ...pages, toc, at: now() };
      // A full storage: the next reading brings it again.
      await change((all) => withinLimits({ ...all, [keyOf(serverUrl, bookId)]: outlined })).catch(() => {});
    },
    /** Forgets what was read of a server's books, which the next reading brings again. */
    forget: (serverUrl: string) =>
      change((all) => Object.fromEntries(Object.entries(all).filter(([key]) => !key.startsWith(keyOf(serverUrl))))),
  };
};

export type BookOutlineStore = ReturnType<typeof createBookOutlineStore>;
