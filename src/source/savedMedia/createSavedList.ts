import type { SavedKind } from "../contract/savedMedia";
import type { SourceContext } from "../SourceContext";
import type { SavedMediaRecord } from "./SavedMediaRecord";

const KEY = "velmoria-offline-media";

type Documents = Pick<SourceContext, "readJson" | "writeJson">;

/** The records of what this device keeps, of which everybody sees their own. `owner` is asked anew each time. */
export const createSavedList = ({ readJson, writeJson }: Documents, owner: () => string) => {
  const everybodys = (): SavedMediaRecord[] => {
    const records = readJson(KEY);
    return Array.isArray(records) ? records : [];
  };
  const without = (whose: string, kind: SavedKind, id: string) =>
    everybodys().filter((record) => !(record.owner === whose && record.kind === kind && record.id === id));

  const list = (kind?: SavedKind) => {
    const whose = owner();
    return everybodys().filter((record) => record.owner === whose && (!kind || record.kind === kind));
  };
  return {
    everybodys,
    list,
    get: (kind: SavedKind, id: string) => list(kind).find((record) => record.id === id) ?? null,
    /** Answers whether there was room for it: a full storage takes nothing, and says nothing. */
    put(record: SavedMediaRecord): boolean {
      const { owner, kind, id, savedAt } = record;
      writeJson(KEY, [...without(owner, kind, id), record]);
      return everybodys().some((kept) => kept.owner === owner && kept.id === id && kept.savedAt === savedAt);
    },
    drop: (kind: SavedKind, id: string) => writeJson(KEY, without(owner(), kind, id)),
  };
};

export type SavedList = ReturnType<typeof createSavedList>;
