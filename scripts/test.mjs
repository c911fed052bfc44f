// npm test: every check, in the order in which a fault shows soonest.
import { ensureChromium } from "./browser.mjs";
import { ensureInstalled, run } from "./install.mjs";

ensureInstalled();
const VELMORIA_CHROMIUM = ensureChromium();

const step = (name, command, args, env) => {
  console.log(`\n— ${name}`);
  run(command, args, env);
};

step("Format and lint", "npx", ["biome", "ci", "."]);
step("Types: browser", "npx", ["tsc"]);
step("Types: phones and TVs", "npx", ["tsc", "-p", "tsconfig.native.json"]);
step("Unit tests", "npx", ["vitest", "run"]);
step("Builds", "node", ["scripts/build.mjs", "--all"]);
step("Browser tests", "npx", ["playwright", "test"], { VELMORIA_CHROMIUM });
