import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { EPISODE_FIELDS } from "../itemQueries/itemFields";
import { savedAtOf } from "../mapping/userData";
import { nextByDate } from "../nextByDate";

/** Of a series that was seen to its end, servers name no next episode unless they are asked for those seen before. */
const readAgain = async (client: JellyfinClient, userId: string, seriesId: string) => {
  const latest = async (filters: string) => {
    const page = await client.getItems({
      userId,
      parentId: seriesId,
      includeItemTypes: "Episode",
      filters,
      sortBy: "DatePlayed",
      sortOrder: "Descending",
      limit: 1,
      fields: EPISODE_FIELDS,
    });
    return itemsOf(page)[0];
  };
  const [begun, seen, [next]] = await Promise.all([
    latest("IsResumable"),
    latest("IsPlayed"),
    client.getNextUp(userId, { seriesId, limit: 1, enableRewatching: true }),
  ]);
  // Marks that another app has brought along carry one time, and the server takes any of them for the last.
  const isAnyOfThem = next && seen && savedAtOf(next) === savedAtOf(seen);
  return begun ?? (isAnyOfThem ? null : next) ?? null;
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
