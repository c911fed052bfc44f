// npm test: every check, in the order in which a fault shows soonest.
import { ensureInstalled, run } from "./install.mjs";
import { ensureProgram, findChromium, findFfmpeg, findOldBrowser } from "./programs.mjs";
import { runTogether } from "./runTogether.mjs";

ensureInstalled();

const VELMORIA_CHROMIUM = ensureProgram(findChromium, "chromium");
const missing = !VELMORIA_CHROMIUM
  ? "The browser tests need Chromium: install it, or name its program in VELMORIA_CHROMIUM."
  : !ensureProgram(findFfmpeg, "ffmpeg") && "The sample films are made with ffmpeg: install it.";
if (missing) {
  console.error(missing);
  process.exit(1);
}

// Without it, one test is left out.
ensureProgram(findOldBrowser, "python3-pyqt5.qtwebengine");

const step = (name, command, args, env) => {
  console.log(`\n— ${name}`);
  run(command, args, env);
};

step("Format and lint", "npx", ["biome", "ci", "."]);
step("Who imports whom", "npx", ["vitest", "run", "scripts/rooms.test.ts"]);
// Tests have time limits, and the machine to themselves.
await runTogether([
  { name: "Types: browser", command: "npx", args: ["tsc"] },
  { name: "Types: phones and TVs", command: "npx", args: ["tsc", "-p", "tsconfig.native.json"] },
  { name: "Sample films", command: "npx", args: ["tsx", "server/media/prepareFilms.ts"] },
  { name: "Builds", command: "node", args: ["scripts/build.mjs", "--all"] },
]);
step("Unit tests", "npx", ["vitest", "run"]);
step("Browser tests", "npx", ["playwright", "test"], { VELMORIA_CHROMIUM });
