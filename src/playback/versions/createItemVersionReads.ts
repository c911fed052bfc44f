/*
 * Reads one item and turns it into its versions, while a kept set remembers which items were last
 * read as a guess. A plain read takes the item out of the set again, so the answer of isGuessed
 * follows the latest read.
 */
import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { SourceContext } from "../../source/SourceContext";
import type { ReadItem, ReadKind } from "../createItemReads";
import { isPlaceholderItem, versionsFromItem } from "./versionsFromItem";

type ItemVersions = { sources: JellyfinMediaSource[]; isPlaceholder: boolean };

/** Reads the versions that an item lists itself, and notes which are only guessed: those are confirmed later. */
export const createItemVersionReads = ({ keep }: Pick<SourceContext, "keep">, readItem: ReadItem) => {
  const guessed = keep(new Set<string>());

  return {
    isGuessed: (itemId: string) => guessed.has(itemId),
    async readItemVersions(userId: string, itemId: string, kind: ReadKind): Promise<ItemVersions> {
      // Changed before the read is awaited, so isGuessed reflects a read that is still under way.
      // A read that fails leaves the change in place.
      if (kind === "guess") guessed.add(itemId);
      else guessed.delete(itemId);
      const item = await readItem(userId, itemId, kind);
      return { sources: versionsFromItem(item, itemId), isPlaceholder: isPlaceholderItem(item) };
    },
  };
};
