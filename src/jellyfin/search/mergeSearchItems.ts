/*
 * Joins two lists of search finds into one page without duplicates, keeping the order of the first
 * list and then the second. Each item passes the type filter, then is turned into a few text keys;
 * one key in common with an item already kept is enough to drop it. The key builders normalise
 * case and spaces and yield an empty text for missing data, which is filtered out so that two
 * items never match by what both lack.
 */
import { clamp } from "../../lib/clamp";
import { TICKS_PER_MINUTE } from "../../lib/ticks";
import type { ItemPage, JellyfinItem } from "../items";
import type { ItemSearchQuery } from "./ItemSearchQuery";
import { itemType, matchesIncludedItemType, wantedItemTypes } from "./itemTypes";

/** Joins two lists of finds. Of items that share a duplicate key, the first stays. */
export const mergeSearchItems = (
  query: Pick<ItemSearchQuery, "includeItemTypes" | "limit">,
  first: JellyfinItem[],
  second: JellyfinItem[],
): ItemPage => {
  const wanted = wantedItemTypes(query.includeItemTypes);
  // A limit of 0 still lets one item through, and without a limit there are at most 80.
  const most = clamp(query.limit ?? 80, 1, 400);
  const seen = new Set<string>();
  const items: JellyfinItem[] = [];
  for (const item of [...first, ...second]) {
    if (items.length >= most) break;
    if (!matchesIncludedItemType(itemType(item), wanted)) continue;
    const keys = buildSearchDuplicateKeys(item);
    // The keys of a dropped item aren't remembered, so a later item that resembles only the
    // dropped one is kept.
    if (keys.some((key) => seen.has(key))) continue;
    for (const key of keys) seen.add(key);
    items.push(item);
  }
  return { Items: items, TotalRecordCount: items.length };
};

/** What two entries of one film share: the id, the presentation, the provider ids, or name, year and length. */
const buildSearchDuplicateKeys = (item: JellyfinItem): string[] => {
  const type = itemType(item) || "unknown";
  // The id key is the only one without the type, so equal ids match even where one entry lacks its
  // type.
  const id = plain(item.Id);
  const presentation = plain(item.PresentationUniqueKey);
  const providers = providerKey(item.ProviderIds ?? {});
  const name = plain(item.Name).replace(/\s+/g, " ");
  return [
    id && `id:${id}`,
    presentation && `presentation:${type}:${presentation}`,
    providers && `providers:${type}:${providers}`,
    name && `semantic:${type}:${name}:${item.ProductionYear ?? 0}:${minutes(item)}`,
  ].filter((key) => key !== "");
};

const plain = (text = "") => text.trim().toLowerCase();

/**
 * A missing length counts as 0, so two entries of the same name, year and type that both lack it
 * still match.
 */
const minutes = (item: JellyfinItem) => Math.round((item.RunTimeTicks ?? 0) / TICKS_PER_MINUTE);

/**
 * Sorting makes the order of the ids irrelevant: Tmdb "9" and Imdb "TT1" give `imdb:tt1|tmdb:9`
 * either way. The whole set is one key, so an item with only some of the ids doesn't match.
 */
const providerKey = (ids: Record<string, string | undefined>): string =>
  Object.entries(ids)
    .map(([name, value]) => [plain(name), plain(value)] as const)
    .filter(([, value]) => value)
    .sort(([a], [b]) => a.localeCompare(b))
    .map(([name, value]) => `${name}:${value}`)
    .join("|");
