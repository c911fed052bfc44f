import type { JellyfinItem } from "../../jellyfin/items";
import type { GetItemOptions, JellyfinClient } from "../../jellyfin/JellyfinClient";
import { toOwnItem } from "./toOwnItem";

type MarksClient = Pick<JellyfinClient, "getItem" | "getItems" | "getItemUserData">;

/** A film, series or episode with the user's place and marks as they truly are. */
export const readMarkedItem = async (
  client: MarksClient,
  userId: string,
  itemId: string,
  options?: GetItemOptions,
): Promise<JellyfinItem> => toOwnItem(client, userId, await client.getItem(itemId, userId, options));
