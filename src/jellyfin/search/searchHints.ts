/*
 * Turns the server's search hints into full items. A caller first takes the ids from the hints,
 * reads the items in pages, then passes hints and pages back to be matched by id. Both steps go
 * through the same removal of duplicates and of hints without an id, so they work on the same
 * list. Ids are compared in lower case but handed out as the server wrote them.
 */
import { uniqueBy } from "../../lib/lists";
import type { JellyfinItem } from "../items";
import type { SearchHint, SearchHints } from "../replies";
import type { ItemSearchQuery } from "./ItemSearchQuery";
import { itemType, matchesIncludedItemType, wantedItemTypes } from "./itemTypes";

/**
 * An empty `ItemId` falls through to `Id`; an empty result marks a hint that can't be used.
 */
const hintId = (hint: SearchHint): string => hint.ItemId || hint.Id || "";

const distinctHints = (reply: SearchHints): SearchHint[] =>
  uniqueBy((reply.SearchHints ?? []).filter(hintId), (hint) => hintId(hint).toLowerCase());

export const searchHintIds = (reply: SearchHints): string[] => distinctHints(reply).map(hintId);

/** The items that the hints name, in the order of the hints; an item that no page holds is made from its hint. */
export const searchHintItems = (
  query: Pick<ItemSearchQuery, "includeItemTypes">,
  reply: SearchHints,
  pages: { Items?: JellyfinItem[] }[],
): JellyfinItem[] => {
  const wanted = wantedItemTypes(query.includeItemTypes);
  // Where several pages hold the same id, the item of the last page wins.
  const items = new Map(pages.flatMap((page) => page.Items ?? []).map((item) => [item.Id.toLowerCase(), item]));
  // The hints lead: an item in a page that no hint names is left out. Types are checked last, on
  // the finished item, so a hint without a type becomes "Unknown" and passes only if no types are
  // asked for or "unknown" is among them.
  return distinctHints(reply)
    .map((hint) => items.get(hintId(hint).toLowerCase()) ?? itemFromHint(hint))
    .filter((item) => matchesIncludedItemType(itemType(item), wanted));
};

const itemFromHint = (hint: SearchHint): JellyfinItem => ({
  Id: hintId(hint),
  Name: hint.Name || "Untitled",
  Type: hint.Type || "Unknown",
  ProductionYear: hint.ProductionYear,
  RunTimeTicks: hint.RunTimeTicks,
  ParentIndexNumber: hint.ParentIndexNumber,
  IndexNumber: hint.IndexNumber,
  PrimaryImageAspectRatio: hint.PrimaryImageAspectRatio,
  SeriesName: hint.Series,
  ParentBackdropItemId: hint.BackdropImageItemId,
  BackdropImageTags: hint.BackdropImageTag ? [hint.BackdropImageTag] : undefined,
  ImageTags: imageTags(hint),
});

/**
 * The thumb stands in only where there is no primary image.
 */
const imageTags = (hint: SearchHint): JellyfinItem["ImageTags"] => {
  if (hint.PrimaryImageTag) return { Primary: hint.PrimaryImageTag };
  return hint.ThumbImageTag ? { Thumb: hint.ThumbImageTag } : undefined;
};
