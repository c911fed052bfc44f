/*
 * Runs the session services as a whole, over in-memory credentials and fake servers, and checks
 * that the open session, the profiles and the stored tokens stay in step. Each test starts from
 * `createTestServices`, mostly by way of `setUp`, which saves two sign-ins and leaves Ana's open.
 * A test then changes one side, such as a token that the server no longer knows or a profile that
 * is retired, and checks what the others make of it.
 */
import { expect, test, vi } from "vitest";
import { memoryCredentials } from "../platform/testing/memoryCredentials";
import { memoryStorage } from "../platform/testing/memoryStorage";
import { SESSION_ENDED_NOTICE } from "./createSessionNotice";
import { openProfile, saveSignIn } from "./openSession";
import { PROFILES_KEY } from "./profiles/profilesDocument";
import { anaId, anaSignsIn } from "./testing/createTestProfiles";
import { createTestServices } from "./testing/createTestServices";
import { fakeServers } from "./testing/fakeServers";

const ben = { ...anaSignsIn, userId: "ben", userName: "Ben", deviceId: "web-1234-ben" };
const benId = "https://media.example|ben";

/** Ana and Ben have signed in on this device, and Ana's session is open. */
const setUp = async (options = {}, routes = {}) => {
  // Routes given by a test come last, so they can add an answer or replace the one for `/Items`.
  const servers = fakeServers({ "GET /Items": () => ({}), ...routes });
  for (const user of ["ana", "ben"]) servers.tokens.set(`media.example-${user}`, user);
  const credentials = memoryCredentials();
  const services = await createTestServices({ credentials, ...options });
  // Saving a sign-in also opens its session, so Ana has to come second to be the one left inside.
  await saveSignIn(services, { ...ben, token: "media.example-ben" });
  await saveSignIn(services, { ...anaSignsIn, token: "media.example-ana" });
  // Removes the token from the credential store alone: the profile and an open session know
  // nothing of it.
  const loseToken = (profileId: string) => credentials.texts.delete(`velmoria.token.${profileId}`);
  return { servers, services, session: services.sessionStore.getState, loseToken };
};

test("the session has one client, until the session changes", async () => {
  const { services, session } = await setUp();
  const rebuilt = vi.fn();
  services.onJellyfinClientRebuilt(rebuilt);
  const client = services.getJellyfinClient();
  // A new name touches neither the server, the token nor the device id, so the client in use must
  // be kept and nobody told of a second one.
  session().syncSessionIdentity({ userId: "ana", userName: "Anna", isAdmin: true });
  expect(services.getJellyfinClient()).toBe(client);
  expect(rebuilt).toHaveBeenCalledExactlyOnceWith(client);

  await openProfile(services, benId);
  expect(services.getJellyfinClient()).toMatchObject({
    token: "media.example-ben",
    options: { deviceId: ben.deviceId },
  });
  // Without an address the getter throws, where it could have gone on handing out the client of
  // the last server.
  session().setServerUrl("");
  expect(services.getJellyfinClient).toThrow("Server URL not configured.");
});

test("a sign-in is on the device before its session opens: the app may be closed right then", async () => {
  const credentials = memoryCredentials();
  const storage = memoryStorage();
  const services = await createTestServices({ credentials, storage });
  // Runs while the store is changing and returns what the device holds at that moment. The
  // assertion below therefore proves the order of the steps, which a look at the end state
  // couldn't.
  const onOpened = vi.fn(() => [credentials.texts.get(`velmoria.token.${anaId}`), storage.texts.get(PROFILES_KEY)]);
  services.sessionStore.subscribe(onOpened);
  await saveSignIn(services, anaSignsIn);
  expect(onOpened).toHaveReturnedWith(["token-1", expect.stringContaining(anaId)]);
});

test("the client asks for the plugin's tickets as soon as the server is known to issue them", async () => {
  const entry = { provider: "plugin", version: 1 };
  // Two features are announced and none for subtitles, which is why the client below has `media`
  // and `frames` true but `subtitles` false.
  const capabilities = { contract: 1, features: { mediaTickets: entry, seekPreviews: entry } };
  const { services } = await setUp({}, { "GET /Velmoria/Capabilities": () => capabilities });
  // Before the first refresh there are no plugin options at all, rather than a set of false ones.
  expect(services.getJellyfinClient().options.plugin).toBeUndefined();
  await services.capabilities.refreshCapabilities(anaSignsIn.serverUrl);
  expect(services.getJellyfinClient().options.plugin).toEqual({ media: true, frames: true, subtitles: false });
});

test("a revoked token signs the user out and says so, until somebody signs in", async () => {
  const tabStorage = { getItem: vi.fn(() => null), setItem: vi.fn(), removeItem: vi.fn() };
  const { servers, services, session } = await setUp({ tabStorage });
  // A 401 on `/Items` may have other causes than the token, so the session ender first has
  // `checkToken` ask the server. The session closes only after that second answer, some time after
  // the request has failed, hence the poll.
  servers.tokens.delete("media.example-ana");
  await services
    .getJellyfinClient()
    .request("/Items")
    .catch(() => {});
  await expect.poll(() => session().token).toBeNull();
  expect(services.getSessionNotice()).toBe(SESSION_ENDED_NOTICE);
  expect(tabStorage.setItem).toHaveBeenCalledWith("velmoria:session-ended", SESSION_ENDED_NOTICE);
  expect(services.profilesStore.getState().profiles).toContainEqual(
    expect.objectContaining({ id: anaId, state: "signed-out" }),
  );

  // Opening a profile brings a new token into the session store, and the subscription there clears
  // the notice, in memory and in the tab's storage.
  await openProfile(services, benId);
  expect(services.getSessionNotice()).toBeNull();
  expect(tabStorage.removeItem).toHaveBeenCalled();
});

test("a session ends when another tab signs its user out, and no other's", async () => {
  const { services, session } = await setUp();
  const { retire } = services.profilesStore.getState();
  // Retiring Ben goes first, as proof that the session looks at whose profile was retired and not
  // just at the change.
  await retire(benId);
  expect(session().userId).toBe("ana");
  await retire(anaId);
  expect(session().userId).toBeNull();
});

test("a session goes on with the newer token that another tab has stored", async () => {
  const { servers, services, session } = await setUp();
  servers.tokens.delete("media.example-ana");
  // The profile now has a newer token than the open session, which still sends the old one. Once
  // that is refused, the session takes up the stored token instead of ending, so no notice
  // appears.
  await services.profilesStore.getState().add({ ...anaSignsIn, token: "media.example-newer" });
  await services
    .getJellyfinClient()
    .request("/Items")
    .catch(() => {});
  await expect.poll(() => session().token).toBe("media.example-newer");
  expect(services.getSessionNotice()).toBeNull();
});

test("each user of the device is served with their own token, and a refusal touches them alone", async () => {
  const { servers, services, session } = await setUp();
  const client = await services.clientForOwner(benId);
  expect(client).toMatchObject({ token: "media.example-ben", options: { deviceId: ben.deviceId } });
  // A user without a profile on this device gets null, not an error.
  expect(await services.clientForOwner("https://media.example|eve")).toBeNull();

  servers.tokens.delete("media.example-ben");
  await client?.request("/Items").catch(() => {});
  // Ben's client isn't the session's, so its refusal must cost him his token without reaching the
  // session ender's notice. The poll waits until that has been dealt with.
  await expect.poll(() => services.clientForOwner(benId)).toBeNull();
  expect(session().userId).toBe("ana");
  expect(services.getSessionNotice()).toBeNull();
});

test("the open profile stays open when the device has lost its token", async () => {
  const { services, session, loseToken } = await setUp();
  loseToken(anaId);
  // The credential store has lost Ana's token, but the open session still carries it, and that
  // serves here. Ben has no open session to fall back on, so the same loss keeps his profile from
  // opening.
  expect(await services.clientForOwner(anaId)).toMatchObject({ token: "media.example-ana" });
  expect(await openProfile(services, anaId)).toBe(true);
  expect(session().token).toBe("media.example-ana");
  loseToken(benId);
  expect(await openProfile(services, benId)).toBe(false);
});

test("tokens out of use are ended on their server, once it can be reached", async () => {
  const { servers, services } = await setUp();
  const waiting = () => services.profilesStore.getState().toRevoke.length;
  await services.profilesStore.getState().retire(benId);
  // Kept aside so that the server can be reached again after the failed round.
  const { fetch } = globalThis;
  vi.stubGlobal("fetch", () => Promise.reject(new TypeError("Failed to fetch")));
  await services.sendPendingRevokes();
  // A failed send must leave the token in the list: dropped here, it would stay valid on the
  // server with nothing left to end it.
  expect(waiting()).toBe(1);

  vi.stubGlobal("fetch", fetch);
  // Two rounds at once must still end with Ben's token gone, Ana's untouched and nothing waiting.
  await Promise.all([services.sendPendingRevokes(), services.sendPendingRevokes()]);
  expect(servers.sent.at(-1)).toMatchObject({ line: "POST media.example/Sessions/Logout", token: "media.example-ben" });
  expect([...servers.tokens.keys()]).toEqual(["media.example-ana"]);
  expect(waiting()).toBe(0);
});
