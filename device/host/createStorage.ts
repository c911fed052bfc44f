/**
 * Keeps documents and credentials in plain maps and offers them through the calls of the two
 * native modules. The maps are made apart from the modules, so one memory handed to a second start
 * shows what the first one left. A set under a known key or service replaces the old value.
 */
type Secret = { username: string; password: string };

/** What a device keeps between two starts of the app. */
export const createMemory = () => ({
  documents: new Map<string, string>(),
  secrets: new Map<string, Secret>(),
  files: new Map<string, Buffer>(),
});

export type Memory = ReturnType<typeof createMemory>;

/** The modules behind the app's storage and its store of credentials. */
export const createStorage = ({ documents, secrets }: Memory) => ({
  RNAsyncStorage: {
    // Answers in the order of the keys, with null for one that is missing.
    legacy_multiGet: async (keys: string[]) => keys.map((key) => [key, documents.get(key) ?? null]),
    legacy_multiSet: async (entries: [string, string][]) => {
      for (const [key, text] of entries) documents.set(key, text);
    },
    legacy_multiRemove: async (keys: string[]) => {
      for (const key of keys) documents.delete(key);
    },
    legacy_getAllKeys: async () => [...documents.keys()],
  },
  RNKeychainManager: {
    setGenericPasswordForOptions: async ({ service }: { service: string }, username: string, password: string) => {
      secrets.set(service, { username, password });
      return { service };
    },
    // A service without credentials gives false, not undefined.
    getGenericPasswordForOptions: async ({ service }: { service: string }) => secrets.get(service) ?? false,
    resetGenericPasswordForOptions: async ({ service }: { service: string }) => secrets.delete(service),
  },
});
