/*
 * Runs the account's start against made-up servers and checks what follows from a change of user,
 * connection, plugin or identity. The setup records the offline work that was flushed in `done`
 * and the topics of each emit in `emitted`, and the tests compare both. An empty list of topics is
 * what startSession's own emits leave behind. Tests that depend on the delayed work turn on fake
 * timers before the setup, since the start itself sets the timeouts.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createConnectivity } from "../../platform/connectivity";
import { RECENT_SEARCHES_KEY } from "../../source/ownedDocuments";
import { createTestAccount } from "./testing/createTestAccount";

beforeEach(() => localStorage.clear());
afterEach(() => vi.useRealTimers());

const home = "https://home.example";

/**
 * The three delays end at 3000, 4000 and 4500 ms, so the order of names in `done` shows the order
 * of flushing.
 */
const setUp = async ({ online = true, routes = {} } = {}) => {
  const done: string[] = [];
  const note = (work: string) => async () => done.push(work);
  const offlineWork = [
    { startAfterMs: 3000, flushAll: note("progress") },
    { startAfterMs: 4000, flushAll: note("saves") },
    { startAfterMs: 4500, flushAll: note("places") },
  ];
  const account = await createTestAccount(routes, { offlineWork, connectivity: createConnectivity(online) });
  return { ...account, done };
};

// Signing in changes the owner of the data, which flushes offline work at once and files the
// unnamed searches under server and user.
test("another user starts with nothing of the one before; a new name keeps everything", async () => {
  const { source, session, context, emitted, done } = await setUp();
  localStorage.setItem(RECENT_SEARCHES_KEY, '["heist"]');
  await source.signIn(home, "ana", "secret");
  expect(done).toEqual(["progress", "saves", "places"]);
  expect(localStorage.getItem(`${RECENT_SEARCHES_KEY}:${home}|ana`)).toBe('["heist"]');

  // A read begun before the rename must stay current after it, since server and user id are the
  // same; only the sign-in as ben ends it. Syncing an equal identity a second time emits nothing.
  const read = context.startRead();
  emitted.length = 0;
  const identity = { userId: "ana", userName: "Anna", isAdmin: false };
  session().syncSessionIdentity(identity);
  expect([emitted, context.isCurrent(read)]).toEqual([[[]], true]);
  session().syncSessionIdentity(identity);
  expect(emitted).toHaveLength(1);
  await source.signIn(home, "ben", "secret");
  expect(context.isCurrent(read)).toBe(false);
});

test("what was done without a connection is sent soon after the start, and whenever the connection is back", async () => {
  vi.useFakeTimers();
  const { connectivity, emitted, done } = await setUp();
  await vi.advanceTimersByTimeAsync(2999);
  expect(done).toEqual([]);
  // Brings the clock to 5000 ms, past the last delay of 4500.
  await vi.advanceTimersByTimeAsync(2001);
  expect(done).toEqual(["progress", "saves", "places"]);

  // Going offline emits at once. Coming back emits only after the probe, and flushes the three
  // kinds of work again, which makes six.
  connectivity.setOnline(false);
  expect(emitted).toEqual([[]]);
  connectivity.setOnline(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(done).toHaveLength(6);
  expect(emitted).toEqual([[], []]);
});

test("a start without a connection sends nothing until there is one", async () => {
  vi.useFakeTimers();
  const { done } = await setUp({ online: false });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(done).toEqual([]);
});

// The first address merely begins with the same text as the server's, so it must not count; a
// slash has to follow the server's address.
test("only requests to the session's own server tell whether it can be reached", async () => {
  const { source, connectivity } = await setUp();
  await source.signIn(home, "ana", "secret");
  vi.spyOn(connectivity, "setOnline");
  await fetch(`${home}.elsewhere.example/Items`);
  await fetch(`${home}/System/Info/Public`); // answered while nothing else is
  expect(connectivity.setOnline).not.toHaveBeenCalled();
  await fetch(`${home}/Items`);
  expect(connectivity.setOnline).toHaveBeenCalled();
});

test("a changed plugin makes the app look again, and read versions anew when their sources changed", async () => {
  const document = { contract: 1, features: {}, catalogStreams: { tag: "a" } };
  const { source, services, context, emitted } = await setUp({
    routes: { "GET /Velmoria/Capabilities": () => document },
  });
  await source.signIn(home, "ana", "secret");
  const versions = context.keep(new Set<string>(), "catalogStreams");
  const pluginReplies = context.keep(new Set<string>(), "capabilities");
  const change = async (changes: object) => {
    // Both sets are filled before each change, so an empty one afterwards was cleared by that
    // change.
    for (const known of [versions, pluginReplies]) known.add("film");
    emitted.length = 0;
    Object.assign(document, changes);
    await services.capabilities.refreshCapabilities(home);
    // The empty emit comes only after the probe has ended, hence the polling.
    await expect.poll(() => emitted).toEqual([["features"], []]);
    return [versions.size, pluginReplies.size];
  };
  // Here the tag stays "a", so the versions survive while the plugin's replies go. The next change
  // turns the tag to "b" and clears both.
  expect(await change({ features: { games: { provider: "plugin", version: 1 } } })).toEqual([1, 0]);
  expect(await change({ catalogStreams: { tag: "b" } })).toEqual([0, 0]);
});

test("a new name, new rights and a picture arrive with the next start", async () => {
  vi.useFakeTimers();
  let news = {};
  // `news` is spread anew for each request, so assigning it later changes the next reply.
  const routes = { "GET /Users/Me": () => ({ Id: "ana", Name: "ana", ...news }) };
  const { source } = await setUp({ routes });
  await source.signIn(home, "ana", "secret");
  expect(source.getSession()).not.toHaveProperty("avatarUrl");
  news = { Name: "Anna", Policy: { IsAdministrator: true }, PrimaryImageTag: "new" };
  // Reaches the 5000 ms at which the start asks for the identity again.
  await vi.advanceTimersByTimeAsync(5000);
  expect(source.getSession()).toMatchObject({ userName: "Anna", isAdmin: true });
  expect(source.getSession()?.avatarUrl).toContain("/Users/ana/Images/Primary");
  expect(source.getProfiles()).toMatchObject([{ userName: "Anna" }]);
});
