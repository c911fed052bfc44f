// npm run dev: the app with hot reload.
import { ensureInstalled, run } from "./install.mjs";

ensureInstalled();
run("npx", ["vite", ...process.argv.slice(2)]);
