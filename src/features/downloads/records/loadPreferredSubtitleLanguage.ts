import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";

/** The account's wish, as it is stored; empty where there is none. */
export const loadPreferredSubtitleLanguage = async (client: JellyfinClient, userId: string): Promise<string> => {
  try {
    const { CustomPrefs } = await client.getDisplayPreferences({
      id: "velmoria-playback",
      userId,
      client: "velmoria-web",
    });
    return CustomPrefs?.preferredSubtitle ?? "";
  } catch {
    return "";
  }
};
