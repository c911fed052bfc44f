import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";

export const similarItems = async (
  client: JellyfinClient,
  pluginPages: boolean,
  userId: string,
  titleId: string,
  limit: number,
): Promise<JellyfinItem[]> => {
  if (pluginPages) {
    try {
      return await client.getPluginSimilar(titleId, limit);
    } catch {
      // The server has an answer of its own.
    }
  }
  return client.getSimilarItems(userId, titleId, limit);
};
