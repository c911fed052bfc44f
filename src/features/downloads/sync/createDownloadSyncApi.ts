/*
 * Joins this device's downloads with what the user's other devices have published, and carries
 * requests between them. The first read of the list, or an explicit start, sets off the background
 * work: publishing after local changes, and a poll that publishes and drains the inbox. What the
 * others hold is kept for a minute, while this device's own rows are built anew at each call.
 * Asking another device, renaming and forgetting clear what is kept and emit, so that the next
 * read goes to the server.
 */
import { createSharedReads } from "../../../lib/createSharedReads";
import type { DownloadSyncOperations, SyncDevice, SyncedDownload } from "../../../source/contract/downloads";
import type { SourceContext } from "../../../source/SourceContext";
import { createInbox } from "./createInbox";
import { createPublisher } from "./createPublisher";
import type { SyncHost } from "./SyncHost";
import { type DownloadRequest, openSyncDocuments } from "./syncDocuments";
import { publishItems, withRequests } from "./syncRules";

const POLL_MS = 60_000;
const PUBLISH_AFTER_MS = 3000;
/** Progress here asks for the list twice a second. Other devices look for what is asked of them once a minute. */
const OTHERS_KEPT_MS = 60_000;

type Others = { devices: SyncDevice[]; items: SyncedDownload[]; requests: Map<string, DownloadRequest[]> };

const NO_OTHERS: Others = { devices: [], items: [], requests: new Map() };

/**
 * Nobody waits for background work, so its error would surface as an unhandled rejection. The next
 * poll tries again.
 */
const ignored = (work: Promise<unknown>) => void work.catch(() => {});

/** Shows on each of a user's devices what the others hold, and lets one ask another for a download. */
export const createDownloadSyncApi = (context: SourceContext, host: SyncHost) => {
  const { device, supported, localItems, start, onLocalChange, imageOf } = host;
  const publish = createPublisher(context, host);
  const inbox = createInbox(context, host);
  const others = context.keep(createSharedReads<Others>({ keepMs: OTHERS_KEPT_MS }), "refresh", "signIn");
  let isStarted = false;

  const readOthers = async (ownId: string): Promise<Others> => {
    const documents = openSyncDocuments(context);
    const index = await documents.readIndex();
    const found = await Promise.all(
      index
        .filter(({ id }) => id !== ownId)
        .map(async ({ id }) => {
          // One unreadable device is left out alone, and an unreadable inbox counts as empty. A
          // failed read of the index fails the whole, which the caller answers with no others at
          // all.
          const [published, requests] = await Promise.all([
            documents.readDevice(id).catch(() => null),
            documents.readInbox(id).catch(() => []),
          ]);
          return { id, published, requests };
        }),
    );
    // The id from the index is put over the one in the document, so devices, items and requests
    // agree on it.
    return {
      devices: found.flatMap(({ id, published }) => (published ? { ...published.device, id, current: false } : [])),
      items: found.flatMap(({ id, published }) => published?.items.map((item) => ({ ...item, deviceId: id })) ?? []),
      requests: new Map(found.map(({ id, requests }) => [id, requests])),
    };
  };

  const drain = async () => {
    if (await inbox.drain()) context.emit("downloads");
  };

  const startSync = () => {
    // Each read of the list comes through here. Without the flag, each would add another listener
    // and another timer.
    if (isStarted) return;
    isStarted = true;
    let timer: ReturnType<typeof setTimeout> | undefined;
    // Each change starts the wait anew, so a burst of progress ends in one publish, three seconds
    // after its last change.
    onLocalChange(() => {
      clearTimeout(timer);
      timer = setTimeout(() => ignored(publish()), PUBLISH_AFTER_MS);
    });
    // The two run apart from each other, so a failed publish doesn't keep requests from being
    // taken up.
    const catchUp = () => {
      ignored(publish());
      ignored(drain());
    };
    catchUp();
    setInterval(catchUp, POLL_MS);
  };

  const changed = () => {
    others.clear();
    context.emit("downloads");
  };

  const api: DownloadSyncOperations = {
    async getDownloadSync() {
      startSync();
      // The shared read is keyed by user, so devices of one user aren't shown to the next.
      const { userId } = context.session();
      const [own, acceptsRequests] = await Promise.all([device.read(), supported()]);
      // Without the server there is still this device.
      const { devices, items, requests } = await others.join(userId, () => readOthers(own.id)).catch(() => NO_OTHERS);
      const now = Date.now();
      return {
        devices: [{ ...own, current: true, lastSeen: now, acceptsRequests }, ...devices],
        // A device may reach the server by another address, where this one finds no pictures.
        items: withRequests([...publishItems(own.id, localItems(), now), ...items], requests).map((item) => ({
          ...item,
          image: imageOf({ Id: item.episodeId ?? item.titleId }),
        })),
      };
    },

    async requestDownload(deviceId, titleId, episodeId) {
      // A request for this device needs no inbox and is started directly, even when the server
      // can't be reached for the sync.
      if (deviceId === (await device.read()).id) return start(titleId, episodeId);
      await inbox.request(deviceId, titleId, episodeId);
      changed();
    },

    async renameDevice(name) {
      await device.rename(name);
      // It is called so here, whether or not the others can be told now.
      await publish(true).finally(changed);
    },

    async forgetDevice(deviceId) {
      const documents = openSyncDocuments(context);
      // If this read fails, nothing is written, so an unread list isn't replaced. The index is
      // written first: once the device is out of it, the others no longer look for its documents,
      // even if clearing them fails.
      const index = await documents.readIndex();
      await documents.writeIndex(index.filter(({ id }) => id !== deviceId));
      await documents.clearDevice(deviceId);
      await documents.writeInbox(deviceId, []);
      changed();
    },
  };

  return { api, startSync };
};
