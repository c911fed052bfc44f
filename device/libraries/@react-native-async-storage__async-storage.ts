/** Keeps a phone's documents apart from what the page itself holds. */
const PREFIX = "velmoria/";

const getItem = async (key: string) => localStorage.getItem(PREFIX + key);

/** A phone's storage, held in the page's local storage. */
export default {
  getItem,
  setItem: async (key: string, text: string) => localStorage.setItem(PREFIX + key, text),
  removeItem: async (key: string) => localStorage.removeItem(PREFIX + key),
  getAllKeys: async () =>
    Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index) ?? "")
      .filter((key) => key.startsWith(PREFIX))
      .map((key) => key.slice(PREFIX.length)),
  getMany: async (keys: string[]) =>
    Object.fromEntries(await Promise.all(keys.map(async (key) => [key, await getItem(key)] as const))),
};
