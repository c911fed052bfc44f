/*
 * Checks the storage that takes the token out of the session document on writing and puts it back
 * on reading. `setUp` plants a document and, where needed, credentials; a test then goes through
 * the storage and looks at the plain text, the profiles or the log. The later cases move the
 * single token of earlier releases into a profile, also when a step of that move fails.
 */
import { expect, test } from "vitest";
import { memoryCredentials } from "../platform/testing/memoryCredentials";
import { memoryStorage } from "../platform/testing/memoryStorage";
import { createSplitSessionStorage } from "./createSplitSessionStorage";
import { anaId, anaSignsIn, createTestProfiles } from "./testing/createTestProfiles";

const KEY = "velmoria-native-session";
/**
 * Has no `deviceId`, which is how the storage recognises a document from before profiles: reading
 * it as it stands starts the move.
 */
const session = { serverUrl: "https://media.example", userId: "ana", userName: "Ana", isAdmin: true };

/**
 * A string is planted as it is, so that a test can begin with text that isn't JSON.
 */
const setUp = (state: object | string, secrets: Record<string, string> = {}) => {
  const text = typeof state === "string" ? state : JSON.stringify({ state, version: 0 });
  const plain = memoryStorage({ [KEY]: text });
  const profiles = createTestProfiles(undefined, memoryCredentials(secrets));
  const warnings: string[] = [];
  const storage = createSplitSessionStorage({
    plain,
    tokens: profiles.tokens,
    profiles: profiles.store,
    log: (warning) => warnings.push(warning),
  });
  const read = async () => JSON.parse((await storage.getItem(KEY)) ?? "null");
  return { plain, profiles, storage, warnings, read };
};

test("the token comes from the session's profile, whatever the document says", async () => {
  const { profiles, read } = setUp({ ...session, deviceId: "web-1234-ana", token: "planted" });
  // With a device id in the document, only the profile is asked for a token, and there is none
  // yet. The planted one is ignored.
  expect((await read()).state.token).toBeNull();
  await profiles.add(anaSignsIn);
  expect(await read()).toEqual({ state: { ...session, deviceId: "web-1234-ana", token: "token-1" }, version: 0 });
});

test("a signed-out session takes no token", async () => {
  const { profiles, read } = setUp({ ...session, userId: null, deviceId: null });
  await profiles.add(anaSignsIn);
  // Ana's token is on the device, but without a user id the read ends before any profile is looked
  // up.
  expect((await read()).state.token).toBeNull();
});

test("a token never reaches the plain storage, and other texts pass as they are", async () => {
  const { storage, plain } = setUp("{cut off");
  expect(await storage.getItem(KEY)).toBe("{cut off");
  await storage.setItem(KEY, JSON.stringify({ state: { ...session, token: "token-1" }, version: 0 }));
  expect(JSON.parse(plain.texts.get(KEY) ?? "")).toEqual({ state: session, version: 0 });
});

test("a tab that hears late of its sign-out leaves the session of who came after alone", async () => {
  const { storage, plain, read } = setUp(session);
  // Reading makes Ana the user this run counts as its own; later sign-outs are compared with her.
  await read();
  const store = (state: object) => storage.setItem(KEY, JSON.stringify({ state, version: 0 }));
  const stored = () => JSON.parse(plain.texts.get(KEY) ?? "").state.userId;
  // Goes past the storage, as another tab's write would, so this run doesn't learn of Ben.
  plain.texts.set(KEY, JSON.stringify({ state: { ...session, userId: "ben" }, version: 0 }));
  // The stored user is "ben" and this run's is "ana", so the write is dropped.
  await store({ ...session, userId: null });
  expect(stored()).toBe("ben");
  // Now this run has stored "eve" itself. Stored and own user agree, and the sign-out that follows
  // goes through.
  await store({ ...session, userId: "eve" });
  await store({ ...session, userId: null });
  expect(stored()).toBeNull();
});

test("a credential store that can't be read leaves the user signed out, with nothing secret in the log", async () => {
  const { profiles, read, warnings } = setUp({ ...session, deviceId: "web-1234-ana" });
  profiles.credentials.broken.reading = true;
  expect((await read()).state).toMatchObject({ userId: "ana", token: null });
  // The log gets the name of the error alone, as its message might carry more.
  expect(warnings).toEqual(["Session token: couldn't read from encrypted storage (RangeError)."]);
});

test.each([
  ["in the document", { ...session, token: "old" }, {}],
  ["in the credential store", session, { "velmoria.token.session": "old" }],
])("the one token of earlier releases, %s, moves into a profile", async (_where, state, secrets) => {
  const { profiles, plain, read } = setUp(state, secrets);
  expect((await read()).state).toMatchObject({ token: "old", deviceId: "web-install" });
  // The device id in the rewritten document sends the next read the ordinary way, so the move
  // happens once.
  expect(JSON.parse(plain.texts.get(KEY) ?? "").state).toEqual({ ...session, deviceId: "web-install" });
  // Just one entry may remain: the old one under `session` has to be gone.
  expect([...profiles.credentials.texts]).toEqual([[`velmoria.token.${anaId}`, "old"]]);
  expect(profiles.store.getState().profiles).toMatchObject([{ id: anaId, deviceId: "web-install", state: "ready" }]);
});

test("a move that fails keeps the user signed in, and the token for the next start", async () => {
  const { profiles, plain, read } = setUp(session, { "velmoria.token.session": "old" });
  const before = plain.texts.get(KEY);
  // Without a profile to hold the token, the move stops before it touches the document and returns
  // the token for this run.
  profiles.credentials.state.refusing = true;
  expect((await read()).state.token).toBe("old");
  expect(plain.texts.get(KEY)).toBe(before);

  profiles.credentials.state.refusing = false;
  // Now the profile can be made but the document can't be saved. The old entry is removed only
  // after that save, so it is still there, and the next start can repeat the move.
  plain.broken.writing = true;
  expect((await read()).state.token).toBe("old");
  expect(profiles.credentials.texts.get("velmoria.token.session")).toBe("old");
});
