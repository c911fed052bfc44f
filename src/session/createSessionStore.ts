/*
 * Holds the open session in a zustand store and saves it as one JSON document. Each action is a
 * single `set`, after which `persist` hands the state, less its token and actions, to the given
 * storage. Reading begins on creation and is asynchronous: until `loaded` resolves, the store
 * shows the given server and nobody signed in.
 */
import { persist } from "zustand/middleware";
import { createStore, type StoreApi } from "zustand/vanilla";
import { errorName } from "../lib/errorName";
import type { SessionData, SessionState } from "./SessionData";

export const SESSION_KEY = "velmoria-native-session";

/** Where the session document goes: a text storage that keeps the token out of plain storage. */
export type SessionStorage = {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, text: string): Promise<void>;
  removeItem(key: string): Promise<void>;
};

type SessionStoreOptions = {
  storage: SessionStorage;
  /** Where a first start begins; empty without a default server. */
  serverUrl: string;
  log?: (text: string) => void;
};

export type SessionStore = StoreApi<SessionState>;

/**
 * A field added to the session is saved only if it is listed here too.
 */
const withoutToken = ({ serverUrl, userId, userName, isAdmin, deviceId }: SessionData): Omit<SessionData, "token"> => ({
  serverUrl,
  userId,
  userName,
  isAdmin,
  deviceId,
});

export const createSessionStore = ({ storage, serverUrl, log = console.warn }: SessionStoreOptions) => {
  let onLoaded = () => {};
  const loaded = new Promise<void>((resolve) => {
    onLoaded = resolve;
  });
  const store: SessionStore = createStore<SessionState>()(
    persist<SessionState, [], [], Omit<SessionData, "token">>(
      (set) => ({
        serverUrl,
        token: null,
        userId: null,
        userName: null,
        isAdmin: false,
        deviceId: null,
        setServerUrl: (url) => set({ serverUrl: url.trim() }),
        syncSessionIdentity: ({ userId, userName, isAdmin }) => set({ userId, userName, isAdmin }),
        // Token, user and device change in one step, so no subscriber sees one user's token beside
        // another's id.
        open: ({ serverUrl, userId, userName, isAdmin, deviceId }, token) =>
          set({ serverUrl, userId, userName, isAdmin, deviceId, token }),
        // Leaves `serverUrl` out, so the address outlives the sign-out.
        signOut: () => set({ token: null, userId: null, userName: null, isAdmin: false, deviceId: null }),
      }),
      {
        name: SESSION_KEY,
        partialize: withoutToken,
        storage: {
          // A missing document turns into null, which `persist` takes as nothing stored. A token
          // that the storage adds on reading passes into the state.
          getItem: async (key) => JSON.parse((await storage.getItem(key)) ?? "null"),
          setItem: (key, document) =>
            storage.setItem(key, JSON.stringify(document)).catch((error: unknown) => {
              log(`Session: couldn't save the session (${errorName(error)}).`);
            }),
          removeItem: (key) => storage.removeItem(key),
        },
        // The inner function runs after a failed read as well, so `loaded` doesn't hang on a
        // broken document.
        onRehydrateStorage: () => () => onLoaded(),
      },
    ),
  );
  return {
    store,
    /** Resolves once the stored session has been read back, whatever came of it. */
    loaded,
  };
};
