/*
 * Imitates a Jellyfin client over a fixed list of items, with each method a mock whose calls can
 * be checked. Reads search the list anew at each call, so a test that changes an item sees it in
 * the next reply. Sorting and requested fields are ignored: items come whole, in the order they
 * were given.
 */
import { vi } from "vitest";
import { JellyfinRequestError } from "../../jellyfin/errors";
import type { ItemPage, JellyfinItem } from "../../jellyfin/items";
import type { NextUpOptions } from "../../jellyfin/library/createLibraryReads";
import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";
import type { ItemExtras } from "../../jellyfin/replies";

/**
 * A condition that the query leaves out lets the item pass. An episode answers to its season as
 * parent, and to its series too unless recursive is false.
 */
const asksFor = (item: JellyfinItem, { ids, parentId, recursive, includeItemTypes, filters }: ItemsQuery) =>
  (!ids || ids.split(",").includes(item.Id)) &&
  (!parentId ||
    parentId === (item.Type === "Episode" ? item.SeasonId : item.SeriesId) ||
    (recursive !== false && parentId === item.SeriesId)) &&
  (filters !== "IsResumable" || Boolean(item.UserData?.PlaybackPositionTicks)) &&
  (!includeItemTypes || includeItemTypes.split(",").includes(item.Type ?? ""));

/** A client of a server that holds these items. Tests make single reads fail by their mocks. */
export const createTestServer = (...items: JellyfinItem[]) => ({
  getItem: vi.fn(async (id: string): Promise<JellyfinItem> => {
    const item = items.find(({ Id }) => Id === id);
    if (!item) throw new JellyfinRequestError(404, `/Items/${id}`, "");
    return item;
  }),
  getItems: vi.fn(async (query: ItemsQuery): Promise<ItemPage> => {
    // The total counts what matched before the page is cut out: 60 matches without a limit give 50
    // items and a total of 60.
    const found = items.filter((item) => asksFor(item, query));
    const { startIndex = 0, limit = 50 } = query;
    return { Items: found.slice(startIndex, startIndex + limit), TotalRecordCount: found.length };
  }),
  getNextUp: vi.fn(async (_userId: string, { seriesId }: NextUpOptions = {}): Promise<JellyfinItem[]> => {
    // The order of the given items decides, not the episode numbers. One that is partly watched
    // still counts as next.
    const next = items.find((item) => item.Type === "Episode" && item.SeriesId === seriesId && !item.UserData?.Played);
    return next ? [next] : [];
  }),
  updateItemUserData: vi.fn(async () => undefined),
  getItemRemoteTrailers: vi.fn(
    async (_userId: string, _id: string): Promise<ItemExtras> => ({ RemoteTrailers: [], Taglines: [], Studios: [] }),
  ),
});
