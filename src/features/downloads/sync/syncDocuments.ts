/*
 * Keeps the lists by which a user's devices share downloads as display preferences on the server.
 * There is one index of devices, and each device has a document with its state and items plus an
 * inbox of requests. Preferences hold plain strings, so lists travel as JSON text and are parsed
 * again on reading. Each write sends the full content of a document, so a change means reading a
 * list, altering it and writing it back whole.
 */
import { isRecord } from "../../../lib/isRecord";
import { recordsOf } from "../../../lib/valueReaders";
import type { SyncDevice, SyncedDownload } from "../../../source/contract/downloads";
import { PREFS_CLIENT } from "../../../source/preferenceDocuments";
import type { SourceContext } from "../../../source/SourceContext";

export type IndexEntry = { id: string; addedAt: number };

export type PublishedDevice = Omit<SyncDevice, "current">;

/** What another device asked for. */
export type DownloadRequest = {
  titleId: string;
  episodeId?: string;
  name: string;
  episodeLabel?: string;
  image?: string;
  fromDeviceId: string;
  at: number;
  /** How often the device couldn't begin it. */
  tries?: number;
};

const SYNC_INDEX_ID = "velmoria-dl-index";
const deviceDocId = (deviceId: string) => `velmoria-dl-${deviceId}`;
const inboxDocId = (deviceId: string) => `velmoria-dlreq-${deviceId}`;

type Prefs = Record<string, string | null>;

/**
 * Missing text is read as "null", so absent and malformed text both give null instead of throwing.
 */
const parse = (text: string | null | undefined): unknown => {
  try {
    return JSON.parse(text ?? "null");
  } catch {
    return null;
  }
};

/**
 * The cast checks nothing: fields of an entry may be missing whatever its type says.
 */
const listIn = <Entry>(text: string | null | undefined) => recordsOf(parse(text)) as Entry[];

/**
 * The documents through which the devices of the signed-in user tell each other of their downloads. They stay that
 * user's, whoever signs in meanwhile. Reads fail where the server does: a list that wasn't read must not be written.
 */
export const openSyncDocuments = (context: Pick<SourceContext, "session" | "client">) => {
  // Taken once at opening rather than in each call, which ties all later reads and writes to this
  // user.
  const { userId } = context.session();
  const client = context.client();

  const read = async (id: string): Promise<Prefs> =>
    (await client.getDisplayPreferences({ id, userId, client: PREFS_CLIENT })).CustomPrefs ?? {};

  const write = (id: string, prefs: Record<string, string>) =>
    client.updateDisplayPreferences({
      id,
      userId,
      client: PREFS_CLIENT,
      preferences: { Id: id, Client: PREFS_CLIENT, CustomPrefs: prefs },
    });

  return {
    userId,

    readIndex: async () => listIn<IndexEntry>((await read(SYNC_INDEX_ID)).devices),
    writeIndex: (devices: readonly IndexEntry[]) => write(SYNC_INDEX_ID, { devices: JSON.stringify(devices) }),

    async readDevice(deviceId: string) {
      const { device, items } = await read(deviceDocId(deviceId));
      const record = parse(device);
      return isRecord(record) ? { device: record as PublishedDevice, items: listIn<SyncedDownload>(items) } : null;
    },
    // Device and items go out in one write, so a reader doesn't meet the one without the other.
    writeDevice: (device: PublishedDevice, items: readonly SyncedDownload[]) =>
      write(deviceDocId(device.id), { device: JSON.stringify(device), items: JSON.stringify(items) }),
    // Leaves the document in place but without its device text, which readDevice then parses to
    // null.
    clearDevice: (deviceId: string) => write(deviceDocId(deviceId), {}),

    readInbox: async (deviceId: string) => listIn<DownloadRequest>((await read(inboxDocId(deviceId))).requests),
    writeInbox: (deviceId: string, requests: readonly DownloadRequest[]) =>
      write(inboxDocId(deviceId), { requests: JSON.stringify(requests) }),
  };
};

export type SyncDocuments = ReturnType<typeof openSyncDocuments>;
