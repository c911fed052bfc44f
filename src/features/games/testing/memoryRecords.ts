import type { KeyedDatabase } from "../../../platform/records/types";

/** Keeps records as a browser's database does: in the order of their keys, apart from what is still in use. */
export const memoryRecords = <Stored extends { key: string }>(): KeyedDatabase<Stored> => {
  const records = new Map<string, Stored>();
  return {
    get: async (key) => structuredClone(records.get(key)) ?? null,
    all: async () => structuredClone([...records.keys()].sort().map((key) => records.get(key)!)),
    put: async (record) => Boolean(records.set(record.key, structuredClone(record))),
    remove: async (key) => void records.delete(key),
  };
};
