import type { KeyedDatabase } from "../../../platform/records/types";
import type { OwnerKey } from "../../../session/ownerKey";
import type { OwedRomSave } from "../../../source/contract/gameSaves";

export type PendingRomSave = OwedRomSave & {
  key: string;
  owner: OwnerKey;
  romId: string;
  kind: "save" | "resume";
  /** The resume point's picture. */
  shot?: Uint8Array;
  /** The account's save is newer. This one waits beside later ones of the device, to join the earlier saves. */
  aside?: true;
  /** It is being put among the earlier saves, below the account's newer one, which was made then. */
  below?: number;
};

type NewPendingSave = Omit<PendingRomSave, "key" | "at"> & { at?: number };

const keyOf = (owner: OwnerKey, romId: string, kind: PendingRomSave["kind"]) => `${owner}|${romId}|${kind}`;

/** Saves of games that wait on this device until the account can have them. A newer one takes the older one's place. */
export const createPendingSaves = (database: KeyedDatabase<PendingRomSave> | undefined) => {
  const readAll = async () => (await database?.all()) ?? [];
  return {
    /** Answers whether it is kept. */
    async put(save: NewPendingSave): Promise<boolean> {
      const at = save.at ?? Date.now();
      const key = keyOf(save.owner, save.romId, save.kind);
      const kept = await database?.put({
        ...save,
        key: save.aside ? `${key}|${at}` : key,
        at,
        // A view may cover a few bytes of a large buffer, which would all be stored.
        data: save.data.slice(),
        ...(save.shot && { shot: save.shot.slice() }),
      });
      return kept ?? false;
    },
    get: async (owner: OwnerKey, romId: string, kind: PendingRomSave["kind"]) =>
      (await database?.get(keyOf(owner, romId, kind))) ?? null,
    /** As it is now; null once it has gone. */
    again: async ({ key }: PendingRomSave) => (await database?.get(key)) ?? null,
    remove: async ({ key }: PendingRomSave) => database?.remove(key),
    all: async (owner: OwnerKey) => (await readAll()).filter((save) => save.owner === owner),
    owners: async () => [...new Set((await readAll()).map(({ owner }) => owner))],
  };
};

export type PendingSaves = ReturnType<typeof createPendingSaves>;
