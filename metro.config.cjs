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

/** What Vite makes of the reader's scripts while it builds, Metro has to find as a file. */
const writeReaderScripts = async () => {
  const { packReaderScripts, readerScriptsIn } = await import("./scripts/readerScripts.mjs");
  const file = join(__dirname, "dist/native/readerScripts.js");
  writeFileSync(file, await packReaderScripts());
  return readerScriptsIn(file);
};

module.exports = async () => {
  await writeGlobals();
  const resolveRequest = await writeReaderScripts();
  const config = await getDefaultConfig(__dirname);
  return { ...config, resolver: { ...config.resolver, resolveRequest } };
};
