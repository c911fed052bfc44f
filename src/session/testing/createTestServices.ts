/*
 * Creates session services over fresh in-memory storages and returns them once `sessionLoaded` has
 * resolved, so tests start after loading. Given options replace the defaults whole, `device`
 * included.
 */
import { memoryCredentials } from "../../platform/testing/memoryCredentials";
import { memoryStorage } from "../../platform/testing/memoryStorage";
import { createSessionServices, type SessionDevice } from "../createSessionServices";

/** A device of its own, with nobody signed in. */
export const createTestServices = async (options: Partial<SessionDevice> = {}) => {
  const services = createSessionServices({
    device: { idPrefix: "web-", name: "Test" },
    storage: memoryStorage(),
    credentials: memoryCredentials(),
    ...options,
  });
  await services.sessionLoaded;
  return services;
};
