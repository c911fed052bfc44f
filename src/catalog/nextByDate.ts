import type { JellyfinClient } from "../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../jellyfin/items";
import type { ItemsQuery } from "../jellyfin/library/ItemsQuery";
import { itemsOf } from "../jellyfin/library/itemsOf";
import { CARD_FIELDS } from "./itemQueries/itemFields";
import { progressOf } from "./mapping/userData";

/**
 * The server finds what comes next by numbers alone, and names any episode that has none. In a daily show, it's the first
 * one after the last that was seen; what has no date either comes after all that is numbered, by its name.
 */
export const nextByDate = async (
  client: Pick<JellyfinClient, "getItems">,
  userId: string,
  next: JellyfinItem,
): Promise<JellyfinItem> => {
  if (next.IndexNumber !== undefined || !next.SeriesId || progressOf(next)) return next;
  const episodes: ItemsQuery = {
    userId,
    parentId: next.SeriesId,
    includeItemTypes: "Episode",
    sortBy: "PremiereDate",
    limit: 1,
    fields: CARD_FIELDS,
  };
  const read = async (query: Partial<ItemsQuery>) => itemsOf(await client.getItems({ ...episodes, ...query }));
  const first = async (query: Partial<ItemsQuery>) => (await read(query))[0];
  try {
    if (!next.PremiereDate) {
      const unseen = await read({
        filters: "IsUnplayed",
        sortBy: "ParentIndexNumber,IndexNumber,SortName",
        limit: 100,
      });
      const isNumbered = ({ ParentIndexNumber, IndexNumber }: JellyfinItem) => ParentIndexNumber && IndexNumber;
      return unseen.find(isNumbered) ?? unseen.find(({ ParentIndexNumber }) => ParentIndexNumber !== 0) ?? next;
    }
    const seen = await first({ filters: "IsPlayed", sortOrder: "Descending" });
    const minPremiereDate = seen?.PremiereDate;
    return (await first({ filters: "IsUnplayed", sortOrder: "Ascending", minPremiereDate })) ?? next;
  } catch {
    return next;
  }
};
