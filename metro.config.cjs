const { mkdirSync, writeFileSync } = require("node:fs");
const { join } = require("node:path");
const { getDefaultConfig } = require("@react-native/metro-config");

/** Metro replaces no names by values, so the bundle begins with a file that sets them. */
const writeGlobals = async () => {
  const { buildValues } = await import("./scripts/buildValues.mjs");
  const { VELMORIA_STATIC_BASE: hosted = "" } = process.env;
  const values = buildValues({ staticBase: hosted.replace(/\/?$/, hosted && "/") });
  const folder = join(__dirname, "dist/native");
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, "globals.js"), `Object.assign(globalThis, ${JSON.stringify(values, null, 2)});\n`);
};

module.exports = async () => {
  await writeGlobals();
  return getDefaultConfig(__dirname);
};
