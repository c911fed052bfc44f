import { uniqueBy } from "../../lib/lists";
import type { HomeRowSetting } from "../../source/contract/settings";

const idsOf = (rows: readonly HomeRowSetting[]) => rows.map(({ id }) => id).join();
const isShown = (rows: readonly HomeRowSetting[], id: string) => rows.find((row) => row.id === id)?.enabled;

/** The rows as another device has them by now, with what was moved, shown or hidden here since `before`. */
export const mergeHomeRows = (
  before: readonly HomeRowSetting[],
  own: readonly HomeRowSetting[],
  theirs: readonly HomeRowSetting[],
): HomeRowSetting[] => {
  const inOrder = idsOf(own) === idsOf(before) ? [...theirs, ...own] : [...own, ...theirs];
  return uniqueBy(inOrder, ({ id }) => id).map((row) => {
    const enabled = isShown(own, row.id);
    const isChanged = enabled !== isShown(before, row.id);
    return { ...row, enabled: (isChanged ? enabled : isShown(theirs, row.id)) ?? row.enabled };
  });
};
