// npm test: every check, in the order in which a fault shows soonest.
import { ensureInstalled, run } from "./install.mjs";
import { ensureProgram, findChromium, findFfmpeg } from "./programs.mjs";

ensureInstalled();

const VELMORIA_CHROMIUM = ensureProgram(findChromium, "chromium");
const missing = !VELMORIA_CHROMIUM
  ? "The browser tests need Chromium: install it, or name its program in VELMORIA_CHROMIUM."
  : !ensureProgram(findFfmpeg, "ffmpeg") && "The sample films are made with ffmpeg: install it.";
if (missing) {
  console.error(missing);
  process.exit(1);
}

const step = (name, command, args, env) => {
  console.log(`\n— ${name}`);
  run(command, args, env);
};

step("Format and lint", "npx", ["biome", "ci", "."]);
step("Types: browser", "npx", ["tsc"]);
step("Types: phones and TVs", "npx", ["tsc", "-p", "tsconfig.native.json"]);
step("Sample films", "npx", ["tsx", "server/media/prepareFilms.ts"]);
step("Unit tests", "npx", ["vitest", "run"]);
step("Builds", "node", ["scripts/build.mjs", "--all"]);
step("Browser tests", "npx", ["playwright", "test"], { VELMORIA_CHROMIUM });
