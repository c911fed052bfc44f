import type { Result } from "./Measure";

const HEAD = ["", "measured", "beside", "", "ratio", "at most"];

const amount = (value: number, unit: string) => `${value < 10 ? Number(value.toFixed(1)) : Math.round(value)} ${unit}`;

/** Answers whether all of them are good enough. */
export const printResults = (results: readonly Result[]) => {
  const rows = results.map(({ what, value, beside, base, unit, most }) => {
    const ratio = value / base;
    const judged = `${ratio.toFixed(2)}${ratio > most ? " ✗" : ""}`;
    return [what, amount(value, unit), amount(base, unit), beside, judged, String(most)];
  });
  const table = [HEAD, ...rows];
  const widths = HEAD.map((_, column) => Math.max(...table.map((row) => row[column]!.length)));
  for (const row of table) console.log(row.map((cell, column) => cell.padEnd(widths[column]!)).join("  "));
  return results.every(({ value, base, most }) => value / base <= most);
};
