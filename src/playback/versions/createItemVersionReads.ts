import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { SourceContext } from "../../source/SourceContext";
import type { ReadItem, ReadKind } from "../createItemReads";
import { isPlaceholderItem, versionsFromItem } from "./versionsFromItem";

type ItemVersions = { sources: JellyfinMediaSource[]; isPlaceholder: boolean };

/** Reads the versions that an item lists itself, and notes which are only guessed: those are confirmed later. */
export const createItemVersionReads =
  ({ guessedVersions }: Pick<SourceContext, "guessedVersions">, readItem: ReadItem) =>
  async (userId: string, itemId: string, kind: ReadKind): Promise<ItemVersions> => {
    const key = `${userId}|${itemId}`;
    if (kind === "guess") guessedVersions.add(key);
    else guessedVersions.delete(key);
    const item = await readItem(userId, itemId, kind);
    return { sources: versionsFromItem(item, itemId), isPlaceholder: isPlaceholderItem(item) };
  };
