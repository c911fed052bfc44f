import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import type { DisplayPreferences } from "../../jellyfin/replies";
import { APP_PREFS_ID, type AppPrefs, PREFS_CLIENT } from "../../source/preferenceDocuments";

/** Whose document it is, and the client that may reach it, whoever is signed in by then. */
export type Account = { client: JellyfinClient; userId: string };

export const appPrefsDocument = (userId: string) => ({ id: APP_PREFS_ID, userId, client: PREFS_CLIENT });

export const appPrefsIn = ({ CustomPrefs }: DisplayPreferences): AppPrefs =>
  Object.fromEntries(Object.entries(CustomPrefs ?? {}).filter((entry): entry is [string, string] => entry[1] !== null));
