import { existsSync } from "node:fs";
import { mkdir, rename, rm } from "node:fs/promises";
import { join, resolve } from "node:path";

const ROOT = resolve(import.meta.dirname, "../.cache");

/**
 * Makes a file or folder once, by its name. Several servers may share the cache, so that each builds aside and moves
 * it in.
 */
export const createFileCache = (folderName: string) => {
  const folder = join(ROOT, folderName);
  const underWay = new Map<string, Promise<string>>();

  const make = async (name: string, build: (target: string) => Promise<unknown>) => {
    const path = join(folder, name);
    if (existsSync(path)) return path;
    await mkdir(folder, { recursive: true });
    const draft = join(folder, `draft-${process.pid}-${name}`);
    try {
      await build(draft);
      await rename(draft, path).catch((error) => {
        if (!existsSync(path)) throw error;
      });
    } finally {
      await rm(draft, { recursive: true, force: true });
    }
    return path;
  };

  return (name: string, build: (target: string) => Promise<unknown>) => {
    const running = underWay.get(name) ?? make(name, build).finally(() => underWay.delete(name));
    underWay.set(name, running);
    return running;
  };
};
