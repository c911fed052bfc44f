import type { KeyedDatabase } from "./types";

/** Phones have no such database. */
export const keyedDatabase = <Stored extends { key: string }>(
  _name: string,
  _store: string,
): KeyedDatabase<Stored> | undefined => undefined;
