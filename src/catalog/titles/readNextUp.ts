import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import { nextByDate } from "../nextByDate";

/** The episode that the user goes on with in a series, if the server names one. */
export const readNextUp = async (client: JellyfinClient, userId: string, seriesId: string) => {
  const [next] = await client.getNextUp(userId, { seriesId, limit: 1 });
  return next ? nextByDate(client, userId, next) : null;
};
