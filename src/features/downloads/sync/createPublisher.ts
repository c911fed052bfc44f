import { createQueue } from "../../../lib/createQueue";
import type { SourceContext } from "../../../source/SourceContext";
import { type Published, publishFingerprint, shouldPublish } from "./publishFingerprint";
import type { SyncHost } from "./SyncHost";
import { openSyncDocuments, type SyncDocuments } from "./syncDocuments";
import { mergeIndex, publishItems } from "./syncRules";

const publishedKey = (userId: string, deviceId: string) => `velmoria-dl-published:${userId}:${deviceId}`;

/** Tells the user's other devices what this one holds, whenever there is something new. */
export const createPublisher = (
  context: SourceContext,
  { device, storage, supported, localItems }: Pick<SyncHost, "device" | "storage" | "supported" | "localItems">,
) => {
  const inTurn = createQueue();
  /** The users in whose list of devices this one has been read. */
  const registered = new Set<string>();
  /** For devices that can't store it. */
  const held = new Map<string, Published>();

  const readPublished = async (key: string): Promise<Published | undefined> => {
    try {
      const { fingerprint, at } = JSON.parse((await storage.getItem(key)) ?? "null");
      if (typeof fingerprint === "string" && typeof at === "number") return { fingerprint, at };
    } catch {}
    return held.get(key);
  };

  const keepPublished = async (key: string, published: Published | undefined) => {
    if (published) held.set(key, published);
    else held.delete(key);
    try {
      await (published ? storage.setItem(key, JSON.stringify(published)) : storage.removeItem(key));
    } catch {}
  };

  /** Answers whether the device is new to the others. */
  const register = async (documents: SyncDocuments, owner: string, deviceId: string) => {
    if (registered.has(owner)) return false;
    const known = await documents.readIndex();
    const index = mergeIndex(known, deviceId, Date.now());
    if (index === known) {
      registered.add(owner);
      return false;
    }
    // Another device that joins at the same moment may write over it: the next time it is looked for again.
    await documents.writeIndex(index);
    return true;
  };

  /** Does nothing where nothing is new, unless it is `forced`. */
  return (forced = false) =>
    inTurn(async () => {
      if (!(await supported())) return;
      const own = await device.read();
      // From here on it is one user's, whoever signs in meanwhile.
      const documents = openSyncDocuments(context);
      const owner = context.owner();
      const at = Date.now();
      const rows = publishItems(own.id, localItems(), at);
      const published = { ...own, lastSeen: at, acceptsRequests: true };

      const isNew = await register(documents, owner, own.id);
      const key = publishedKey(documents.userId, own.id);
      const previous = await readPublished(key);
      const next = { fingerprint: publishFingerprint(published, rows), at };
      if (!forced && !isNew && !shouldPublish(previous, next)) return;
      // Another tab that looks meanwhile need not write the same.
      await keepPublished(key, next);
      try {
        await documents.writeDevice(published, rows);
      } catch (error) {
        await keepPublished(key, previous);
        throw error;
      }
    });
};
