/*
 * Prints results as a table of padded columns, and tells the caller whether each ratio of value to
 * base stays within its limit.
 */
import type { Result } from "./Measure";

const WIDTHS = [62, 11, 11, 46, 7, 7];

/**
 * Below 10 one decimal is kept: 4.26 becomes "4.3", 12.4 becomes "12".
 */
const amount = (value: number, unit: string) => `${value < 10 ? Number(value.toFixed(1)) : Math.round(value)} ${unit}`;

const printRow = (...cells: string[]) =>
  console.log(cells.map((cell, column) => cell.padEnd(WIDTHS[column]!)).join("  "));

export const printHead = () => printRow("", "measured", "beside", "", "ratio", "at most");

/** Answers whether all of them are good enough. */
export const printResults = (results: readonly Result[]) => {
  for (const { what, value, beside, base, unit, most } of results) {
    // The unrounded ratio is judged: 2.004 against a limit of 2 prints as "2.00 ✗" and fails.
    const ratio = value / base;
    const judged = `${ratio.toFixed(2)}${ratio > most ? " ✗" : ""}`;
    printRow(what, amount(value, unit), amount(base, unit), beside, judged, String(most));
  }
  return results.every(({ value, base, most }) => value / base <= most);
};
