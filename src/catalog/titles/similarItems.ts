/*
 * Asks the plugin for similar titles where its pages are on and the server itself when that fails;
 * an empty answer from the plugin counts as an answer.
 */
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import { uniqueTitles } from "../uniqueTitles";

export const similarItems = async (
  client: JellyfinClient,
  pluginPages: boolean,
  userId: string,
  titleId: string,
  limit: number,
): Promise<JellyfinItem[]> => {
  if (pluginPages) {
    try {
      return uniqueTitles(await client.getPluginSimilar(titleId, limit));
    } catch {
      // The server has an answer of its own.
    }
  }
  return uniqueTitles(await client.getSimilarItems(userId, titleId, limit));
};
