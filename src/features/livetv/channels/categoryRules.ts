import type { JellyfinItem } from "../../../jellyfin/items";
import { isDocumentary } from "../programs";
import type { LiveCategory } from "./liveCategories";

/** How the server tells which channels belong to a category: by a mark of their own, or by what they will show. */
export type CategoryRule =
  | { channels: "isMovie" | "isSeries" | "isKids" }
  | { programs: "isSports" | "isNews"; isMeant?: (program: JellyfinItem) => boolean };

const RULES: Readonly<Record<LiveCategory, CategoryRule>> = {
  Movies: { channels: "isMovie" },
  Series: { channels: "isSeries" },
  Sports: { programs: "isSports" },
  News: { programs: "isNews", isMeant: (program) => !isDocumentary(program) },
  Kids: { channels: "isKids" },
};

export const ruleOf = (category: string): CategoryRule | undefined =>
  Object.hasOwn(RULES, category) ? RULES[category as LiveCategory] : undefined;
