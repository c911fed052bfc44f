import type { HomeRowSetting } from "../../source/contract/settings";
import { recommendedHomeRows } from "../../source/defaultSettings";

/** The recommended rows that a list lacks, behind its own. */
export const withNewHomeRows = (rows: readonly HomeRowSetting[]): HomeRowSetting[] => {
  const known = new Set(rows.map(({ id }) => id));
  return [...rows, ...recommendedHomeRows.filter(({ id }) => !known.has(id))];
};
