// npm run build: static files in dist/browser that any web server can host.
// With --all also the TV browser's build, the device preview and the phones' bundle.
import { ensureInstalled, run } from "./install.mjs";

ensureInstalled();
run("npx", ["vite", "build", "--logLevel", "warn"]);
if (process.argv.includes("--all")) {
  run("npx", ["vite", "build", "--mode", "tizen", "--logLevel", "warn"]);
  run("npx", ["vite", "build", "--mode", "device", "--logLevel", "warn"]);
  run("node", ["scripts/buildNative.mjs"]);
}
