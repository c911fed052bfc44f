/*
 * Tests how an account finds out which features to show, from sign-in to what is remembered in
 * storage. Each test gives a table of routes with canned answers, signs in or checks a server, and
 * then reads the features of the source. Lists of replies are used up one by one, so their order
 * is the order of the requests, and their length tells how many were made. Fake timers stand in
 * for the wait before a question is repeated.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createTestServices } from "../../session/testing/createTestServices";
import { FEATURES_KEY } from "../../source/features";
import { deferred } from "../../source/testing/deferred";
import { createTestAccount } from "./testing/createTestAccount";

beforeEach(() => localStorage.clear());
afterEach(() => void vi.useRealTimers());

const home = "https://home.example";
/**
 * What the app is able to show. A feature that isn't in this list stays off whatever a server
 * offers.
 */
const built = ["quickConnect", "music", "jams", "liveTv", "anime", "ratings"] as const;
const views = { "GET /Users/ana/Views": () => ({ Items: [{ Id: "1", CollectionType: "Music" }] }) };
const plugin = (...names: string[]) => ({
  "GET /Velmoria/Capabilities": () => ({
    contract: 1,
    features: Object.fromEntries(names.map((name) => [name, { provider: "plugin", version: 1 }])),
  }),
});
/**
 * Reads the storage itself, to tell what would outlast a restart from what the source shows now.
 */
const remembered = () => JSON.parse(localStorage.getItem(FEATURES_KEY) ?? "null");

test("the server's libraries and its plugin turn features on, but none that the app lacks", async () => {
  // The plugin offers games, which the list of built features lacks, so it has to stay off.
  const routes = { ...views, ...plugin("readCache", "games") };
  const { source } = await createTestAccount(routes, { built });
  await source.signIn(home, "ana", "secret");
  expect(source.features).toMatchObject({ music: true, jams: true, liveTv: false, ratings: true, games: false });
  expect(remembered()).toMatchObject({ owner: `${home}|ana`, features: { music: true } });
});

test("while nobody is signed in, only Quick Connect is known", async () => {
  const answers = [true, new Response("", { status: 500 }), false];
  const { source, emitted } = await createTestAccount(
    { "GET /QuickConnect/Enabled": () => answers.shift() },
    { built },
  );
  expect(emitted).toEqual([]); // without a server there is nothing to ask
  // The second answer is an error and leaves the earlier true standing; only the third, a plain
  // false, turns the feature off.
  for (const enabled of [true, true, false]) {
    await source.checkServer(home);
    expect(source.features).toMatchObject({ quickConnect: enabled, ratings: false });
  }
  // What is known without a user isn't stored.
  expect(remembered()).toBeNull();
});

test("a television that is on before its network offers a code once the server answers", async () => {
  vi.useFakeTimers();
  const answers = [new Response("", { status: 502 }), true, true];
  const { source } = await createTestAccount({ "GET /QuickConnect/Enabled": () => answers.shift() }, { built });
  await source.checkServer(home);
  expect(source.features.quickConnect).toBe(false);
  // The question is repeated by itself within 30 seconds, without another call of checkServer.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(source.features.quickConnect).toBe(true);
});

test.each([
  ["a library named so", { Items: [{ Id: "1", Name: " Anime " }] }, () => [], true, 0],
  ["a title of the genre", {}, ({ Genres }: Query) => (Genres === "Anime" ? [{ Id: "1" }] : []), true, 1],
  [
    "an animation from Japan",
    {},
    ({ Genres }: Query) =>
      Genres === "Animation" ? [{ Id: "1", Genres: ["Animation"], ProductionLocations: ["Japan"] }] : [],
    true,
    2,
  ],
  ["nothing of the kind", {}, ({ Genres }: Query) => (Genres ? [] : [{ Id: "1", Genres: ["Drama"] }]), false, 3],
])("%s decides about anime, once a run", async (_, libraries, answer, anime, questions) => {
  // Counts the questions about items. The search stops at the first proof, so a library's name
  // needs none, the genre one and Japanese animation two; only a user without anime costs all
  // three.
  const items = vi.fn(({ query }) => ({ Items: answer(Object.fromEntries(query)) }));
  const routes = { "GET /Users/ana/Views": () => libraries, "GET /Users/ana/Items": items };
  const { source } = await createTestAccount(routes, { built });
  // The second sign-in has to leave the count as it was, which shows that the first answer is used
  // again.
  for (const _time of [1, 2]) {
    await source.signIn(home, "ana", "secret");
    // Polled because the answer about anime may arrive after the sign-in has resolved.
    await expect.poll(() => remembered()?.features.anime).toBe(anime);
    await expect.poll(() => items.mock.calls.length).toBe(questions);
  }
});
type Query = { Genres?: string };

test("a question about anime that fails changes nothing, and is asked again", async () => {
  // The error must not be stored as a no, or the second sign-in would have no reason to ask.
  const replies = [new Response("", { status: 500 }), { Items: [{ Id: "1" }] }];
  const routes = { ...views, "GET /Users/ana/Items": () => replies.shift() };
  const { source } = await createTestAccount(routes, { built });
  await source.signIn(home, "ana", "secret");
  await expect.poll(() => replies.length).toBe(1);
  await source.signIn(home, "ana", "secret");
  await expect.poll(() => source.features.anime).toBe(true);
});

test("what the server offers one user says nothing about the next", async () => {
  // Holds back the libraries of the first user until the second has signed in.
  const late = deferred<unknown>();
  const { source } = await createTestAccount({ "GET /Users/ana/Views": () => late.promise }, { built });
  const signingIn = source.signIn(home, "ana", "secret");
  await expect.poll(() => source.getSession()?.userId).toBe("ana");
  await source.signIn(home, "ben", "secret");
  late.resolve(views["GET /Users/ana/Views"]());
  // Waits until the overtaken sign-in has ended as well, so that its late answer has had its
  // chance to do harm.
  await signingIn;
  expect(source.features.music).toBe(false);
  expect(remembered().owner).toBe(`${home}|ben`);
});

test("libraries that can't be read aren't taken for those of the user before, and are asked for again", async () => {
  const replies = [new Response("", { status: 500 }), { Items: [{ Id: "2", CollectionType: "livetv" }] }];
  const { source } = await createTestAccount({ ...views, "GET /Users/ben/Views": () => replies.shift() }, { built });
  await source.signIn(home, "ana", "secret");
  vi.useFakeTimers();
  await source.signIn(home, "ben", "secret");
  // Music was on for the user before, and must not be carried over while the new user's libraries
  // are unknown.
  expect(source.features).toMatchObject({ music: false, liveTv: false, quickConnect: true });
  await vi.advanceTimersByTimeAsync(30_000);
  expect(source.features).toMatchObject({ music: false, liveTv: true });
});

test("a server that doesn't answer hides its features until it does, but not what the device keeps", async () => {
  const services = await createTestServices();
  const options = { services, built: [...built, "downloads", "castDevices"] as const };
  // The list is declared further down, which works because the route reads it only when a request
  // comes in.
  const routes = { ...views, "GET /QuickConnect/Enabled": () => replies.shift() };
  const replies: unknown[] = [true, true];
  const { source } = await createTestAccount(routes, {
    ...options,
    downloadsSupported: async () => true,
    savedMedia: async () => [{ kind: "album" }],
  });
  await source.signIn(home, "ana", "secret");
  expect(source.features).toMatchObject({ music: true, castDevices: true, downloads: true });

  vi.useFakeTimers();
  const slow = deferred<Response>();
  // Replaces whatever is left of the replies: one that stays open, a second failure, and then two
  // good ones.
  replies.splice(0, 9, slow.promise, new Response("", { status: 502 }), true, true);
  // Turned off by hand, so that finding it on again below proves that the device was asked anew.
  source.features.downloads = false;
  source.switchProfile(`${home}|ana`);
  await vi.advanceTimersByTimeAsync(0);
  // While the server has yet to answer, the features known from before stay on show.
  expect(source.features).toMatchObject({ music: true, downloads: true });
  slow.resolve(new Response("", { status: 502 }));
  await vi.advanceTimersByTimeAsync(0);
  // After the failure only what the device can serve remains: music stays on with the saved album,
  // while jams and casting go.
  expect(source.features).toMatchObject({ music: true, jams: false, castDevices: false, downloads: true });
  // Hiding features doesn't touch what is remembered of the server.
  expect(remembered().features.music).toBe(true);

  // The first repeat meets the second failure, so it takes another 30 seconds until the features
  // return.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(source.features.jams).toBe(false);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(source.features).toMatchObject({ jams: true, castDevices: true });
});
