import type { SiteStorage } from "./types";

/** An app's own storage asks for no permission, and isn't a site's. */
export const siteStorage: SiteStorage = {
  estimate: async () => ({}),
  persisted: async () => false,
  persist: async () => false,
  userAgent: () => "",
};
