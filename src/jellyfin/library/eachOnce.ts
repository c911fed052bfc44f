import type { ItemPage, JellyfinItem } from "../items";
import { itemsOf } from "./itemsOf";

/** Some servers name an item twice in one list. Playlists may hold one twice on purpose: they aren't for this. */
export const eachOnce = (items: readonly JellyfinItem[]): JellyfinItem[] => {
  const byId = new Map<string, JellyfinItem>();
  for (const item of items) if (item?.Id && !byId.has(item.Id)) byId.set(item.Id, item);
  return [...byId.values()];
};

export const pageOfEachOnce = (page: ItemPage | JellyfinItem[]): ItemPage => ({
  ...(Array.isArray(page) ? {} : page),
  Items: eachOnce(itemsOf(page)),
});
