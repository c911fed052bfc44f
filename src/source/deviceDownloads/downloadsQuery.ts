import { query } from "../query/query";

/** The signed-in user's downloads on this device, newest first. */
export const downloadsQuery = query({ key: "downloads", load: (source) => source.getDownloads() });
