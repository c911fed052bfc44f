// The phones' bundle, and the proof that their engine takes it. The app shells themselves need the platforms' tools.
import { mkdirSync } from "node:fs";
import { run } from "./install.mjs";

const engine = { linux: "linux64-bin/hermesc", darwin: "osx-bin/hermesc", win32: "win64-bin/hermesc.exe" }[
  process.platform
];

for (const platform of ["android", "ios"]) {
  const folder = `dist/native/${platform}`;
  mkdirSync(folder, { recursive: true });
  run("npx", [
    "metro",
    "build",
    "index.native.js",
    "--platform",
    platform,
    "--dev",
    "false",
    "--out",
    `${folder}/bundle.js`,
  ]);
  run(`node_modules/hermes-compiler/hermesc/${engine}`, [
    "-O",
    "-w",
    "-emit-binary",
    "-out",
    `${folder}/bundle.hbc`,
    `${folder}/bundle.js`,
  ]);
}
