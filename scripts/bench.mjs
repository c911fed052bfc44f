// npm run bench: how fast the app is, as ratios that hold on any machine.
//   npm run bench -- home     only the measures with this word in their file's name
import { ensureInstalled, run } from "./install.mjs";
import { ensureProgram, findChromium } from "./programs.mjs";

ensureInstalled();

const VELMORIA_CHROMIUM = ensureProgram(findChromium, "chromium");
if (!VELMORIA_CHROMIUM) {
  console.error("The measures need Chromium: install it, or name its program in VELMORIA_CHROMIUM.");
  process.exit(1);
}

run("node", ["scripts/build.mjs"]);
run("npx", ["vite", "build", "--mode", "tizen", "--logLevel", "warn"]);
run("npx", ["tsx", "bench/main.ts", ...process.argv.slice(2)], { VELMORIA_CHROMIUM });
