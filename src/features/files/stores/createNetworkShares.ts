/*
 * Keeps the list of network shares in one document and their passwords apart from it, in the
 * secrets store, under a key made from the share's id. Adding and updating hold the document's
 * queue throughout: the password is changed first, then the list is written, and a failed write
 * puts the password back. Removing goes the other way round.
 */
import { isRecord } from "../../../lib/isRecord";
import { asText, listOf } from "../../../lib/valueReaders";
import type { KeyValueStorage } from "../../../platform/storage/types";
import type { TokenStore } from "../../../session/createTokenStore";
import { isSameDevice, type NetworkShare, type ShareFields } from "../shares/NetworkShare";
import { createDocument } from "./createDocument";

const NETWORK_SHARES_KEY = "velmoria-network-shares";

const shareSecretKey = (id: string) => `smb-share:${id}`;

/** With its members in the order in which they are stored, and without what doesn't hold. */
const shareOf = (id: string, { label, host, port, share, path, domain, user, guest }: ShareFields): NetworkShare => ({
  id,
  label: asText(label),
  host,
  port,
  share,
  path: asText(path),
  ...(domain && !guest && { domain }),
  ...(user && !guest && { user }),
  guest,
});

const isShare = (item: unknown): item is NetworkShare =>
  isRecord(item) &&
  [item.id, item.host, item.share].every((text) => typeof text === "string") &&
  typeof item.port === "number" &&
  typeof item.guest === "boolean";

/**
 * Going through shareOf again also strips a stored guest share of its user and domain.
 */
const readShares = (stored: unknown) =>
  listOf(stored)
    .filter(isShare)
    .map((share) => shareOf(share.id, share));

/**
 * Two ids made in the same millisecond still differ by this count.
 */
let made = 0;
const newShareId = () => `s${Date.now().toString(36)}${(made++).toString(36)}`;

/** The saved shares, in the order in which they were added. */
export const createNetworkShares = (storage: KeyValueStorage, secrets: TokenStore, makeId = newShareId) => {
  const shares = createDocument(storage, NETWORK_SHARES_KEY, readShares);

  /** Without a new password, the one that was saved stays, unless it was for another device. */
  const keepPassword = async (share: NetworkShare, password: string | null, before = share) => {
    const key = shareSecretKey(share.id);
    // An empty password counts as no new one, just like null. For a guest, even a given password
    // isn't stored, and the old one is removed below.
    if (!share.guest && password) await secrets.set(key, password);
    else if (share.guest || !isSameDevice(before, share)) await secrets.remove(key);
  };

  /** Where the list can't be written, its share has its old password again, or none: never that of another device. */
  const withPassword = async (saveList: () => Promise<void>, ...kept: Parameters<typeof keepPassword>) => {
    const key = shareSecretKey(kept[0].id);
    // Read before keepPassword can replace or remove it, since the way back needs it.
    const before = await secrets.get(key).catch(() => null);
    // Outside the try: when this fails, the list hasn't been touched and there is nothing to write
    // back.
    await keepPassword(...kept);
    try {
      await saveList();
    } catch (error) {
      // Removed first, so that a failing set below doesn't leave the new password in place. Errors
      // of both steps are swallowed: the caller should hear why the list wasn't written.
      await secrets.remove(key).catch(() => {});
      if (before !== null) await secrets.set(key, before).catch(() => {});
      throw error;
    }
  };

  return {
    list: shares.read,
    find: async (id: string) => (await shares.read()).find((share) => share.id === id),
    password: (id: string) => secrets.get(shareSecretKey(id)),

    add: (fields: ShareFields, password: string | null) =>
      shares.use(async (list, save) => {
        let id = makeId();
        // The id also names the secret, so a duplicate would overwrite another share's password.
        while (list.some((share) => share.id === id)) id = makeId();
        const share = shareOf(id, fields);
        await withPassword(() => save([...list, share]), share, password);
        return share;
      }),

    update: (id: string, fields: ShareFields, password: string | null) =>
      shares.use(async (list, save) => {
        const known = list.find((share) => share.id === id);
        // An unknown id changes neither the list nor a password.
        if (!known) return;
        const share = shareOf(id, fields);
        const changed = list.map((one) => (one === known ? share : one));
        await withPassword(() => save(changed), share, password, known);
      }),

    remove: (id: string) =>
      shares.use(async (list, save) => {
        // The list goes first: if it can't be written, the share keeps its password.
        await save(list.filter((share) => share.id !== id));
        await secrets.remove(shareSecretKey(id));
      }),
  };
};

export type NetworkShares = ReturnType<typeof createNetworkShares>;
