/** The client under which the server keeps this app's documents for a user. */
export const PREFS_CLIENT = "velmoria-web";

/** The user's settings. */
export const NEXT_PREFS_ID = "velmoria-next";

/** Preferences that other clients of the server share, with the administrator's locks. */
export const APP_PREFS_ID = "velmoria-playback";

/** The entries of that document. */
export type AppPrefs = Record<string, string>;

export const PREFS_UNAVAILABLE =
  "Couldn't load your settings from the server, so nothing was saved. Try again in a moment.";

/** What web games save, an entry for each value. */
export const GAME_PREFS_ID = "velmoria-games";
