// npm run build: static files that any web server can host, in dist/browser, and in dist/demo the app over built-in data.
// With --all also the TV browser's build, the device preview, the development build and the phones' bundle.
import { ensureInstalled, run } from "./install.mjs";
import { runTogether } from "./runTogether.mjs";

const all = process.argv.includes("--all");
const modes = ["production", "demo", ...(all ? ["tizen", "device", "development"] : [])];

ensureInstalled();
await runTogether([
  ...modes.map((mode) => ({
    name: `Build: ${mode}`,
    command: "npx",
    args: ["vite", "build", "--mode", mode, "--logLevel", "warn"],
  })),
  ...(all ? [{ name: "Build: phones and TVs", command: "node", args: ["scripts/buildNative.mjs"] }] : []),
]);
run("npx", ["tsx", "scripts/demoFiles.ts"]);
