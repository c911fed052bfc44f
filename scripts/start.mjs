// npm start: the app in a browser, beside a sample server, or with a server of one's own:
//   npm start -- --server https://media.example.org
import { ensureInstalled, run } from "./install.mjs";
import { ensureProgram, findFfmpeg } from "./programs.mjs";

ensureInstalled();
if (!process.argv.includes("--server") && !ensureProgram(findFfmpeg, "ffmpeg"))
  console.log("Install ffmpeg to play the sample films and songs; everything else works without it.");
run("npx", ["tsx", "scripts/serve.ts", ...process.argv.slice(2)]);
