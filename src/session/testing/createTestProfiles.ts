/*
 * Wires a profiles store to in-memory storage, a clock that stands still and a list that collects
 * log lines, and returns these beside the store so that tests can steer and inspect them.
 */
import { memoryCredentials } from "../../platform/testing/memoryCredentials";
import { memoryStorage } from "../../platform/testing/memoryStorage";
import { createProfileTokens } from "../createProfileTokens";
import { createTokenStore } from "../createTokenStore";
import { createProfilesStore, type SignInRecord } from "../profiles/createProfilesStore";

/**
 * Joins the `serverUrl` and `userId` of the record below, so they have to change together.
 */
export const anaId = "https://media.example|ana";

export const anaSignsIn: SignInRecord = {
  serverUrl: "https://media.example",
  userId: "ana",
  userName: "Ana",
  isAdmin: false,
  deviceId: "web-1234-ana",
  token: "token-1",
};

/** A profiles store over storages that a test can look into and break. */
export const createTestProfiles = (
  storage = memoryStorage(),
  credentials = memoryCredentials(),
  options: Partial<Parameters<typeof createProfilesStore>[0]> = {},
) => {
  // An object, so that a test moves time by setting `clock.now`.
  const clock = { now: 1000 };
  const warnings: string[] = [];
  const tokens = createTokenStore(credentials);
  const store = createProfilesStore({
    storage,
    tokens: createProfileTokens(tokens),
    installDeviceId: async () => "web-install",
    now: () => clock.now,
    log: (text) => warnings.push(text),
    ...options,
  });
  // The state is spread as it is now; later values need `store.getState()`.
  return { store, storage, credentials, tokens, clock, warnings, ...store.getState() };
};
