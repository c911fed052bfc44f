// npm start: the app in a browser, beside a sample server, or with a server of one's own:
//   npm start -- --server https://media.example.org
import { ensureInstalled, run } from "./install.mjs";

ensureInstalled();
run("npx", ["tsx", "scripts/serve.ts", ...process.argv.slice(2)]);
