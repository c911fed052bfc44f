import { createStore, type StoreApi } from "zustand/vanilla";
import { createQueue } from "../../../lib/createQueue";
import { noSpace } from "../../../platform/fileStore/noSpace";
import type { KeyValueStorage, StorageListener } from "../../../platform/storage/types";
import type { DownloadRecord, SavedSubtitleTrack } from "./DownloadRecord";

export const DOWNLOADS_KEY = "velmoria-downloads";
const VERSION = 1;
/** How far a transfer is changes all the time, and is written now and then. */
const PROGRESS_PAUSE_MS = 5000;
const PROGRESS_FIELDS = ["bytesDownloaded", "totalBytes", "speedBps"];

type Records = readonly DownloadRecord[];
type Change = (records: Records) => Records;

type DownloadsState = {
  /** Of all profiles on this device, in the order in which they were added. */
  downloads: Records;
  /** Puts a record in the place of the one with its id, or at the end. Fails where the device can't keep it. */
  upsert(record: DownloadRecord): Promise<void>;
  /** A field that is undefined is cleared. A record that is gone stays so. */
  patch(id: string, fields: Partial<DownloadRecord>): void;
  patchSubtitle(id: string, trackId: string, fields: Partial<SavedSubtitleTrack>): void;
  remove(id: string): void;
  getDownload(id: string): DownloadRecord | undefined;
  /** Settles once the stored records have been read back. */
  whenLoaded(): Promise<void>;
};

export type DownloadsStore = StoreApi<DownloadsState>;

type StoreOptions = {
  storage: KeyValueStorage;
  /** Tells of changes that other tabs make to the storage. */
  watch?: (listener: StorageListener) => void;
};

const recordsIn = (text: string | null): Records => {
  try {
    const { downloads } = JSON.parse(text ?? "null").state;
    return Array.isArray(downloads) ? downloads : [];
  } catch {
    return [];
  }
};

const putRecord =
  (record: DownloadRecord): Change =>
  (records) =>
    records.some(({ id }) => id === record.id)
      ? records.map((held) => (held.id === record.id ? record : held))
      : [...records, record];

const changeRecord =
  (id: string, change: (record: DownloadRecord) => DownloadRecord): Change =>
  (records) =>
    records.map((record) => (record.id === id ? change(record) : record));

export const createDownloadsStore = ({ storage, watch }: StoreOptions): DownloadsStore => {
  const inTurn = createQueue();
  let unwritten: Change[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  const after = (records: Records, changes: readonly Change[]) =>
    changes.reduce((held, change) => change(held), records);
  const stored = async () => recordsIn(await storage.getItem(DOWNLOADS_KEY));

  /** Other tabs write, too: what changed here is laid over what is stored by then. */
  const write = (): Promise<boolean> => {
    clearTimeout(timer);
    timer = undefined;
    return inTurn(async () => {
      const changes = unwritten;
      const answer = storage.getItem(DOWNLOADS_KEY);
      // A page's storage answers at once, and nobody comes between.
      const downloads = after(
        recordsIn(answer === null || typeof answer === "string" ? answer : await answer),
        changes,
      );
      unwritten = unwritten.slice(changes.length);
      try {
        await storage.setItem(DOWNLOADS_KEY, JSON.stringify({ state: { downloads }, version: VERSION }));
        return true;
      } catch {
        return false; // It holds until the app ends.
      }
    });
  };

  const apply = (change: Change, isProgress = false) => {
    unwritten = [...unwritten, change];
    store.setState(({ downloads }) => ({ downloads: change(downloads) }));
    if (!isProgress) return write();
    timer ??= setTimeout(write, PROGRESS_PAUSE_MS);
  };

  const read = () =>
    inTurn(async () => {
      const downloads = await stored();
      store.setState({ downloads: after(downloads, unwritten) });
    });

  const store: DownloadsStore = createStore<DownloadsState>()((_set, get) => ({
    downloads: [],
    async upsert(record) {
      if (await apply(putRecord(record))) return;
      get().remove(record.id);
      throw noSpace();
    },
    patch: (id, fields) =>
      void apply(
        changeRecord(id, (record) => ({ ...record, ...fields })),
        Object.keys(fields).every((field) => PROGRESS_FIELDS.includes(field)),
      ),
    patchSubtitle: (id, trackId, fields) =>
      void apply(
        changeRecord(id, (record) => ({
          ...record,
          subtitles: record.subtitles.map((track) => (track.trackId === trackId ? { ...track, ...fields } : track)),
        })),
      ),
    remove: (id) => void apply((records) => records.filter((record) => record.id !== id)),
    getDownload: (id) => get().downloads.find((record) => record.id === id),
    whenLoaded: () => loaded,
  }));

  const loaded = read();
  watch?.((key) => {
    if (key === null || key === DOWNLOADS_KEY) void read();
  });
  return store;
};
