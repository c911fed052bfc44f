/*
 * Builds a real source context for tests on top of a partial client, partial gates and an
 * in-memory session. The context reads session, client, gates and online state through functions,
 * so a changed session is seen at its next read. Announced topics are collected from the moment of
 * creation.
 */
import type { FeatureGates } from "../../jellyfin/capabilities/featureGates";
import { gatesFor } from "../../jellyfin/capabilities/featureGates";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { KeyValueStorage, PageStorage } from "../../platform/storage/types";
import { memoryStorage } from "../../platform/testing/memoryStorage";
import type { SessionData } from "../../session/SessionData";
import { createSourceContext } from "../createSourceContext";

export const testSession: SessionData = {
  serverUrl: "https://media.example",
  token: "token-of-ana",
  userId: "ana",
  userName: "Ana",
  isAdmin: false,
  deviceId: "device",
};

type TestContextOptions = {
  client?: Partial<JellyfinClient>;
  gates?: Partial<FeatureGates>;
  session?: Partial<SessionData>;
  online?: boolean;
  storage?: KeyValueStorage;
  pageStorage?: PageStorage;
};

/** A context over a client that answers only what a test gives it. `switchUser` does what the app does then. */
export const createTestContext = (options: TestContextOptions = {}) => {
  let session = { ...testSession, ...options.session };
  const context = createSourceContext({
    sessionStore: { getState: () => session },
    // The cast hides what is absent: calling a client method that the test didn't give throws a
    // TypeError.
    client: () => (options.client ?? {}) as JellyfinClient,
    // Gates the test names win over those that `gatesFor(null)` yields.
    gates: () => ({ ...gatesFor(null), ...options.gates }),
    isOnline: () => options.online ?? true,
    storage: options.storage ?? memoryStorage(),
    pageStorage: options.pageStorage,
  });
  const emitted: (readonly string[])[] = [];
  context.subscribe((topics) => emitted.push(topics));

  return {
    context,
    /** The topics of every change announced so far. */
    emitted,
    switchUser(userId: string | null) {
      // "ben" gets the token "token-of-ben", and null makes both fields null. The name and the
      // other fields stay as they were.
      session = { ...session, userId, token: userId && `token-of-${userId}` };
      // Comes after the session is replaced, so whatever reads the session from here on finds the
      // new user.
      context.forgetServerData();
    },
  };
};
