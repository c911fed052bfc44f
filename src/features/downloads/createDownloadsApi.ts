/*
 * Turns the app's download calls into work for the engine, on behalf of whoever is signed in. Both
 * ways to start go through queue, which settles quality and languages, reads the items from the
 * server and hands them to the engine together; the title's page is then kept in the background.
 * Listing, counting, pausing and resuming all go by the records in own. A delete also removes the
 * title's offline copy once its owner has no other record of that title.
 */
import type { AnimeLists } from "../../catalog/anime/createAnimeLists";
import type { createTitlesApi } from "../../catalog/titles/createTitlesApi";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import { inChunks } from "../../lib/lists";
import type { SiteStorage } from "../../platform/fileStore/types";
import type { DownloadOperations } from "../../source/contract/downloads";
import { languagesFor, normalizeLanguageToken } from "../../source/playbackRules/languages";
import type { SourceContext } from "../../source/SourceContext";
import type { DownloadEngine } from "./engine/createDownloadEngine";
import type { LocalItems } from "./localItems";
import type { OwnDownloads } from "./ownDownloads";
import type { DownloadRecord } from "./records/DownloadRecord";
import { titleIdOf } from "./records/recordKeys";
import type { DownloadStorage } from "./storage/DownloadStorage";
import { readStorageInfo } from "./storage/storageInfo";
import type { OfflineTitles } from "./titles/createOfflineTitles";
import { toRecordQuality } from "./toItem";

/** The account's wish, as it is stored; empty where there is none. */
const loadPreferredSubtitleLanguage = async (client: JellyfinClient, userId: string): Promise<string> => {
  // A failed read counts as no wish, so that a download can start without the preferences.
  try {
    const { CustomPrefs } = await client.getDisplayPreferences({
      id: "velmoria-playback",
      userId,
      client: "velmoria-web",
    });
    return CustomPrefs?.preferredSubtitle ?? "";
  } catch {
    return "";
  }
};

/** So many episodes are read at the same time. */
const TOGETHER = 8;

export type DownloadsApiParts = {
  engine: DownloadEngine;
  own: OwnDownloads;
  getDownloadStorage(): Promise<DownloadStorage>;
  site: SiteStorage;
  localItems: LocalItems;
  /** The address of a poster that was saved along. */
  savedPoster(record: DownloadRecord): Promise<string | null>;
  /**
   * This is a function, so the titles API is asked for only at the moment a page is to be kept.
   */
  titles: () => Pick<ReturnType<typeof createTitlesApi>, "completeTitle" | "keepOffline">;
  animeLists: Pick<AnimeLists, "animeAmongIds">;
  offlineTitles: Pick<OfflineTitles, "remove">;
};

type StartOptions = { quality?: string; versionId?: string };

/** The downloads of whoever is signed in. */
export const createDownloadsApi = (
  context: SourceContext,
  {
    engine,
    own,
    getDownloadStorage,
    site,
    localItems,
    savedPoster,
    titles,
    animeLists,
    offlineTitles,
  }: DownloadsApiParts,
): Omit<DownloadOperations, "canDownload"> => {
  // The language from the settings goes first, and the account is asked only when that gives none,
  // which saves a request. When neither has one, queue asks for no subtitle languages.
  const subtitleLanguage = async (userId: string, wanted: string) =>
    normalizeLanguageToken(wanted) || loadPreferredSubtitleLanguage(context.client(), userId);

  const queue = async (titleId: string, itemIds: readonly string[], { quality, versionId }: StartOptions) => {
    engine.initDownloads();
    // Without a signed-in user this fails, before anything is read from the server.
    const { userId } = context.session();
    const client = context.client();
    const settings = await context.source.getSettings();
    const anime = await animeLists.animeAmongIds(userId, [titleId]);
    const languages = languagesFor(settings, anime.has(titleId));
    const language = await subtitleLanguage(userId, languages.subtitleLanguage);
    const items = [];
    // The chunks run one after the other and the results keep the order of the ids: 20 episodes
    // are read as 8, 8 and 4. If a single read fails, the whole call rejects and nothing is
    // queued.
    for (const ids of inChunks(itemIds, TOGETHER)) {
      items.push(...(await Promise.all(ids.map((id) => client.getItem(id, userId, { withSources: true })))));
    }
    // All items of a call share the same quality and languages. A quality named by the caller wins
    // over the one in the settings.
    return engine.queueDownloads(
      items.map((item) => ({
        item,
        quality: toRecordQuality(quality ?? settings.downloadQuality),
        mediaSourceId: versionId,
        audioLanguage: languages.audioLanguage,
        subtitleLanguages: language ? [language] : [],
        burnInImageSubtitles: false,
      })),
    );
  };

  /** The title's page is to be there, too, in the time without a server. */
  const keepPage = async (titleId: string) => {
    // Nothing may escape from here, since the callers don't wait for the result and a rejection
    // would go unhandled.
    try {
      const { completeTitle, keepOffline } = titles();
      await keepOffline(await completeTitle(titleId));
    } catch {} // the download counts all the same
  };

  const failWith = (message: string | undefined) => {
    if (message) throw new Error(message);
  };

  return {
    async getDownloads() {
      engine.initDownloads();
      context.session(); // Fails when nobody is signed in.
      return Promise.all(
        localItems().map(async ({ record, item }) => {
          // A saved poster takes the place of the item's own image, so that it can be shown
          // without the server.
          const saved = await savedPoster(record);
          return saved ? { ...item, image: saved } : item;
        }),
      );
    },

    async getStorage() {
      engine.initDownloads();
      // Unfinished downloads count with the bytes they have so far, as these take up space too.
      const appBytes = own.records().reduce((sum, { bytesDownloaded }) => sum + bytesDownloaded, 0);
      return readStorageInfo(await getDownloadStorage(), site, appBytes);
    },

    async requestPersistentStorage() {
      const granted = await site.persist();
      context.emit("downloads");
      return granted;
    },

    async startDownload(titleId, episodeId, options = {}) {
      // Without an episode, the title itself is the item to download.
      const { errors } = await queue(titleId, [episodeId ?? titleId], options);
      failWith(errors[0]);
      context.emit("downloads");
      void keepPage(titleId);
    },

    async startDownloads(titleId, episodeIds, { quality } = {}) {
      const { errors, queued, skipped } = await queue(titleId, episodeIds, { quality });
      // A batch may succeed in part. With 1 queued, 2 skipped and 3 failed the sum is 3, and no
      // error is thrown; with none queued or skipped, the first error is. If there is no error
      // either, as with an empty list of episodes, the call ends quietly.
      if (queued + skipped === 0) failWith(errors[0]);
      context.emit("downloads");
      void keepPage(titleId);
    },

    async pauseAllDownloads() {
      // Records in other states are passed over, as they have no transfer that runs or waits.
      for (const { id, status } of own.records()) {
        if (status === "downloading" || status === "queued") engine.pauseDownload(id);
      }
    },

    async resumeAllDownloads() {
      // Failed downloads get another try together with the paused ones.
      for (const { id, status } of own.records()) {
        if (status === "paused" || status === "failed") engine.resumeDownload(id);
      }
    },

    pauseDownload: async (id) => engine.pauseDownload(id),
    resumeDownload: async (id) => engine.resumeDownload(id),

    async deleteDownload(id) {
      // Both are read before the first await: the delete may take the record away, and somebody
      // else may be signed in by the time it ends. The copy is then removed for the owner who had
      // the download.
      const owner = context.owner();
      const record = own.records().find((one) => one.id === id);
      await engine.deleteDownload(id);
      context.emit();
      const titleId = record && titleIdOf(record);
      if (titleId && !own.titleIds(owner).has(titleId)) await offlineTitles.remove(owner, titleId);
    },
  };
};
