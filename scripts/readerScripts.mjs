import { resolve } from "node:path";
import { build } from "vite";

const FOLDER = resolve(import.meta.dirname, "../src/features/books/reader/script");
const MODULE = "virtual:reader-scripts";

/** The page's scripts in their order, each with the global that it sets for those after it. */
const SCRIPTS = [
  { file: "zip.ts", name: "velmoriaZip" },
  { file: "engine.ts", name: "velmoriaBook" },
  { file: "page.ts", name: "velmoriaPage" },
];

const pack = async ({ file, name }) => {
  const [{ output }] = await build({
    configFile: false,
    logLevel: "warn",
    build: {
      write: false,
      // Televisions of 2022 show the page as well.
      target: "chrome85",
      minify: true,
      lib: { entry: resolve(FOLDER, file), formats: ["iife"], name },
    },
  });
  return output[0].code;
};

/** The texts of the scripts that show a book, as a module. They run in a page of their own, and never in the app. */
export const packReaderScripts = async () =>
  `export const PAGE_SCRIPTS = ${JSON.stringify(await Promise.all(SCRIPTS.map(pack)))};\n`;

/** What they are made of. */
export const READER_PACKAGES = ["foliate-js", "construct-style-sheets-polyfill", "fflate", "@noble/hashes"];

/** The module for Vite. */
export const readerScripts = () => ({
  name: "reader-scripts",
  resolveId: (id) => (id === MODULE ? `\0${MODULE}` : undefined),
  load: (id) => (id === `\0${MODULE}` ? packReaderScripts() : undefined),
});

/** The same for Metro: a resolver that finds the file into which the module was written. */
export const readerScriptsIn = (file) => (context, name, platform) =>
  name === MODULE ? { type: "sourceFile", filePath: file } : context.resolveRequest(context, name, platform);
