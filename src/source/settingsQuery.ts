import { query } from "./query/query";

/** The signed-in user's settings. */
export const settingsQuery = query({ key: "settings", load: (source) => source.getSettings() });
