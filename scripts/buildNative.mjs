// The phones' bundle, and the proof that their engine takes it. The app shells themselves need the platforms' tools.
//   node scripts/buildNative.mjs android     only for this system
import { execFile } from "node:child_process";
import { mkdirSync } from "node:fs";
import { promisify } from "node:util";
import { loadConfig, runBuild } from "metro";

const engine = { linux: "linux64-bin/hermesc", darwin: "osx-bin/hermesc", win32: "win64-bin/hermesc.exe" }[
  process.platform
];
const compile = promisify(execFile);
const platforms = process.argv.length > 2 ? process.argv.slice(2) : ["android", "ios"];

// What is wrong with the code ends the build by itself; the rest of what Metro tells is its progress.
const config = { ...(await loadConfig()), reporter: { update: () => {} } };

const compiled = [];
for (const platform of platforms) {
  const folder = `dist/native/${platform}`;
  mkdirSync(folder, { recursive: true });
  // The engine's compiler makes the code small by itself.
  await runBuild(config, { entry: "index.native.js", platform, out: `${folder}/bundle.js`, minify: false });
  const files = ["-out", `${folder}/bundle.hbc`, `${folder}/bundle.js`];
  compiled.push(compile(`node_modules/hermes-compiler/hermesc/${engine}`, ["-O", "-w", "-emit-binary", ...files]));
}
await Promise.all(compiled);
