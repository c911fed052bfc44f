import type { LocalFilesPlatform } from "./types";

/** A page sees no files but those that it is handed. */
export const localFiles: LocalFilesPlatform = {
  systemVersion: 0,
  followLinks: () => () => {},
  openAppSettings: async () => {},
};
