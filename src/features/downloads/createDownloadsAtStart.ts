/*
 * Holds the records of this device's downloads from the start and leaves the engine, the sync and
 * the rest to a dynamic import. Questions that the records can answer go to own directly; for
 * others made() loads createDownloads and gives it the same store and own. Once
 * downloadsSupported() has found storage that works, a timer loads that code and calls its
 * start().
 */
import type { TitleDownloads } from "../../catalog/titles/TitleDownloads";
import { lazily } from "../../lib/lazily";
import { deviceStorage } from "../../platform/storage/deviceStorage";
import { watchStorage } from "../../platform/storage/watchStorage";
import type { PlaybackDownloads } from "../../playback/resolve/savedCopies";
import { ownerOf } from "../../session/ownerKey";
import type { SourceContext } from "../../source/SourceContext";
import type { Downloads, DownloadsMeans } from "./createDownloads";
import { createOwnDownloads } from "./ownDownloads";
import { createDownloadsStore } from "./records/createDownloadsStore";
import { titleIdOf } from "./records/recordKeys";

/** The first screen has the connection to itself. */
const START_AFTER_MS = 3000;

/** What the app needs of this device's downloads at once. All else is loaded when it is asked for. */
export const createDownloadsAtStart = (context: SourceContext, means: DownloadsMeans) => {
  const store = createDownloadsStore({ storage: deviceStorage(), watch: watchStorage });
  const own = createOwnDownloads(store, context.owner);

  const made = lazily<Downloads>(async () =>
    (await import("./createDownloads")).createDownloads(context, { ...means, store, own }),
  );
  // Set as soon as the timer is, not when it fires, so that further calls of downloadsSupported()
  // in the meantime don't set a second one.
  let isToStart = false;

  const downloads: TitleDownloads & PlaybackDownloads = {
    titleIds: own.titleIds,
    savedEpisodes: own.savedEpisodes,
    async posterFor(titleId) {
      // A title can have several records, and the first with a poster key serves for all of them.
      // Without one the answer is null, and the larger code isn't loaded for it.
      const record = own.records().find((one) => titleIdOf(one) === titleId && one.posterKey);
      return record ? (await made()).savedPoster(record) : null;
    },
    copies: {
      get: async (owner, titleId) => (await made()).offlineTitles.get(owner, titleId),
      save: async (owner, title) => (await made()).offlineTitles.save(owner, title),
    },
    async offlineFor(itemId, recordId) {
      // Right after the app opens the records may not be read yet, and a saved item would seem to
      // be missing.
      await store.getState().whenLoaded();
      // When nothing finished matches, this is undefined, and the answer is null without a call to
      // made().
      const record = own.finished(itemId, recordId);
      const url = record && (await (await made()).playbackUrl(record));
      if (!url) return null;
      // Subtitles that aren't completed are left out, so that the player isn't offered a track
      // that can't be shown.
      const tracks = record.subtitles
        .filter(({ status }) => status === "completed")
        .map(({ trackId, label, language = "", kind }) => ({
          id: trackId,
          label,
          language,
          detail: kind === "text" ? "SAVED · TEXT" : "SAVED · IMAGE",
        }));
      return { url, record, tracks };
    },
  };

  return {
    made,
    downloads,
    /** Whether the signed-in user has any: most need none of the code for them at the start. */
    async hasDownloads() {
      await store.getState().whenLoaded();
      return own.records().length > 0;
    },
    async canDownload() {
      const { Policy } = await context.client().getCurrentUser();
      // Only an explicit false forbids downloads; a missing policy or a missing flag counts as
      // allowed.
      return Policy?.EnableContentDownloading !== false;
    },
    async downloadsSupported() {
      const { getDownloadStorage } = await import("./storage/getDownloadStorage");
      const { supported } = await getDownloadStorage();
      // What earlier runs left is taken up.
      if (supported && !isToStart) {
        isToStart = true;
        const start = async () => (await made()).start();
        setTimeout(() => start().catch(() => {}), START_AFTER_MS);
      }
      return supported;
    },
    async forget({ serverUrl, userId }: { serverUrl: string; userId: string }) {
      const owner = ownerOf(serverUrl, userId);
      // The owner is passed along, since the user to forget need not be the one signed in. Where
      // there are no records, the larger code stays unloaded.
      if (own.records(owner).length > 0) await (await made()).forget(owner);
    },
  };
};
