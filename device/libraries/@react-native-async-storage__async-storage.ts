/** A phone's storage, held in the page's local storage under the name of its database. */
export type AsyncStorage = ReturnType<typeof createAsyncStorage>;

export const createAsyncStorage = (database: string) => {
  const prefix = `${database}/`;
  const getItem = async (key: string) => localStorage.getItem(prefix + key);
  return {
    getItem,
    setItem: async (key: string, text: string) => localStorage.setItem(prefix + key, text),
    removeItem: async (key: string) => localStorage.removeItem(prefix + key),
    getAllKeys: async () =>
      Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index) ?? "")
        .filter((key) => key.startsWith(prefix))
        .map((key) => key.slice(prefix.length)),
    getMany: async (keys: string[]) =>
      Object.fromEntries(await Promise.all(keys.map(async (key) => [key, await getItem(key)] as const))),
  };
};
