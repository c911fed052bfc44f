/** Months count from 0. */
export type Month = { year: number; month: number };

/**
 * "2026-03-14" gives month 2.
 */
export const monthOf = (day: string): Month => ({ year: Number(day.slice(0, 4)), month: Number(day.slice(5, 7)) - 1 });

/**
 * Counts in whole months: December 2026 plus one is 24324, which is 2027 × 12 with 0 left.
 */
export const stepMonth = ({ year, month }: Month, steps: number): Month => {
  const count = year * 12 + month + steps;
  return { year: Math.floor(count / 12), month: count % 12 };
};
