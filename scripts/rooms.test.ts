// @vitest-environment node
import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect, test } from "vitest";

const FILES = ["src", "server", "device", "scripts", "bench", "e2e"]
  .flatMap((room) => readdirSync(room, { recursive: true, encoding: "utf8" }).map((file) => join(room, file)))
  .map((file) => file.replaceAll("\\", "/"))
  .filter((file) => /\.tsx?$/.test(file));

/** What an import calls a file: twins for another platform share a name. */
const importedAs = (file: string) => file.replace(/(\.(native|demo))?\.tsx?$/, "");

test("no two files are one on a disk that knows no capitals", () => {
  const names = new Map<string, string>();
  const pairs = FILES.map(importedAs).filter((name) => {
    const known = names.get(name.toLowerCase());
    names.set(name.toLowerCase(), name);
    return known !== undefined && known !== name;
  });
  expect(pairs).toEqual([]);
});

test("no feature imports another", () => {
  const featureOf = (path: string) => /^src\/features\/([^/]+)/.exec(path)?.[1];
  const crossing = FILES.filter((file) => featureOf(file) && !file.includes(".test.")).flatMap((file) =>
    [...readFileSync(file, "utf8").matchAll(/(?:from |import\(|import )"(\.[^"]+)"/g)]
      .map(([, path = ""]) => join(dirname(file), path).replaceAll("\\", "/"))
      .filter((target) => featureOf(target) && featureOf(target) !== featureOf(file))
      .map((target) => `${file} → ${target}`),
  );
  expect(crossing).toEqual([]);
});
