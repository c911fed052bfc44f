import type { HomeRowSetting } from "../../../source/contract/settings";

/** The list with a row and its neighbour in each other's place; nothing where there is no neighbour. */
export const withRowMoved = (rows: readonly HomeRowSetting[], from: number, by: -1 | 1) => {
  const row = rows[from];
  const neighbour = rows[from + by];
  if (!row || !neighbour) return undefined;
  const moved = [...rows];
  moved[from] = neighbour;
  moved[from + by] = row;
  return moved;
};

export const withRowShown = (rows: readonly HomeRowSetting[], id: string, enabled: boolean) =>
  rows.map((row) => (row.id === id ? { ...row, enabled } : row));
