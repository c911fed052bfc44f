import { readdirSync } from "node:fs";
import { createStage } from "./createStage";
import type { Measure, Result } from "./Measure";
import { printResults } from "./printResults";

const [wanted = ""] = process.argv.slice(2);
const files = readdirSync(new URL("measures/", import.meta.url)).filter((file) => file.includes(wanted));

const stage = await createStage();
const results: Result[] = [];
try {
  // One after the other: they share a processor.
  for (const file of files) {
    const { measure }: { measure: Measure } = await import(`./measures/${file}`);
    results.push(...(await measure(stage)));
  }
} finally {
  await stage.close();
}
process.exitCode = printResults(results) ? 0 : 1;
