// npm run build: static files that any web server can host, in dist/browser, and in dist/demo the app over built-in data.
// With --all also the TV browser's build, the device preview, the development build and the phones' bundle.
import { ensureInstalled, run } from "./install.mjs";

ensureInstalled();
run("npx", ["vite", "build", "--logLevel", "warn"]);
run("npx", ["vite", "build", "--mode", "demo", "--logLevel", "warn"]);
run("npx", ["tsx", "scripts/demoFiles.ts"]);
if (process.argv.includes("--all")) {
  for (const mode of ["tizen", "device", "development"])
    run("npx", ["vite", "build", "--mode", mode, "--logLevel", "warn"]);
  run("node", ["scripts/buildNative.mjs"]);
}
