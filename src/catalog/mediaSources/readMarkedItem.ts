import type { JellyfinItem } from "../../jellyfin/items";
import type { GetItemOptions, JellyfinClient } from "../../jellyfin/JellyfinClient";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { byIdsQuery } from "../queries/libraryQueries";
import { withPlayedLast } from "./withPlayedLast";

type MarksClient = Pick<JellyfinClient, "getItem" | "getItems" | "getItemUserData">;

/**
 * After a series was marked as a whole, the server goes on answering with the old marks where it is asked for one of its
 * episodes. Its lists are right.
 */
const withListedMarks = async (client: MarksClient, userId: string, item: JellyfinItem): Promise<JellyfinItem> => {
  if (item.Type !== "Episode") return item;
  const query = { ...byIdsQuery(userId, [item.Id], "UserData"), enableImages: false, enableTotalRecordCount: false };
  const listed = await client.getItems(query).then(itemsOf, () => []);
  const marks = listed.find(({ Id }) => Id === item.Id)?.UserData;
  return marks ? { ...item, UserData: marks } : item;
};

/** A film, series or episode with the user's place and marks as they truly are. */
export const readMarkedItem = async (
  client: MarksClient,
  userId: string,
  itemId: string,
  options?: GetItemOptions,
): Promise<JellyfinItem> => {
  const item = await client.getItem(itemId, userId, options);
  return withPlayedLast(client, userId, await withListedMarks(client, userId, item));
};
