import { createReadStream } from "node:fs";
import { createRequire } from "node:module";
import { dirname, extname, join } from "node:path";
import type { FastifyReply } from "fastify";
import { GAME_TITLES } from "../../src/demo/games/gameTitles";
import { notFound } from "../request/failures";
import { type Colors, starKeeper } from "./starKeeper";

const packages = createRequire(import.meta.url);
const folderOf = (name: string) => dirname(packages.resolve(`${name}/package.json`));
const own = join(import.meta.dirname, "emulator");

const SCRIPTS = ["emulator.js", "GameManager.js", "storage.js", "gamepad.js", "compression.js"];

const TYPES: Readonly<Record<string, string>> = {
  ".css": "text/css",
  ".js": "text/javascript",
  ".json": "application/json",
};

/** Where the emulator's files lie, by the names under which its page asks for them. */
const pathOf = (name: string) => {
  if (name === "page.js") return join(own, name);
  const emulator = join(folderOf("@emulatorjs/emulatorjs"), "data");
  if (SCRIPTS.includes(name)) return join(emulator, "src", name);
  if (name === "emulator.css" || name === "compression/extract7z.js") return join(emulator, name);
  const core = /^cores\/((?:reports\/)?fceumm[\w-]*\.(?:data|json))$/.exec(name)?.[1];
  if (core) return join(folderOf("@emulatorjs/cores"), core);
  throw notFound();
};

const COLORS: readonly Colors[] = [
  ["0C", "27", "28"],
  ["07", "21", "26"],
  ["01", "25", "2C"],
  ["0B", "23", "2A"],
];

/** Each game of the library has a look of its own. */
const colorsOf = (word: string) =>
  COLORS[
    Math.max(
      0,
      GAME_TITLES.findIndex((game) => game.word === word),
    ) % COLORS.length
  ]!;

export const sendGameFile = (reply: FastifyReply, name: string) => {
  const word = /^(\w+)\.nes$/.exec(name)?.[1];
  if (word) return reply.type("application/octet-stream").send(starKeeper(colorsOf(word)));
  return reply.type(TYPES[extname(name)] ?? "application/octet-stream").send(createReadStream(pathOf(name)));
};

/** The emulator builds code while it starts; everything that it loads is here. */
const EMULATOR_POLICY = [
  "default-src 'none'",
  "script-src 'self' 'unsafe-eval' blob:",
  "style-src 'self' 'unsafe-inline'",
  "img-src data: blob:",
  "connect-src 'self' blob:",
  "worker-src blob:",
].join("; ");

/** Others wrote it: also in a tab of its own it reads nothing of this address. */
const WEB_GAME_POLICY = [
  "default-src 'none'",
  "script-src 'unsafe-inline'",
  "style-src 'unsafe-inline'",
  "sandbox allow-scripts allow-pointer-lock allow-popups allow-forms",
].join("; ");

const PAGES = {
  emulator: { file: join(own, "page.html"), policy: EMULATOR_POLICY },
  lantern: { file: join(import.meta.dirname, "../../src/demo/games/lantern.html"), policy: WEB_GAME_POLICY },
};

/** The page of a game: the emulator's, or one of our own. */
export const sendGamePage = (reply: FastifyReply, name: keyof typeof PAGES) =>
  reply
    .header("Content-Security-Policy", PAGES[name].policy)
    .type("text/html; charset=utf-8")
    .send(createReadStream(PAGES[name].file));
