import type { UpgradedDatabase, UpgradeOptions } from "./types";

/** Phones have no such database. */
export const upgradedDatabase = <Stored extends { key: string }, Former>(
  _options: UpgradeOptions<Stored, Former>,
): UpgradedDatabase<Stored> | undefined => undefined;
