import type { JellyfinItem } from "../../jellyfin/items";
import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";

const TIMEOUT_MS = 45_000;

/** The user's libraries, the whole server, or the streams that the companion plugin made of its catalogue. */
export type Shelf = "library" | "global" | "catalog";

export type SiblingQuery = Omit<ItemsQuery, "userId" | "itemScope" | "tags" | "isDeadPerson" | "sortBy" | "sortOrder">;

/** Asks one shelf for items. None also when it can't be asked. */
export type AskShelf = (shelf: Shelf, query: SiblingQuery) => Promise<JellyfinItem[]>;

export const createShelves =
  (client: JellyfinClient, userId: string, catalogStreamTag: string | null): AskShelf =>
  async (shelf, query) => {
    if (shelf === "catalog" && !catalogStreamTag) return [];
    const where: Partial<ItemsQuery> = {
      library: {},
      global: { itemScope: "global" as const },
      // By both together the companion plugin knows that its own items are wanted.
      catalog: { tags: catalogStreamTag ?? "", isDeadPerson: true },
    }[shelf];
    try {
      const order = { sortBy: "SortName", sortOrder: "Ascending" };
      return (await client.getItems({ ...query, ...order, ...where, userId }, TIMEOUT_MS)).Items ?? [];
    } catch {
      return [];
    }
  };
