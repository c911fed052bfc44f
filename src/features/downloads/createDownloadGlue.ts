/*
 * Wraps three download calls so that a title's offline copy is kept when a download starts and
 * removed with the title's last download. Starting waits for the wrapped call and then keeps the
 * copy in the background, so a start that fails leaves no copy behind. Deleting waits for both
 * steps.
 */
import type { createTitlesApi } from "../../catalog/titles/createTitlesApi";
import type { DownloadOperations } from "../../source/contract/downloads";
import type { SourceContext } from "../../source/SourceContext";
import type { OwnDownloads } from "./ownDownloads";
import { titleIdOf } from "./records/recordKeys";
import type { OfflineTitles } from "./titles/createOfflineTitles";

export type TitleKeeping = {
  titles: () => Pick<ReturnType<typeof createTitlesApi>, "completeTitle" | "keepOffline">;
};

type GlueParts = TitleKeeping & {
  api: Pick<DownloadOperations, "startDownload" | "startDownloads" | "deleteDownload">;
  own: OwnDownloads;
  offlineTitles: Pick<OfflineTitles, "remove">;
};

/** A title's copy for the time without a server comes and goes with its downloads. */
export const createDownloadGlue = (
  context: SourceContext,
  { api, own, titles, offlineTitles }: GlueParts,
): GlueParts["api"] => {
  const keepTitle = async (titleId: string) => {
    const { completeTitle, keepOffline } = titles();
    await keepOffline(await completeTitle(titleId));
  };
  /** A download counts, whether or not its page could be kept, too. */
  const keepLater = (titleId: string) => void keepTitle(titleId).catch(() => {});

  return {
    async startDownload(titleId, ...choice) {
      await api.startDownload(titleId, ...choice);
      keepLater(titleId);
    },
    async startDownloads(titleId, ...choice) {
      await api.startDownloads(titleId, ...choice);
      keepLater(titleId);
    },
    // Owner and record are read before the delete, which may take away the record and with it the
    // title id. With two episodes of a title saved, the first delete leaves the copy in place and
    // the second removes it.
    async deleteDownload(wantedId) {
      const owner = context.owner();
      const record = own.records().find(({ id }) => id === wantedId);
      await api.deleteDownload(wantedId);
      const titleId = record && titleIdOf(record);
      if (titleId && !own.titleIds(owner).has(titleId)) await offlineTitles.remove(owner, titleId);
    },
  };
};
