import { deviceStorage } from "./deviceStorage";
import type { PageStorage } from "./types";

/** A phone's storage answers late: the documents named are read as the app starts, and are there a moment later. */
export const promptStorage = (keys: readonly string[]): PageStorage => {
  const storage = deviceStorage();
  const held = new Map<string, string | null>();

  const read = async (key: string) => {
    const text = await storage.getItem(key);
    if (!held.has(key)) held.set(key, text);
  };
  const write = async (key: string, text: string | null) => {
    if (!keys.includes(key)) return;
    held.set(key, text);
    await (text === null ? storage.removeItem(key) : storage.setItem(key, text));
  };
  const attempt = (task: Promise<void>) => void task.catch(() => {}); // What can't be kept lasts for the run.

  for (const key of keys) attempt(read(key));
  return {
    getItem: (key) => held.get(key) ?? null,
    setItem: (key, text) => attempt(write(key, text)),
    removeItem: (key) => attempt(write(key, null)),
  };
};
