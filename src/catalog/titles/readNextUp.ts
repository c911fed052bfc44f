import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { EPISODE_FIELDS } from "../itemQueries/itemFields";
import { nextByDate } from "../nextByDate";

/** Of a series that was seen to its end, servers name no next episode unless they are asked for those seen before. */
const readAgain = async (client: JellyfinClient, userId: string, seriesId: string) => {
  const [begun, [next]] = await Promise.all([
    client.getItems({
      userId,
      parentId: seriesId,
      includeItemTypes: "Episode",
      filters: "IsResumable",
      sortBy: "DatePlayed",
      sortOrder: "Descending",
      limit: 1,
      fields: EPISODE_FIELDS,
    }),
    client.getNextUp(userId, { seriesId, limit: 1, enableRewatching: true }),
  ]);
  return itemsOf(begun)[0] ?? next ?? null;
};

/** The episode that the user goes on with in a series, for which the server has `named` one, or none. */
export const goesOnWith = (
  client: JellyfinClient,
  userId: string,
  seriesId: string,
  named: JellyfinItem | undefined,
) => (named ? nextByDate(client, userId, named) : readAgain(client, userId, seriesId));

export const readNextUp = async (client: JellyfinClient, userId: string, seriesId: string) => {
  const [named] = await client.getNextUp(userId, { seriesId, limit: 1 });
  return goesOnWith(client, userId, seriesId, named);
};
