// @vitest-environment node
import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect, test } from "vitest";

/**
 * Paths are relative to the working directory, so the tests have to run from the project's root.
 * Backslashes become slashes, which is what the patterns below look for.
 */
const FILES = ["src", "server", "device", "scripts", "bench", "e2e"]
  .flatMap((room) => readdirSync(room, { recursive: true, encoding: "utf8" }).map((file) => join(room, file)))
  .map((file) => file.replaceAll("\\", "/"))
  .filter((file) => /\.tsx?$/.test(file));

/** What an import calls a file: twins for another platform share a name. */
const importedAs = (file: string) => file.replace(/(\.(native|demo))?\.tsx?$/, "");

test("no two files are one on a disk that knows no capitals", () => {
  const names = new Map<string, string>();
  // Keys are in lower case, values as written. Pulse.tsx and pulse.ts in one folder are reported;
  // Pulse.tsx and Pulse.native.tsx aren't, since both leave the same name.
  const pairs = FILES.map(importedAs).filter((name) => {
    const known = names.get(name.toLowerCase());
    names.set(name.toLowerCase(), name);
    return known !== undefined && known !== name;
  });
  expect(pairs).toEqual([]);
});

/** From the ground up: a room imports from its own side alone, and never from above. */
const SERVER_SIDE = ["lib", "platform", "jellyfin", "session", "source", "catalog", "playback"];
const SCREEN_SIDE = ["lib", "platform", "source", "ui", "navigation", "cards", "features"];
/**
 * A Set keeps the order of first insertion, so demo and app come last and may import from the
 * rooms before them.
 */
const BOTH_SIDES = [...new Set([...SERVER_SIDE, ...SCREEN_SIDE, "demo", "app"])];

const roomOf = (path: string) => /^src\/([^/]+)\//.exec(path)?.[1];
const featureOf = (path: string) => /^src\/features\/([^/]+)/.exec(path)?.[1];

/** A feature's operations know the server and no React, its screens and their hooks the other way round. */
const sideOf = (room: string, knowsReact: boolean) => {
  // Rooms on both lists are judged by this one: source may therefore import jellyfin and session,
  // which SCREEN_SIDE lacks.
  if (SERVER_SIDE.includes(room)) return SERVER_SIDE;
  return SCREEN_SIDE.includes(room) && (room !== "features" || knowsReact) ? SCREEN_SIDE : BOTH_SIDES;
};

const mayImport = (file: string, target: string, knowsReact: boolean) => {
  const [from, to] = [roomOf(file), roomOf(target)];
  if (!from || !to) return true;
  if (from === "features" && to === "features") return featureOf(file) === featureOf(target);
  const side = sideOf(from, knowsReact);
  // The slice ends with the room itself: cards gets lib up to cards, and playback isn't among
  // them. A room on no list has index -1 and an empty slice, so even imports within it are
  // reported.
  return side.slice(0, side.indexOf(from) + 1).includes(to);
};

test("a room imports from those below it, and no feature from another", () => {
  const crossing = FILES.filter((file) => roomOf(file) && !file.includes(".test.")).flatMap((file) => {
    const code = readFileSync(file, "utf8");
    const knowsReact = file.endsWith("x") || /from "react/.test(code);
    return [...code.matchAll(/(?:from |import\(\s*|import )"(\.[^"]+)"/g)]
      .map(([, path = ""]) => join(dirname(file), path).replaceAll("\\", "/"))
      .filter((target) => !mayImport(file, target, knowsReact))
      .map((target) => `${file} → ${target}`);
  });
  expect(crossing, "Hand the need in, or move what is shared down").toEqual([]);
});
