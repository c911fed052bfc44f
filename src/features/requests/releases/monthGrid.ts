import { MONTH_NAMES } from "../../../lib/dateNames";
import { inChunks } from "../../../lib/lists";

/** A month's weeks from Sunday to Saturday; cells outside the month are empty. Months count from 0. */
export const monthGrid = (year: number, month: number): (string | null)[][] => {
  const days = new Date(Date.UTC(year, month + 1, 0)).getUTCDate();
  const before = new Date(Date.UTC(year, month, 1)).getUTCDay();
  const cells = Array.from({ length: Math.ceil((before + days) / 7) * 7 }, (_, cell) => {
    const day = cell - before + 1;
    return day < 1 || day > days ? null : new Date(Date.UTC(year, month, day)).toISOString().slice(0, 10);
  });
  return inChunks(cells, 7);
};

export const monthTitle = (year: number, month: number) => `${MONTH_NAMES[month]} ${year}`;
