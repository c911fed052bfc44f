/*
 * Checks how anime is told apart from other films and how library pages with or without it are put
 * together. A mocked server answers three kinds of questions: what the anime library holds, items
 * by id, and a run of the whole library. The lists under test read ids first, filter them, and
 * then ask for the items of one page by id. Counting the mocked calls shows which reads were
 * shared or kept, so each test builds its own server and lists.
 */
import { describe, expect, test, vi } from "vitest";
import type { JellyfinItem } from "../../jellyfin/items";
import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";
import { createTestContext } from "../../source/testing/createTestContext";
import { film } from "../testing/items";
import { type AnimePageOptions, createAnimeLists } from "./createAnimeLists";

const anime = (Id: string) => film(Id, { Genres: ["Anime"] });

/** A server with one library named "anime", and others. Items are sorted as they are given. */
const serverWith = (items: JellyfinItem[], inAnimeLibrary: string[] = []) => {
  // The name is compared trimmed and in lower case, so " Anime " counts as the anime library while
  // "Anime Movies" doesn't.
  const getViews = vi.fn(async () => ({
    Items: [
      { Id: "films", Name: "Anime Movies" },
      { Id: "anime", Name: " Anime " },
    ],
  }));
  // The order of the checks matters: a question with a parent is the read of the anime library,
  // one with ids is a page or a look-up, and what is left is a slice of the list.
  const getItems = vi.fn(async ({ parentId, ids, startIndex = 0, limit = 50 }: ItemsQuery) => {
    if (parentId) return { Items: inAnimeLibrary.map((id) => film(id)) };
    const wanted = ids?.split(",");
    // By id, the server answers in an order of its own.
    if (wanted) return { Items: items.filter(({ Id }) => wanted.includes(Id)).reverse() };
    // The total covers the whole library, not the slice, because the lists work out from it how
    // many items are still unread.
    return { Items: items.slice(startIndex, startIndex + limit), TotalRecordCount: items.length };
  });
  const { context } = createTestContext({ client: { getViews, getItems } });
  return { context, getViews, getItems, lists: createAnimeLists(context) };
};

const page = (more: Partial<AnimePageOptions> = {}): AnimePageOptions => ({
  sort: "az",
  anime: "exclude",
  start: 0,
  limit: 10,
  ...more,
});

const idsOf = (items: JellyfinItem[]) => items.map(({ Id }) => Id).join(" ");

describe("the anime among given ids", () => {
  test("is told by the items and by the anime library", async () => {
    const { lists, getItems } = serverWith([anime("a"), film("b"), film("c")], ["c", "gone"]);
    // "a" is anime by its genre and "c" by the library. "gone" has no item on the server, yet
    // stays because the library lists it. The second "a" is dropped before the look-up.
    const found = await lists.animeAmongIds("ana", ["a", "b", "c", "gone", "a"]);
    expect([...found].sort()).toEqual(["a", "c", "gone"]);
    expect(getItems).toHaveBeenLastCalledWith(expect.objectContaining({ ids: "a,b,c,gone" }));
  });

  test("needs no look-up for no ids", async () => {
    const { lists, getItems } = serverWith([anime("a")]);
    expect((await lists.animeAmongIds("ana", [])).size).toBe(0);
    expect(getItems).toHaveBeenCalledTimes(1); // the anime library's own list
  });
});

test("the anime library is read once for all callers, and again after five minutes", async () => {
  const { lists, getViews } = serverWith([]);
  // Only the date is faked, so promises still settle by themselves. The clock stands still until
  // it is set, which makes the kept read exactly 300,000 ms old.
  vi.useFakeTimers({ toFake: ["Date"] });
  await Promise.all([lists.animeLibrary("ana"), lists.animeLibrary("ana")]);
  expect(getViews).toHaveBeenCalledTimes(1);
  vi.setSystemTime(Date.now() + 300_000);
  await lists.animeLibrary("ana");
  expect(getViews).toHaveBeenCalledTimes(2);
  // Reads are kept by user, so another user's first question goes to the server even though the
  // last read is fresh.
  await lists.animeLibrary("ben");
  expect(getViews).toHaveBeenCalledTimes(3);
  vi.useRealTimers();
});

describe("a library page", () => {
  const items = [film("a"), anime("b"), film("c"), film("d"), film("e")];

  test("leaves anime out and keeps the order", async () => {
    const { lists } = serverWith(items, ["d"]);
    // Without "b" (genre) and "d" (library), "a c e" is left; start 1 and limit 2 cut out "c e".
    // The server answers these ids reversed, so the order has to be restored from the list.
    const { Items, TotalRecordCount } = await lists.animePage("ana", "movie", page({ start: 1, limit: 2 }));
    expect(idsOf(Items)).toBe("c e");
    expect(TotalRecordCount).toBe(3);
  });

  test("holds nothing but anime, and nothing beyond the end", async () => {
    const { lists } = serverWith(items, ["d"]);
    expect(idsOf((await lists.animePage("ana", "movie", page({ anime: "only" }))).Items)).toBe("b d");
    expect(await lists.animePage("ana", "movie", page({ anime: "only", start: 5 }))).toEqual({
      Items: [],
      TotalRecordCount: 2,
    });
  });

  test("that comes first doesn't wait for the count of a large library, and the list is read once", async () => {
    // Every tenth item is anime: 410 of 4100, which leaves 3690 others.
    const many = Array.from({ length: 4100 }, (_, index) => (index % 10 ? film(`${index}`) : anime(`${index}`)));
    const { lists, getItems } = serverWith(many);
    // Drops a start of 0 or none, so that only slices behind the beginning of the list are
    // counted.
    const starts = () => getItems.mock.calls.flatMap(([{ startIndex }]) => startIndex || []);
    const first = await lists.animePage("ana", "movie", page());
    expect(idsOf(first.Items)).toBe("1 2 3 4 5 6 7 8 9 11");
    // The first 400 items hold 360 that are no anime. The 3700 behind them are counted unfiltered,
    // so the total of 4060 is a guess until `counting` is gone.
    expect(first).toMatchObject({ TotalRecordCount: 360 + 3700, counting: true });
    expect(starts()).toEqual([]);

    // A page that doesn't start at 0 needs the exact list. The beginning is reused, and only the
    // slices from 400 and 2400 are read.
    const second = await lists.animePage("ana", "movie", page({ start: 10 }));
    expect(second).toMatchObject({ TotalRecordCount: 3690, Items: { length: 10 } });
    expect(starts()).toEqual([400, 2400]);
    expect(await lists.animePage("ana", "movie", page())).toEqual({ Items: first.Items, TotalRecordCount: 3690 });

    getItems.mockClear();
    // The list is held by now, so both calls are for items: 150 ids are too many for one question.
    await lists.animePage("ana", "movie", page({ start: 100, limit: 150 }));
    expect(getItems).toHaveBeenCalledTimes(2);
  });

  test("fails when the list can't be read, and tries again the next time", async () => {
    const { lists, getItems } = serverWith(items);
    // Read beforehand, so that the rejection hits the list. A failed read of the anime library
    // would be swallowed and taken as an empty one.
    await lists.animeLibrary("ana");
    getItems.mockRejectedValueOnce(new Error("offline"));
    await expect(lists.animePage("ana", "movie", page())).rejects.toThrow("offline");
    expect(idsOf((await lists.animePage("ana", "movie", page())).Items)).toBe("a c d e");
  });
});
