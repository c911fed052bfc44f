import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import { isUnanswered } from "../../../lib/isUnanswered";
import { type OwnerKey, ownerOf } from "../../../session/ownerKey";
import type { DownloadRecord } from "../records/DownloadRecord";
import { isTruncatedTranscode, nextQueuedDownload } from "../records/recordRules";
import type { DownloadStorage } from "../storage/DownloadStorage";
import { createQueueDownloads } from "./createQueueDownloads";
import type { EngineParts } from "./EngineParts";
import { runDownload } from "./runDownload";

const CUT_SHORT =
  "Only part of this download arrived (the server stopped converting early). Retry to download it again.";

/** As browsers do by themselves when a device runs short of space. */
const CLEARED = "This device has cleared the file to make room. Retry to download it again.";

/** A server that starts is back soon, and a lost connection often, too. */
const REST_MS = 5000;
const ANSWER_MS = 10_000;

const POSTER_WIDTH = 480;

/** Asked before each download, since transfers tell nobody what the connection is like. */
const answers = (client: JellyfinClient, signal: AbortSignal) =>
  client.request("/GetUtcTime", { signal }, ANSWER_MS).then(
    () => true,
    (error) => !isUnanswered(error),
  );

/** Brings the queued downloads of everybody on this device here, one at a time. The records say what is to be done. */
export const createDownloadEngine = (parts: EngineParts) => {
  const { store, services, getDownloadStorage, holdTransfers } = parts;
  const { sessionStore, profilesStore } = services;
  const records = () => store.getState();
  const prepareAndQueue = createQueueDownloads(parts);
  let active:
    | { id: string; status: DownloadRecord["status"]; stop: AbortController; ended?: Promise<boolean> }
    | undefined;
  /** A download that is queued again at once must not lose its new files to the removal of the old ones. */
  let removed: Promise<unknown> = Promise.resolve();
  /** Whose server was silent a moment ago. The downloads of others go on meanwhile. */
  const resting = new Set<OwnerKey>();
  let isOpen = false;
  let isStarted = false;

  const signedInOwner = () => {
    const { serverUrl, token, userId } = sessionStore.getState();
    return token && userId ? ownerOf(serverUrl, userId) : undefined;
  };

  const mayRun = ({ serverUrl, userId }: DownloadRecord) => {
    const owner = ownerOf(serverUrl, userId);
    if (resting.has(owner)) return false;
    return (
      owner === signedInOwner() ||
      profilesStore.getState().profiles.some(({ id, state }) => id === owner && state === "ready")
    );
  };

  const rest = (owner: OwnerKey) => {
    resting.add(owner);
    setTimeout(() => {
      resting.delete(owner);
      void pump();
    }, REST_MS);
  };

  /** It may have been cleared with the film. */
  const savePoster = async (storage: DownloadStorage, record: DownloadRecord, signal: AbortSignal) => {
    const { posterKey, serverUrl, itemId } = record;
    if (!posterKey || (await storage.size(posterKey)) > 0) return;
    const url = services.imageUrls.buildPrimaryImageUrl(serverUrl, { Id: itemId }, POSTER_WIDTH);
    await storage.saveUrl(posterKey, url, signal);
  };

  /** Answers false where the server is out of reach, or nobody can ask it. */
  const run = async (record: DownloadRecord, signal: AbortSignal) => {
    const [client, storage] = await Promise.all([
      services.clientForOwner(ownerOf(record.serverUrl, record.userId)).catch(() => null),
      getDownloadStorage(),
      removed,
    ]);
    const isThere = client && (await answers(client, signal));
    if (!isThere || signal.aborted) return signal.aborted;
    if (active) active.status = "downloading";
    const [isAnswered] = await Promise.all([
      runDownload({ store, storage }, record, { client, signal }),
      savePoster(storage, record, signal),
    ]);
    return isAnswered;
  };

  const pump = async (): Promise<void> => {
    if (active || !isOpen) return;
    const record = nextQueuedDownload(records().downloads.filter(mayRun));
    if (!record) return;
    const stop = new AbortController();
    active = { id: record.id, status: "queued", stop };
    active.ended = run(record, stop.signal);
    if (!(await active.ended)) rest(ownerOf(record.serverUrl, record.userId));
    active = undefined;
    void pump();
  };

  /** Records are changed here and by other tabs: what is no longer to run stops, and what is waits for its turn. */
  const follow = () => {
    if (!active) void pump();
    else if (records().getDownload(active.id)?.status !== active.status) active.stop.abort();
  };

  const recover = async (storage: DownloadStorage) => {
    const { patch } = records();
    const loseFile = ({ id, subtitles }: DownloadRecord, error: string) =>
      patch(id, {
        status: "failed",
        error,
        bytesDownloaded: 0,
        totalBytes: null,
        completedAt: undefined,
        subtitles: subtitles.map((track) => ({ ...track, status: "queued" })),
      });
    for (const record of records().downloads) {
      if (record.status === "downloading") patch(record.id, { status: "queued", speedBps: undefined });
      if (record.status !== "completed") continue;
      if (isTruncatedTranscode(record, record.bytesDownloaded)) {
        void storage.remove(record.fileKey);
        loseFile(record, CUT_SHORT);
      } else if ((await storage.size(record.fileKey)) === 0) loseFile(record, CLEARED);
    }
    const keysOf = ({ fileKey, subtitles }: DownloadRecord) => [fileKey, ...subtitles.map((track) => track.fileKey)];
    await storage.removeUnlisted(records().downloads.flatMap(keysOf));
  };

  const start = async () => {
    const storage = await getDownloadStorage();
    if (!storage.supported) return;
    await Promise.all([records().whenLoaded(), holdTransfers()]);
    await recover(storage);
    isOpen = true;
    store.subscribe(follow);
    let owner = signedInOwner();
    sessionStore.subscribe(() => {
      if (signedInOwner() === owner) return;
      owner = signedInOwner();
      void pump();
    });
    void pump();
  };

  const urlOf = async (key: string | undefined, mimeType: string) =>
    key ? (await getDownloadStorage()).getPlaybackUrl(key, mimeType) : null;

  return {
    /** Takes up what earlier runs of the app left; once is enough. */
    initDownloads() {
      if (!isStarted) void start();
      isStarted = true;
    },

    async queueDownloads(...requests: Parameters<typeof prepareAndQueue>) {
      await removed;
      const result = await prepareAndQueue(...requests);
      void pump();
      return result;
    },

    pauseDownload(id: string) {
      const status = records().getDownload(id)?.status;
      if (status === "queued" || status === "downloading")
        records().patch(id, { status: "paused", speedBps: undefined });
    },

    /** Also tries a failed download again. */
    resumeDownload(id: string) {
      const record = records().getDownload(id);
      if (!record || record.status === "completed") return;
      const isBegun = !record.resumable && record.bytesDownloaded !== record.totalBytes;
      records().patch(id, { status: "queued", error: undefined, breaks: 0, ...(isBegun && { bytesDownloaded: 0 }) });
      void pump();
    },

    async deleteDownload(id: string) {
      const record = records().getDownload(id);
      if (!record) return;
      const ended = active?.id === id ? active.ended : undefined;
      records().remove(id);
      const removeFiles = async () => {
        const storage = await getDownloadStorage();
        await ended;
        const keys = [record.fileKey, record.posterKey, ...record.subtitles.map(({ fileKey }) => fileKey)];
        for (const key of keys) if (key) await storage.remove(key);
      };
      removed = Promise.all([removed, removeFiles()]);
      await removed;
    },

    getOfflinePlaybackUrl: ({ fileKey, mimeType }: DownloadRecord) => urlOf(fileKey, mimeType),
    getOfflinePosterUrl: ({ posterKey }: DownloadRecord) => urlOf(posterKey, "image/jpeg"),
  };
};

export type DownloadEngine = ReturnType<typeof createDownloadEngine>;
