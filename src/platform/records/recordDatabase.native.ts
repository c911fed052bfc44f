import type { RecordDatabase } from "./types";

/** Phones have no such database. */
export const recordDatabase = <Stored extends { id: string }>(
  _name: string,
  _store: string,
): RecordDatabase<Stored> | undefined => undefined;
