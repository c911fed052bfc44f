import type { HomeRowSetting } from "../../../source/contract/settings";

/** The list with two rows in each other's place. */
export const withRowsSwapped = (rows: readonly HomeRowSetting[], one: HomeRowSetting, other: HomeRowSetting) =>
  rows.map((row) => (row === one ? other : row === other ? one : row));

export const withRowShown = (rows: readonly HomeRowSetting[], id: string, enabled: boolean) =>
  rows.map((row) => (row.id === id ? { ...row, enabled } : row));
