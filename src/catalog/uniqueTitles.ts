import type { JellyfinItem } from "../jellyfin/items";
import { uniqueBy } from "../lib/lists";

/** Films that lie in two libraries, as "Movies" and "Movies 4K", are two to the server. */
export const uniqueTitles = (items: readonly JellyfinItem[]) =>
  uniqueBy(items, ({ Type, Name, ProductionYear }) => [Type, Name, ProductionYear].join("|"));
