import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";

const TIMEOUT_MS = 45_000;

/** The user's libraries, the whole server, or the streams that the companion plugin made of its catalogue. */
export type SiblingScope = "library" | "global" | "catalog";

export type SiblingQuery = Omit<ItemsQuery, "userId" | "itemScope" | "tags" | "isDeadPerson" | "sortBy" | "sortOrder">;

/** Asks one scope for items. None also when it can't be asked. */
export type AskScope = (scope: SiblingScope, query: SiblingQuery) => Promise<JellyfinItem[]>;

export const createSiblingScopes =
  (client: JellyfinClient, userId: string, catalogStreamTag: string | null): AskScope =>
  async (scope, query) => {
    if (scope === "catalog" && !catalogStreamTag) return [];
    const where: Partial<ItemsQuery> = {
      library: {},
      global: { itemScope: "global" as const },
      // By both together the companion plugin knows that its own items are wanted.
      catalog: { tags: catalogStreamTag ?? "", isDeadPerson: true },
    }[scope];
    try {
      const order = { sortBy: "SortName", sortOrder: "Ascending" };
      return (await client.getItems({ ...query, ...order, ...where, userId }, TIMEOUT_MS)).Items ?? [];
    } catch {
      return [];
    }
  };
