/*
 * Tests the games feature mostly through its public functions: the library and requests against a
 * fake server, web game saves against a shared document of preferences, and the rules for featured
 * games, polling, request steps and texts. `open` builds an API whose requests can be counted, and
 * `openPrefs` builds devices that share one document. Tests about time either use fake timers or
 * pass in the moment that counts as now.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { FeatureGates } from "../../jellyfin/capabilities/featureGates";
import { testClient } from "../../jellyfin/testing/testClient";
import { failureSentence } from "../../lib/failureReason";
import type { GameJob, GameLibrary, RomGame } from "../../source/contract/games";
import { createTestContext } from "../../source/testing/createTestContext";
import { createGamesApi } from "./data/createGamesApi";
import { withAppOrigin } from "./data/gameAddresses";
import { featuredGames } from "./featured/featuredSlides";
import { createWebGameSaves } from "./saves/createWebGameSaves";
import { jobsAwaitingLibrary, pollEvery } from "./tiles/useWatchJobs";
import { requestStep } from "./title/requestStep";
import { fileBaseName, size, when } from "./title/saveTexts";

// Runs after failed tests too, so fake timers don't leak into the next one.
afterEach(() => vi.useRealTimers());

/**
 * The gates of a server that offers everything. A test that wants some of them closed passes its
 * own set, which replaces this one as a whole.
 */
const OPEN: Partial<FeatureGates> = {
  games: true,
  pluginGames: true,
  cloudSaves: true,
  gameRequests: true,
  pluginRequests: true,
};

/**
 * `answer` plays the server. The result joins what the fake client and the context offer, such as
 * `sent`, `lines` and `switchUser`, with an API built on that same context.
 */
const open = (answer: Parameters<typeof testClient>[0], gates = OPEN) => {
  const server = testClient(answer);
  const made = createTestContext({ client: server.client, gates });
  return { ...server, ...made, api: createGamesApi(made.context) };
};

/**
 * Has neither a cover nor an `igdbId` unless the test adds them, and both matter to the rules for
 * featuring and matching.
 */
const rom = (id: string, more: Partial<RomGame> = {}): RomGame => ({
  id,
  name: id,
  platform: "nes",
  platformName: "NES",
  playable: true,
  ...more,
});

const nes = { id: 18, slug: "nes", name: "NES" };
/**
 * The id equals the state unless given, so two jobs in one state need ids of their own.
 * `updatedAt` is the moment of the call, which makes a job count as recent.
 */
const job = (state: GameJob["state"], more: Partial<GameJob> = {}): GameJob => ({
  id: state,
  igdbId: 5,
  name: "Star Keeper",
  platform: nes,
  state,
  updatedAt: Date.now(),
  ...more,
});

test("without the plugin's games nothing is asked", async () => {
  // With no gate open, reading the library gives an empty one, while browsing fails with a
  // sentence for people.
  const { api, sent } = open(() => ({}), {});
  expect(await api.getGames()).toEqual({ games: [], webGames: [] });
  await expect(api.browseGames({ sort: "top" })).rejects.toThrow("Not available on this server.");
  // The gate is checked before the client is used, so not even the failed call reached the server.
  expect(sent).toEqual([]);
});

test("the library is read again a minute before its addresses end, and never kept for another user", async () => {
  vi.useFakeTimers();
  // The addresses end after 90 seconds. Less the minute of margin, the library may be kept for 30.
  const { api, sent, switchUser } = open(() => ({ games: [rom("a")], webGames: [], expiresAt: Date.now() + 90_000 }));
  await api.getGames();
  vi.advanceTimersByTime(29_000);
  await api.getGames();
  // After 29 seconds the second call is still served from what was kept.
  expect(sent).toHaveLength(1);
  vi.advanceTimersByTime(2000);
  // At 31 seconds this starts a second read, and the user changes while it is under way.
  const late = api.getGames();
  switchUser("ben");
  await late;
  await api.getGames();
  // The late answer belonged to the user before, so it wasn't kept and Ben's call had to ask a
  // third time.
  expect(sent).toHaveLength(3);
});

test("addresses of the plugin lead to its server, and the emulator's page learns who frames it", async () => {
  const { api } = open(() => ({
    games: [rom("a", { coverUrl: "/covers/a.jpg", playUrl: "/games/play/a?t=1" })],
    webGames: [{ id: "w", name: "W", playUrl: "https://games.test/w" }],
    saves: 1,
  }));
  const { games, webGames, ...rest } = await api.getGames();
  // The `replace` makes the expected host `media.example`. The path shows that a relative address
  // gets the plugin's base in front.
  expect(games[0]?.coverUrl).toBe("https://media.test/Velmoria/covers/a.jpg".replace("media.test", "media.example"));
  // The address has a query already, so the origin is joined with `&` and not with a second `?`.
  expect(games[0]?.playUrl).toMatch(/\/Velmoria\/games\/play\/a\?t=1&appOrigin=http/);
  // A full address stays as it is, and web games get no `appOrigin`.
  expect(webGames[0]?.playUrl).toBe("https://games.test/w");
  // `saves: 1` from the server becomes a real boolean, and what the answer lacks gets a default.
  expect(rest).toMatchObject({ catalog: false, saves: true, requests: { enabled: false, mode: "open" } });
  expect(withAppOrigin("/a?appOrigin=x", "https://app.test")).toBe("/a?appOrigin=x");
});

test("games and systems without a name get one, and lists that are missing are empty", async () => {
  // One answer serves both calls: the path that ends in `/game` gets a catalog game, anything else
  // the library.
  const { api } = open(({ line }) =>
    line.endsWith("/game")
      ? { game: { id: 5, platforms: [{ id: 18, slug: "nes" }] }, jobs: [{ id: "1", state: "done" }] }
      : { games: [{ id: "a" }], webGames: [{ id: "w", name: " " }] },
  );
  const { games, webGames } = await api.getGames();
  expect(games[0]).toMatchObject({ name: "Untitled", platformName: "Other systems" });
  expect(webGames[0]).toMatchObject({ name: "Untitled", controls: [] });
  const { game, jobs, library } = await api.getCatalogGame(5);
  expect(game).toMatchObject({ name: "Untitled", genres: [], platforms: [{ name: "nes" }] });
  // The job came without a platform and the answer without a library, yet neither breaks the page.
  expect([jobs[0]?.platform.name, library]).toEqual(["Another system", []]);
});

test("a request that has just been met makes the library be read anew; one of earlier doesn't", async () => {
  let jobs: GameJob[] = [];
  const { api, lines } = open(({ line }) => (line.endsWith("/list") ? { mine: jobs, settings: {} } : { games: [] }));
  const reads = () => lines().filter((line) => line.endsWith("/library")).length;
  // Eleven minutes old, which is too long ago to count as just met.
  jobs = [job("done", { id: "1", updatedAt: Date.now() - 660_000 })];
  // The library has to be read first, or there would be nothing kept that a finished request could
  // make stale.
  await api.getGames();
  await api.getGameRequests();
  await api.getGames();
  expect(reads()).toBe(1);
  jobs = [...jobs, job("done", { id: "2" })];
  await api.getGameRequests();
  await api.getGames();
  // Only the second job is news, so one more read is enough for both.
  expect(reads()).toBe(2);
});

test.each([
  [404, undefined, "Not available on this server."],
  [500, undefined, "The server had a problem."],
  [409, { error: "Somebody has asked for it." }, "Somebody has asked for it."],
])("a refusal with %s reads %s", async (status, body, text) => {
  // Without a body the server sends a bare JSON string. It parses but isn't a record, so it holds
  // no words of the plugin and the status decides the text.
  const { api } = open(() => new Response(JSON.stringify(body ?? "<html>"), { status }));
  expect(await api.cancelGameRequest("1").catch(failureSentence)).toBe(text);
});

/** A server that keeps one document of preferences, as two devices see it. */
const openPrefs = () => {
  // Shared by all devices of one test, while each call of `device` makes its own saves with their
  // own memory.
  const document = { CustomPrefs: {} as Record<string, string | null> };
  // Switches that a test flips midway to take the connection away and give it back.
  const fails = { read: false, write: false };
  let writes = 0;
  const device = () => {
    const client = {
      getDisplayPreferences: async () => {
        if (fails.read) throw new Error("offline");
        // A copy, as over a real connection: a device can't change the document through what it
        // has read.
        return structuredClone(document);
      },
      updateDisplayPreferences: async ({
        preferences,
      }: {
        preferences: { CustomPrefs?: Record<string, string | null> };
      }) => {
        if (fails.write) throw new Error("offline");
        // Counts only the writes that arrived, as a failed one has thrown by now.
        writes += 1;
        // Replaces the whole map. A device that writes from an old copy therefore wipes out what
        // others saved since, which is what the saves have to cope with.
        document.CustomPrefs = { ...preferences.CustomPrefs };
      },
    };
    const { operations, flush } = createWebGameSaves(createTestContext({ client }).context);
    return { ...operations, flush };
  };
  return { document, fails, device, writes: () => writes };
};

test("web games on two devices keep each other's saves, and those that couldn't be sent go along later", async () => {
  const { document, fails, device } = openPrefs();
  const [phone, tv] = [device(), device()];
  await phone.setGameSave("lantern", "best", 3);
  await tv.setGameSave("other", "level", { at: 2 });
  fails.write = true;
  // Resolves although the write fails, since the value is held back and goes along with the next
  // save.
  await phone.setGameSave("lantern", "last", 1);
  fails.write = false;
  await Promise.all([phone.setGameSave("lantern", "best", 4), phone.setGameSave("lantern", "name", undefined)]);
  // `last` arrived with the later saves, the TV's key survived the phone's writes, and `undefined`
  // is stored as `null`.
  expect(document.CustomPrefs).toEqual({
    "lantern:best": "4",
    "lantern:last": "1",
    "lantern:name": "null",
    "other:level": '{"at":2}',
  });
});

test("of two devices that save web games at the same moment, neither loses its save", async () => {
  vi.useFakeTimers();
  const { document, device } = openPrefs();
  const phone = device();
  await phone.setGameSave("lantern", "best", 3);
  // What the TV has read before the phone saves twice more.
  const readByTv = { ...document.CustomPrefs };
  await phone.setGameSave("lantern", "best", 4);
  await phone.setGameSave("lantern", "best", 5);
  // The TV now writes from its old copy, which sets `best` back to 3.
  document.CustomPrefs = { ...readByTv, "other:level": "2" };
  // Nobody calls the phone again, so only a timer that it set itself can notice the loss and bring
  // back the 5.
  await vi.runAllTimersAsync();
  expect(document.CustomPrefs).toEqual({ "lantern:best": "5", "other:level": "2" });
});

test("a web game's save that found no connection follows once there is one", async () => {
  const { document, fails, device } = openPrefs();
  const phone = device();
  // The first save succeeds, so the phone has read the document once. A device that never could
  // refuses to save, as a later test shows.
  await phone.setGameSave("lantern", "best", 3);
  fails.read = true;
  await phone.setGameSave("lantern", "best", 4);
  // Answered from what the device holds, as the server can't be read at this point.
  expect(await phone.readGameSave("lantern", "best")).toBe(4);
  fails.read = false;
  await phone.flush();
  expect(document.CustomPrefs).toEqual({ "lantern:best": "4" });
});

test("a game that saves its score all the time loses none, and keeps the server free", async () => {
  const { document, device, writes } = openPrefs();
  const phone = device();
  // All 160 saves start at once and write the same key, so the last score has to win.
  await Promise.all(Array.from({ length: 160 }, (_, score) => phone.setGameSave("lantern", "best", score)));
  expect(document.CustomPrefs).toEqual({ "lantern:best": "159" });
  // Saves that come while another is under way are gathered into few writes.
  expect(writes()).toBeLessThan(5);
});

test("a web game's save that can't be read isn't taken for none", async () => {
  const { fails, device, document } = openPrefs();
  document.CustomPrefs = { "lantern:best": "3" };
  fails.read = true;
  const phone = device();
  // `getGameSave` gives null on failure, whereas `readGameSave` rejects, so a caller can tell "no
  // save" from "not known".
  expect(await phone.getGameSave("lantern", "best")).toBeNull();
  await expect(phone.readGameSave("lantern", "best")).rejects.toThrow();
  await expect(phone.setGameSave("lantern", "best", 1)).rejects.toThrow("nothing was saved");
  // As JSON the text gains two quotes and comes to 65,537 characters, one more than 64 KB.
  await expect(phone.setGameSave("lantern", "big", "x".repeat(65_535))).rejects.toThrow("64 KB");
  // None of the refused saves touched what was there.
  expect(document.CustomPrefs).toEqual({ "lantern:best": "3" });
  fails.read = false;
  expect(await phone.readGameSave("lantern", "best")).toBe(3);
});

test("the day's games are the same on every device, web games first", () => {
  // Eleven games qualify, the web game and ten with covers. `bare` has no cover, and `still` can
  // neither be played nor has a page.
  const library: GameLibrary = {
    webGames: [{ id: "w", name: "W" }],
    games: [
      ...Array.from({ length: 10 }, (_, index) => rom(`r${index}`, { coverUrl: "c" })),
      rom("bare"),
      rom("still", { coverUrl: "c", playable: false }),
    ],
  };
  const ids = (day: number) => featuredGames(library, day).map(({ id }) => id);
  expect(ids(20_000)).toEqual(ids(20_000));
  // Neighbouring days give different seeds and so a different choice.
  expect(ids(20_000)).not.toEqual(ids(20_001));
  expect(ids(20_000)).toHaveLength(8);
  expect(ids(20_000)[0]).toBe("web:w");
  expect(ids(20_000)).not.toContain("rom:bare");
});

test("requests are followed closely while something happens, and until the library lists the game", () => {
  // Nothing is polled once all is done. A request that only waits is looked at every 15 seconds,
  // but one job that is moving brings the whole list to 2.5.
  expect([[job("done")], [job("requested")], [job("requested"), job("searching")]].map(pollEvery)).toEqual([
    undefined,
    15_000,
    2500,
  ]);
  const now = Date.now();
  // The first is found by its `romId`, the second by its `igdbId` of 5 on the same system, as `b`
  // has both. The last two match nothing, but one is eleven minutes old and no longer awaited.
  const jobs = [
    job("done", { id: "listed by its id", igdbId: 9, romId: "a" }),
    job("done", { id: "listed by its system" }),
    job("done", { id: "awaited", igdbId: 6 }),
    job("done", { id: "long ago", igdbId: 6, updatedAt: now - 660_000 }),
  ];
  const library = [rom("a"), rom("b", { igdbId: 5 })];
  expect(jobsAwaitingLibrary(jobs, library, now).map(({ id }) => id)).toEqual(["awaited"]);
});

test.each([
  ["nobody has asked", {}, "Get"],
  ["a member has to ask", { mustAsk: true }, "Request"],
  ["the library has it for this system", { library: [rom("a")] }, undefined],
  ["it is waiting", { job: job("requested"), mayManage: true }, "Withdraw request"],
  ["somebody else's is under way", { job: job("downloading") }, undefined],
  ["it was turned down", { job: job("denied"), mayManage: true }, "Get"],
  ["it wasn't found", { job: job("not-found"), mayManage: true }, "Try again"],
  ["somebody else's wasn't found", { job: job("not-found") }, "Get"],
])("what a game's page offers when %s", (_when, more, label) => {
  // Each row overrides these defaults: nobody has asked, the library is empty and the user may get
  // games without asking.
  const step = requestStep({
    game: { platforms: [nes] },
    requests: { enabled: true, mode: "open" },
    library: [],
    system: nes,
    mayManage: false,
    mustAsk: false,
    ...more,
  });
  // A step without a label is compared as a whole, so `undefined` stands for no step at all.
  expect(step && "label" in step ? step.label : step).toBe(label);
});

test("times and sizes of saves", () => {
  // Noon in local time on a fixed day, as months count from zero and 5 is June.
  const now = new Date(2026, 5, 10, 12).getTime();
  const ago = (minutes: number) => when(now - minutes * 60_000, now);
  // A time in the future, from a clock that runs ahead, reads as now. The rest is rounded: 59.6
  // minutes become a full hour, and 90 become two.
  expect([-5, 0.4, 59.6, 90, 23 * 60 + 29].map(ago)).toEqual([
    "just now",
    "just now",
    "1 h ago",
    "2 h ago",
    "23 h ago",
  ]);
  // Two minutes more round up to 24 hours, where the text changes to another form.
  expect(ago(23 * 60 + 31)).not.toContain("ago");
  // Nothing reads as 0 KB. The unit is chosen before rounding, so one byte less than a megabyte is
  // still 1024 KB.
  expect([0, 1536, 1_048_575, 1_048_576].map(size)).toEqual(["1 KB", "2 KB", "1024 KB", "1 MB"]);
  expect(fileBaseName("Alpha: Part 1/2")).toBe("Alpha Part 12");
});
