/*
 * Runs the measures whose file names contain the first argument, or all without one, on one shared
 * stage.
 */
import { readdirSync } from "node:fs";
import { createStage } from "./createStage";
import type { Measure } from "./Measure";
import { printHead, printResults } from "./printResults";

const [wanted = ""] = process.argv.slice(2);
const files = readdirSync(new URL("measures/", import.meta.url)).filter((file) => file.includes(wanted));

const stage = await createStage();
let allGood = true;
printHead();
try {
  // One after the other: they share a processor.
  for (const file of files) {
    const { measure }: { measure: Measure } = await import(`./measures/${file}`);
    // The measure comes first in the `&&`, so results are still printed after an earlier failure.
    allGood = printResults(await measure(stage)) && allGood;
  }
} finally {
  await stage.close();
}
process.exitCode = allGood ? 0 : 1;
