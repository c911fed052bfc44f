// npm run build: static files in dist/browser that any web server can host.
// With --all also the TV browser's build, the device preview, the development build and the phones' bundle.
import { ensureInstalled, run } from "./install.mjs";

ensureInstalled();
run("npx", ["vite", "build", "--logLevel", "warn"]);
if (process.argv.includes("--all")) {
  for (const mode of ["tizen", "device", "development"])
    run("npx", ["vite", "build", "--mode", mode, "--logLevel", "warn"]);
  run("node", ["scripts/buildNative.mjs"]);
}
