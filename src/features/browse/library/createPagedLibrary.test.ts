/*
 * Tests the paged list without drawing anything: `open` makes one over a test source, the test
 * calls its methods, and then compares the state and the `start` of each request. Pages are 120
 * long on the server, whatever number of titles they bring, so the second request starts at 120.
 * Time is faked, so answers arrive when a test calls `settle`, and the wait after a failure passes
 * at once.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { LibraryPage, LibraryPageOptions } from "../../../source/contract/library";
import type { Source } from "../../../source/contract/Source";
import { createTestSource } from "../../../source/testing/createTestSource";
import { deferred } from "../../../source/testing/deferred";
import { title } from "../../../source/testing/titles";
import { createPagedLibrary } from "./createPagedLibrary";
import { prefetchLibraryPage } from "./libraryPages";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Moves the clock by nothing, but lets promises that are ready run their callbacks.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);

/**
 * The total is given apart from the ids, so a page can bring fewer titles than it stands for.
 */
const pageOf = (total: number, ...ids: string[]): LibraryPage => ({ total, items: ids.map((id) => title(id)) });

/**
 * The list isn't loaded yet when this returns: a test starts it with `reload`. `members` adds to
 * the source or replaces parts of it.
 */
const open = (answer: (options: LibraryPageOptions) => Promise<LibraryPage>, members: Partial<Source> = {}) => {
  const getLibraryPage = vi.fn((_kind: string, options: LibraryPageOptions) => answer(options));
  const { source } = createTestSource({ getLibraryPage, ...members });
  const library = createPagedLibrary(source, { kind: "movie", sort: "az" });
  const ids = () => library.state().titles.map(({ id }) => id);
  const starts = () => getLibraryPage.mock.calls.map(([, { start }]) => start);
  return { source, library, ids, starts };
};

test("pages follow one another by their size, whatever the server left out, and no title stands twice", async () => {
  const { library, ids, starts } = open(async ({ start }) =>
    start === 0 ? pageOf(200, "a", "b") : pageOf(200, "b", "c"),
  );
  library.reload();
  // Asking for more while the first page is under way adds no request, as `starts` shows at the
  // end.
  library.more();
  await settle();
  expect(library.state()).toMatchObject({ total: 200, loading: false, complete: false });
  // Two calls in a row make one request.
  library.nearEnd();
  library.nearEnd();
  await settle();
  expect(ids()).toEqual(["a", "b", "c"]);
  // Two pages cover 240 places, more than the total of 200, so the list is complete with just
  // three titles.
  expect(library.state().complete).toBe(true);
  library.nearEnd();
  expect(starts()).toEqual([0, 120]);
});

test("films that come or go on the server do so in a list that is open, as far as it is loaded", async () => {
  let films = ["a", "b", "c"];
  const { library, ids } = open(async ({ start }) =>
    start === 0 ? pageOf(200, ...films.slice(0, 2)) : pageOf(200, ...films.slice(2)),
  );
  library.reload();
  await settle();
  library.more();
  await settle();
  // The first page is now "new" and "b", the second "c" and "d". `renew` has to read both, since
  // both were loaded.
  films = ["new", "b", "c", "d"];
  void library.renew();
  // The old list stays until the new one is whole, so nothing blinks or shrinks in between.
  expect(ids()).toEqual(["a", "b", "c"]);
  await settle();
  expect(ids()).toEqual(["new", "b", "c", "d"]);
  expect(library.state()).toMatchObject({ complete: true, loading: false });
});

test("a first page shows before the library is counted, and the count follows by itself", async () => {
  const whole = deferred<LibraryPage>();
  // `counting` marks the 900 as not final, so the total has to stay undefined until a later page
  // brings 850.
  const { library, ids } = open(async ({ start }) =>
    start === 0 ? { ...pageOf(900, "a"), counting: true } : whole.promise,
  );
  library.reload();
  await settle();
  expect(ids()).toEqual(["a"]);
  expect(library.state().total).toBeUndefined();
  whole.resolve(pageOf(850, "b"));
  await settle();
  expect(library.state()).toMatchObject({ total: 850, titles: { length: 2 }, loading: false });
});

test("news of the library while it is being counted don't leave it without a count, nor with an error that is over", async () => {
  // The first count never answers, so `renew` has to start another rather than wait for it.
  let counts: () => Promise<LibraryPage> = () => new Promise(() => {});
  const { library } = open(async ({ start }) => (start === 0 ? { ...pageOf(900, "a"), counting: true } : counts()));
  library.reload();
  await settle();
  counts = () => Promise.reject(new Error("503"));
  void library.renew();
  await settle();
  // The failed count shows as an error, and the 900 of the first page still isn't passed off as
  // the total.
  expect(library.state()).toMatchObject({ error: new Error("503"), total: undefined });
  counts = async () => pageOf(850, "b");
  void library.renew();
  await settle();
  expect(library.state()).toMatchObject({ error: undefined, total: 850, loading: false });
});

test("a failing server isn't asked at every scroll, and at once when the user asks", async () => {
  let failing = false;
  const { library, ids, starts } = open(async ({ start }) => {
    if (failing) throw new Error("503");
    return pageOf(300, `from ${start}`);
  });
  library.reload();
  await settle();
  failing = true;
  library.nearEnd();
  await settle();
  expect(library.state()).toMatchObject({ error: new Error("503"), loading: false });
  // Right after a failure, scrolling asks for nothing, so the requests stay at two.
  library.nearEnd();
  expect(starts()).toEqual([0, 120]);

  // By now the wait is over and scrolling may ask again. That request fails as well, which starts
  // another wait.
  await vi.advanceTimersByTimeAsync(5000);
  library.nearEnd();
  await settle();
  failing = false;
  // `more` is the user's own wish and doesn't wait: it makes the third request at 120, the first
  // of them to succeed.
  library.more();
  await settle();
  expect(starts()).toEqual([0, 120, 120, 120]);
  expect(ids()).toEqual(["from 0", "from 120"]);
  expect(library.state().error).toBeUndefined();
});

test("a whole library that couldn't be refreshed is asked for again when the user wants it", async () => {
  let answer = async () => pageOf(1, "old");
  const { library, ids } = open(() => answer());
  library.reload();
  await settle();
  expect(library.state().complete).toBe(true);
  // The list is complete, so no next page is left to ask for. After this failure `more` has to
  // read the first page again instead.
  answer = () => Promise.reject(new Error("503"));
  library.reload();
  await settle();
  answer = async () => pageOf(1, "new");
  library.more();
  await settle();
  expect(ids()).toEqual(["new"]);
});

test("a page that arrives after a reload or after the end is dropped", async () => {
  // Holds the way to answer each request, in the order they were made, so a test can answer them
  // out of order.
  const answers: ((page: LibraryPage) => void)[] = [];
  const { library, ids } = open(() => new Promise((resolve) => answers.push(resolve)));
  library.reload();
  answers[0]?.(pageOf(500, "first"));
  await settle();
  library.more();
  library.reload();
  // Request 0 was the first page, 1 the next one and 2 the reload. The reload is answered first,
  // and "late" must not be added to it.
  answers[2]?.(pageOf(500, "fresh"));
  answers[1]?.(pageOf(500, "late"));
  await settle();
  expect(ids()).toEqual(["fresh"]);
  library.more();
  // Request 3 is still open here; its answer must leave the stopped list as it was.
  library.stop();
  answers[3]?.(pageOf(500, "later"));
  await settle();
  expect(ids()).toEqual(["fresh"]);
});

test("a view opens with its last first page, or with the one loaded ahead", async () => {
  // Settings that can't be read don't keep the page from being loaded ahead.
  const { source, library, starts } = open(async () => pageOf(1, "a"), { getSettings: () => Promise.reject() });
  await prefetchLibraryPage(source, "movie");
  await prefetchLibraryPage(source, "movie");
  expect(starts()).toEqual([0]);
  // This list was made before the page was loaded and doesn't pick it up by itself. One made
  // afterwards has it from the start, without a `reload`.
  expect(library.state().titles).toEqual([]);
  const again = createPagedLibrary(source, { kind: "movie", sort: "az" });
  expect(again.state()).toMatchObject({ titles: [{ id: "a" }], total: 1 });
});

test("what is kept of an earlier run shows until the server answers, and never after", async () => {
  const answers: ((page: LibraryPage) => void)[] = [];
  // Stands for what an earlier run stored: a page with a total of 9, there before the server has
  // answered.
  const queryStore = { get: async () => pageOf(9, "kept"), put: vi.fn(), clear: async () => {} };
  const { library, ids } = open(() => new Promise((resolve) => answers.push(resolve)), { queryStore });
  library.reload();
  await settle();
  expect(ids()).toEqual(["kept"]);
  answers[0]?.(pageOf(8, "new"));
  await settle();
  // The answer replaces both the titles and the total, so "kept" is gone rather than merged in.
  expect(library.state()).toMatchObject({ titles: [{ id: "new" }], total: 8 });
});

test("newer records take their places, and a list without any stays the same", async () => {
  const { library } = open(async () => pageOf(2, "a", "b"));
  library.reload();
  await settle();
  const before = library.state();
  library.update([title("b"), title("elsewhere")]);
  // "b" is a new object with the same content and "elsewhere" isn't in the list, so even the state
  // object has to stay the same.
  expect(library.state()).toBe(before);
  library.update([title("b", { inMyList: true })]);
  // Only the changed title becomes another object; "a" keeps its identity, so what compares by it
  // sees no change.
  expect(library.state().titles[0]).toBe(before.titles[0]);
  expect(library.state().titles[1]).toMatchObject({ inMyList: true });
});
