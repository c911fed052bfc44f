import type { JellyfinItem } from "../../jellyfin/items";
import type { GetItemOptions } from "../../jellyfin/library/createLibraryReads";
import { type MarksContext, toOwnItem } from "./toOwnItem";

/** A film, series or episode with the user's place and marks as they truly are. */
export const readMarkedItem = async (
  context: MarksContext,
  userId: string,
  itemId: string,
  options?: GetItemOptions,
): Promise<JellyfinItem> => toOwnItem(context, userId, await context.client().getItem(itemId, userId, options));
