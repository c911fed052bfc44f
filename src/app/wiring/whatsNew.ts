/*
 * Supplies the version whose news was seen, made at once from the context, and the banner's view,
 * which is imported later.
 */
import { serverSeenVersion } from "../../features/settings/whatsNew/serverSeenVersion";
import type { Feature } from "./Feature";

export const whatsNew = {
  data: (context) => ({ operations: { seenVersion: serverSeenVersion(context) } }),
  view: async () => (await import("./whatsNewView")).whatsNewView,
} satisfies Feature;
