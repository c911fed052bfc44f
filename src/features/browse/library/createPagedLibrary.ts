import { createSignal } from "../../../lib/createSignal";
import { uniqueBy } from "../../../lib/lists";
import type { LibraryPage } from "../../../source/contract/library";
import type { Source } from "../../../source/contract/Source";
import type { Title } from "../../../source/contract/titles";
import { keepEqual } from "../../../source/query/keepEqual";
import { askQuery, peekQuery } from "../../../source/query/queriesOf";
import { firstPageQuery, type LibraryView, loadLibraryPage, pageSize } from "./libraryPages";

type LibraryState = {
  titles: readonly Title[];
  /** How many the server has; unknown until it has counted them. */
  total?: number;
  loading: boolean;
  error: unknown;
  /** Whether there are no more to load. */
  complete: boolean;
};

/** After a failure, scrolling alone asks the server again no sooner than this. */
const PAUSE_MS = 5000;

/** The titles of one view of the library, loaded page by page. */
export const createPagedLibrary = (source: Source, view: LibraryView) => {
  const changes = createSignal();
  const firstPage = firstPageQuery(view);
  const held = peekQuery(source, firstPage);
  let state: LibraryState = {
    titles: held?.items ?? [],
    total: held?.counting ? undefined : held?.total,
    loading: true,
    error: undefined,
    complete: false,
  };
  /** Where the next page starts. It moves on by whole pages, however many titles of one the server has left out. */
  let start = 0;
  let ids = new Set<string>();
  let failedAt = Number.NEGATIVE_INFINITY;
  let latest = 0;

  const show = (change: Partial<LibraryState>) => {
    state = { ...state, ...change };
    changes.tell();
  };

  const countOf = ({ total, counting }: LibraryPage) => (counting ? state.total : total);

  /** Answers how to learn whether something newer has been asked for since. */
  const begin = () => {
    latest += 1;
    const own = latest;
    return () => own === latest;
  };

  const load = async () => {
    const first = start === 0;
    const isLatest = begin();
    show({ loading: true });
    try {
      const page = first
        ? await askQuery(source, firstPage, (kept) => isLatest() && show({ titles: kept.items, total: countOf(kept) }))
        : await loadLibraryPage(source, view, start);
      if (!isLatest()) return;
      const { items, total, counting } = page;
      start += pageSize(start);
      if (first) ids = new Set();
      // A server whose library changes meanwhile may tell a title twice.
      const added = items.filter(({ id }) => !ids.has(id) && ids.add(id));
      const titles = first ? added : [...state.titles, ...added];
      show({ titles, total: countOf(page), loading: false, error: undefined, complete: start >= total });
      if (counting) void load();
    } catch (error) {
      if (!isLatest()) return;
      failedAt = Date.now();
      show({ loading: false, error });
    }
  };

  const more = () => {
    if (!state.loading && !state.complete) void load();
  };

  /** Reads again what is loaded, all of which stays on screen meanwhile. */
  const renew = async () => {
    if (start === 0) return more();
    const isLatest = begin();
    const pages: LibraryPage[] = [];
    try {
      for (let from = 0; from < start; from += pageSize(from)) {
        pages.push(await loadLibraryPage(source, view, from));
        if (!isLatest()) return;
      }
      const all = pages.flatMap(({ items }) => items);
      const titles = uniqueBy(all, ({ id }) => id);
      ids = new Set(titles.map(({ id }) => id));
      const last = pages.at(-1)!;
      const complete = start >= last.total;
      const kept = keepEqual(state.titles, titles);
      show({ titles: kept, total: countOf(last), loading: false, error: undefined, complete });
      // This may have broken off the read that counts them.
      if (last.counting) void load();
    } catch {
      if (isLatest()) show({ loading: false });
    }
  };

  return {
    state: () => state,
    subscribe: changes.listen,

    /** Loads from the first page on. */
    reload() {
      start = 0;
      // Should this fail, the first page is what the next attempt asks for.
      state = { ...state, complete: false };
      void load();
    },

    /** Goes on after a stop. */
    resume() {
      if (start === 0) void load();
    },

    more,
    renew,

    /** The same when the user comes near the end, which is told again and again. */
    nearEnd() {
      if (Date.now() - failedAt >= PAUSE_MS) more();
    },

    /** Takes over newer records of titles in the list. */
    update(fresh: readonly Title[]) {
      const byId = new Map(fresh.map((title) => [title.id, title]));
      const titles = state.titles.map((title) => keepEqual(title, byId.get(title.id) ?? title));
      if (titles.some((title, place) => title !== state.titles[place])) show({ titles });
    },

    /** Leaves an answer on its way unheard. */
    stop() {
      latest += 1;
      state = { ...state, loading: false };
    },
  };
};

export type PagedLibrary = ReturnType<typeof createPagedLibrary>;
