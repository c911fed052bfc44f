/*
 * Builds the working parts of this device's downloads around one shared store: the engine, the
 * offline copies of titles, the poster reads, the calls for the signed-in user and the sync with
 * other devices. Calls come in through operations and go on to the engine, and what changes in the
 * store is passed on as a "downloads" event and to the sync. The engine and the sync are set going
 * by start(), which the caller has to call.
 */
import { createSharedReads } from "../../lib/createSharedReads";
import { nameDevice } from "../../platform/device/nameDevice";
import { holdAlone } from "../../platform/fileStore/holdAlone";
import { siteStorage } from "../../platform/fileStore/siteStorage";
import { playingDevice } from "../../platform/media/playingDevice";
import { deviceStorage } from "../../platform/storage/deviceStorage";
import type { SessionServices } from "../../session/createSessionServices";
import { ownerOf } from "../../session/ownerKey";
import type { SubtitleStreamEvent } from "../../source/contract/subtitles";
import type { SourceContext } from "../../source/SourceContext";
import { createDownloadsApi, type DownloadsApiParts } from "./createDownloadsApi";
import { createDownloadEngine } from "./engine/createDownloadEngine";
import { createItemImage, createLocalItems } from "./localItems";
import type { OwnDownloads } from "./ownDownloads";
import type { DownloadsStore } from "./records/createDownloadsStore";
import type { DownloadRecord } from "./records/DownloadRecord";
import { titleIdOf } from "./records/recordKeys";
import { getDownloadStorage } from "./storage/getDownloadStorage";
import { loadOfflineSubtitles } from "./subtitles/downloadSubtitles";
import { createDownloadSyncApi } from "./sync/createDownloadSyncApi";
import { createOwnDevice } from "./sync/createOwnDevice";
import { createOfflineTitles } from "./titles/createOfflineTitles";

export type DownloadsMeans = Pick<DownloadsApiParts, "titles" | "animeLists"> & { services: SessionServices };

/**
 * createDownloadsAtStart makes store and own, and uses them before this code is loaded. Both sides
 * have to work on the same ones, or they would disagree about what is saved.
 */
type DownloadsParts = DownloadsMeans & { store: DownloadsStore; own: OwnDownloads };

const TRANSFERS = "velmoria-downloads";

/** The downloads of this device: what fetches and keeps them, and what people can do with them. */
export const createDownloads = (
  context: SourceContext,
  { services, titles, animeLists, store, own }: DownloadsParts,
) => {
  const engine = createDownloadEngine({
    store,
    getDownloadStorage,
    services,
    device: playingDevice,
    holdTransfers: () => holdAlone(TRANSFERS),
  });

  const offlineTitles = createOfflineTitles({
    getDownloadStorage,
    // Tells for each title id which owners have a record of it. The store is awaited first, as
    // titles could otherwise look as if they belonged to nobody. Two users with three episodes
    // each of one title give one entry with two owners, since the Set takes an owner once.
    async readOwners() {
      await store.getState().whenLoaded();
      const owners = new Map<string, Set<string>>();
      for (const record of store.getState().downloads) {
        const titleId = titleIdOf(record);
        owners.set(titleId, (owners.get(titleId) ?? new Set()).add(ownerOf(record.serverUrl, record.userId)));
      }
      return owners;
    },
    rebuildStoredImageUrl: services.imageUrls.rebuildStoredImageUrl,
  });

  /** One that isn't there may still come. */
  const posters = createSharedReads<string | null>({
    keepMs: Number.POSITIVE_INFINITY,
    isKept: (address) => address !== null,
  });
  // The key has the time of creation next to the id, so a download made anew under the same id
  // doesn't get the poster address of the earlier one. A failed read becomes null, which isn't
  // kept, so a later call can try again.
  const savedPoster = (record: DownloadRecord) =>
    posters.join(`${record.id}|${record.createdAt}`, () => engine.getOfflinePosterUrl(record).catch(() => null));

  const imageOf = createItemImage(services.imageUrls);
  const localItems = createLocalItems(own, imageOf);
  const api = createDownloadsApi(context, {
    engine,
    own,
    getDownloadStorage,
    site: siteStorage,
    localItems,
    savedPoster,
    titles,
    animeLists,
    offlineTitles,
  });

  const storage = deviceStorage();
  const sync = createDownloadSyncApi(context, {
    device: createOwnDevice({ installId: services.installDeviceId, storage, nameDevice }),
    storage,
    supported: async () => (await getDownloadStorage()).supported,
    // The sync gets the items alone; the records that come with them are left out.
    localItems: () => localItems().map(({ item }) => item),
    // What another device asked for gets its page kept, too.
    start: (titleId, episodeId) => context.source.startDownload(titleId, episodeId),
    onLocalChange: store.subscribe,
    imageOf: (item) => imageOf(context.session().serverUrl, item),
  });

  // What is on screen follows the records, which tell of each step up to the last.
  store.subscribe(() => context.emit("downloads"));

  return {
    operations: {
      ...api,
      ...sync.api,
      // The answer is null both when the signed-in user has no such download and when the track
      // has no subtitles to load. Without a record the storage isn't even asked for.
      async getOfflineSubtitleCues(downloadId: string, trackId: string): Promise<SubtitleStreamEvent[] | null> {
        const record = own.records().find(({ id }) => id === downloadId);
        const file = record && (await loadOfflineSubtitles(await getDownloadStorage(), record, trackId));
        return file?.events ?? null;
      },
    },
    offlineTitles,
    playbackUrl: engine.getOfflinePlaybackUrl,
    savedPoster,
    start() {
      engine.initDownloads();
      sync.startSync();
    },

    /** Removes all that the device keeps for one user. */
    async forget(owner: string) {
      // The title ids come from the records, so they are collected before the loop deletes these.
      // The engine is called directly, because the delete among the operations looks the record up
      // for the current user, and the owner here may be another.
      const titleIds = own.titleIds(owner);
      for (const { id } of own.records(owner)) await engine.deleteDownload(id);
      for (const titleId of titleIds) await offlineTitles.remove(owner, titleId);
    },
  };
};

export type Downloads = ReturnType<typeof createDownloads>;
