import type { JellyfinItem } from "../items";

/** The types of a text such as "Movie,Series", in lower case. An empty set stands for all types. */
export const wantedItemTypes = (includeItemTypes = ""): Set<string> =>
  new Set(
    includeItemTypes
      .split(",")
      .map((type) => type.trim().toLowerCase())
      .filter(Boolean),
  );

/** `type` comes in lower case. */
export const matchesIncludedItemType = (type: string, wanted: Set<string>): boolean =>
  wanted.size === 0 || wanted.has(type) || KINDS.some((kind) => wanted.has(kind) && type.includes(kind));

const KINDS = ["movie", "series", "episode"];

export const itemType = (item: JellyfinItem): string => (item.Type ?? "").trim().toLowerCase();
