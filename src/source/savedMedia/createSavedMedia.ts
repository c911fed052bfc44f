import { lazily } from "../../lib/lazily";
import { mediaCache } from "../../platform/mediaCache/mediaCache";
import type { SourceContext } from "../SourceContext";
import { createSavedList } from "./createSavedList";

/** Whether this browser keeps whole files for the site. */
export const offlineMediaSupported = () => mediaCache() !== undefined;

/** The list of what a user keeps is at hand at once; the code that moves its files comes when it is needed. */
export const createSavedMedia = (context: SourceContext, owner = context.owner) => {
  const records = createSavedList(context, owner);
  const load = async () => {
    const [{ createOfflineMedia }, { siteStorage }] = await Promise.all([
      import("./createOfflineMedia"),
      import("../../platform/fileStore/siteStorage"),
    ]);
    const media = createOfflineMedia({ records, owner, cache: mediaCache, persist: siteStorage.persist });
    media.dropLeftovers().catch(() => {});
    return media;
  };
  return {
    list: records.list,
    /** One for the whole run, since it holds the addresses that are in use. */
    files: lazily(load),
  };
};

export type SavedMedia = ReturnType<typeof createSavedMedia>;
