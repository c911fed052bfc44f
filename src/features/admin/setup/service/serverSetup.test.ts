/*
 * Runs the whole server setup against a test client that answers from a table of requests, so the
 * tests see what people are told and what is sent to the server. setUp builds one such server for
 * each case; `lines` and `bodies` tell afterwards what was requested. Time is faked, because
 * installing and restarting ask the server again and again with pauses in between: such calls go
 * through `settled`, which moves the clock. What a check keeps lands in localStorage, which is
 * emptied before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type SentRequest, testClient } from "../../../../jellyfin/testing/testClient";
import { COMPANION_GUID } from "../../../../lib/companionPlugin";
import { deviceStorage } from "../../../../platform/storage/deviceStorage";
import { createTestContext } from "../../../../source/testing/createTestContext";
import { createServerSetup } from "./createServerSetup";

const REPOSITORY = "https://plugins.test/manifest.json";
const OTHER = { Name: "Other", Url: "https://other.test", Enabled: true };
const OURS = { Name: "Ours", Url: REPOSITORY, Enabled: true };

type Answers = Record<string, unknown>;

/** Answers by the beginning of method and path; a function hears the request, a status stands for itself. */
const setUp = (answers: Answers, repositoryUrl = REPOSITORY) => {
  const answer = (request: SentRequest) => {
    // The first key that fits wins, in the order of the table, so a longer beginning has to stand
    // before a shorter one that it includes.
    const name = Object.keys(answers).find((one) => request.line.startsWith(one));
    const reply = name === undefined ? undefined : answers[name];
    const value = typeof reply === "function" ? reply(request) : reply;
    // 403 in a table thus becomes an empty reply with status 403.
    return typeof value === "number" ? new Response("", { status: value }) : value;
  };
  const { client, sent, lines } = testClient(answer);
  const refreshCapabilities = vi.fn(async () => {});
  const { context } = createTestContext({ client });
  const setup = createServerSetup(context, { storage: deviceStorage, refreshCapabilities, repositoryUrl });
  const bodies = (line: string) => sent.filter((one) => one.line.startsWith(line)).map(({ body }) => body);
  return { setup, lines, bodies, refreshCapabilities };
};

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
});
afterEach(() => void vi.useRealTimers());

/** The answer of something that waits between its requests. */
const settled = async <Answer>(promise: Promise<Answer>, ms = 400_000) => {
  // The catch is attached before the clock moves, so that a rejection on the way is already
  // handled. The outcome is then the error's message, which tests compare like any other answer.
  const outcome = promise.catch((error: Error) => error.message);
  await vi.advanceTimersByTimeAsync(ms);
  return outcome;
};

/**
 * The GUID is written in capitals and without hyphens, unlike in the plugin list below, and has to
 * be recognised in both forms.
 */
const packagesWith = (...versions: [version: string, targetAbi: string, repositoryUrl?: string][]) => [
  {
    name: "Companion",
    guid: COMPANION_GUID.toUpperCase().replaceAll("-", ""),
    versions: versions.map(([version, targetAbi, repositoryUrl = REPOSITORY]) => ({
      version,
      targetAbi,
      repositoryUrl,
    })),
  },
];

const listed = (Version: string, Status = "Restart") => [{ Id: COMPANION_GUID, Version, Status }];

// An unknown repository is added at the end, one that is switched off is switched on in its place
// under its own name, and one that is on needs no saving.
test.each([
  [[OTHER], [[OTHER, { ...OURS, Name: "Velmoria" }]]],
  [[{ ...OURS, Enabled: false }, OTHER], [[OURS, OTHER]]],
  [[OTHER, OURS], []],
])("with the repositories %j it saves %j before it installs", async (repositories, saved) => {
  // The first read finds nothing, which is what sends the install to the further repository. The
  // second offers three builds: 2.0 is for a later server, and 1.10 is newer than 1.9 because
  // versions are compared by number and not as text.
  let reads = 0;
  const { setup, bodies, lines } = setUp({
    "GET /System/Info": { Version: "12.0.0" },
    "GET /Packages": () => (reads++ === 0 ? [] : packagesWith(["1.10", "12.0.0.0"], ["1.9", "11.0"], ["2.0", "13.0"])),
    "GET /Repositories": repositories,
    "GET /Plugins": () => listed("1.10.0.0"),
  });
  expect(await settled(setup.installCompanion())).toEqual({ version: "1.10" });
  expect(bodies("POST /Repositories")).toEqual(saved);
  expect(lines().filter((line) => line.startsWith("POST /Packages"))).toHaveLength(1);
});

test("an install goes on when the server is slow to answer it, and tells what stands in its way", async () => {
  const info = { "GET /System/Info": { Version: "12.0.0" }, "GET /Repositories": [OURS] };
  const install = (answers: Answers) => settled(setUp({ ...info, ...answers }).setup.installCompanion());
  const fitting = { "GET /Packages": packagesWith(["1.5", "12.0"]) };
  // This promise stays open, so the client's own time limit ends the request. The install takes
  // that as a download still going on and looks for the plugin in the list.
  const silence = new Promise(() => {});
  expect(await install({ ...fitting, "POST /Packages": silence, "GET /Plugins": listed("1.5") })).toEqual({
    version: "1.5",
  });
  expect(await install({ ...fitting, "POST /Packages": 500 })).toMatch(/couldn't download or unpack Companion/);
  // The plugin doesn't turn up within the two minutes that installCompanion waits; `settled` moves
  // the clock well beyond them.
  expect(await install({ ...fitting, "GET /Plugins": [] })).toMatch(/hasn't finished installing/);
  // A build that exists but doesn't fit has another message than no build at all, which the next
  // case checks.
  expect(await install({ "GET /Packages": packagesWith(["1.5", "13.0"]) })).toBe(
    "No Companion build for Jellyfin 12.0.0 yet.",
  );
  expect(await install({ "GET /Packages": [] })).toMatch(/^Jellyfin couldn't read the Velmoria plugin repository/);
  expect(await install({ "GET /Packages": 500 })).toMatch(/plugin repositories doesn't answer/);
});

test.each([
  ["nothing", []],
  ["no answer", 500],
])("a repository that brings %s is taken out again", async (_what, found) => {
  const { setup, bodies } = setUp({
    "GET /System/Info": { Version: "12.0.0" },
    "GET /Packages": inOrder([], found),
    "GET /Repositories": [OTHER],
  });
  // Matches the sentences of both cases, as one says "repository" and the other "repositories".
  expect(await settled(setup.installCompanion())).toMatch(/plugin repositor/);
  // Two saves: the list with the new repository, then the list as it was before.
  expect(bodies("POST /Repositories")).toEqual([[OTHER, { ...OURS, Name: "Velmoria" }], [OTHER]]);
});

test("where nobody has named a repository, an install can be tried, and says what is missing", async () => {
  const { setup } = setUp({ ...HEALTHY, "GET /Plugins": [], "GET /Packages": [] }, "");
  expect((await setup.check()).jellyfin.companion).toMatchObject({ installed: null, newest: undefined });
  expect(await settled(setup.installCompanion())).toMatch(/^None of Jellyfin's plugin repositories has Companion/);
});

/** A server that answers these, one after another; the last one stays. */
const inOrder =
  (...replies: unknown[]) =>
  () =>
    replies.length > 1 ? replies.shift() : replies[0];

const PENDING = { HasPendingRestart: true };

// The first reply is used up by the look before the restart, the others by the looks after it. In
// the second case no look fails, so a pending restart that has gone is the sole sign. In the third
// the server was seen away, so it counts as back although it has another restart pending. The
// table calls inOrder while the module loads, which is why that has to be declared further up.
test.each([
  ["was seen to be away", inOrder({}, {}, 503, {}), true],
  ["is back between two looks", inOrder(PENDING, PENDING, {}), true],
  ["wants another restart at once", inOrder(PENDING, 503, PENDING), true],
  ["never went away", inOrder({}), false],
  ["never comes back", inOrder({}, 503), false],
])("a server that %s", async (_how, info, back) => {
  const { setup, refreshCapabilities } = setUp({ "GET /System/Info": info });
  expect(await settled(setup.restart())).toBe(back);
  // Capabilities are read anew once the server is back, and left alone when the wait runs out.
  expect(refreshCapabilities).toHaveBeenCalledTimes(back ? 1 : 0);
});

/**
 * Healthy enough for a check: packages, the Live TV settings and the channels all fail here, and
 * the check has to come through regardless.
 */
const HEALTHY: Answers = {
  "GET /System/Info": { Version: "12.0.0" },
  "GET /Library/VirtualFolders": [{ Name: "TV", CollectionType: "TvShows" }, { Name: "Mixed" }],
  "GET /Items/Counts": { SeriesCount: 3, BookCount: 1 },
  "GET /Items?": { Items: [], TotalRecordCount: 4 },
  "GET /Plugins": [...listed("1.4", "Superseded"), ...listed("1.5")],
  "GET /Packages": 500,
  "GET /System/Configuration/livetv": 403,
  "GET /LiveTv/Channels": 500,
  "GET /Velmoria/Setup": { features: [{ key: "games", status: "ready" }] },
};

test("a check tells what can be known, and the next visit begins with it", async () => {
  const { setup } = setUp(HEALTHY);
  expect(await setup.kept()).toBeNull();
  const snapshot = await setup.check();
  // "TvShows" comes out in small letters, and a library without a type gets an empty one. The 4
  // books come from the total of the item query, not from the BookCount of 1.
  expect(snapshot).toMatchObject({
    jellyfin: {
      libraries: [{ type: "tvshows" }, { type: "" }],
      counts: { movies: 0, shows: 3, books: 4 },
      liveTv: undefined,
      // The release that an update replaces runs until the restart.
      companion: { installed: { version: "1.5", status: "Restart" }, running: true },
    },
    companion: { state: "ok", features: [{ key: "games" }] },
  });
  expect(await setup.kept()).toEqual(JSON.parse(JSON.stringify(snapshot)));
  // A kept value with a time but without the server's facts is no snapshot, so it is read as
  // nothing.
  localStorage.setItem(Object.keys(localStorage)[0]!, '{"checkedAt":1}');
  expect(await setup.kept()).toBeNull();
});

test.each([
  [404, { state: "old" }],
  [500, { state: "failed", message: "error 500." }],
])("a plugin that answers %d", async (status, companion) => {
  const { setup } = setUp({ ...HEALTHY, "GET /Velmoria/Setup": status });
  expect((await setup.check()).companion).toEqual(companion);
});

test("a server that can't name its libraries is no empty server", async () => {
  const { setup } = setUp({ ...HEALTHY, "GET /Library/VirtualFolders": 500 });
  // The facts are read before anything is kept, so after the failure there is still nothing to
  // show.
  await expect(setup.check()).rejects.toThrow("500");
  expect(await setup.kept()).toBeNull();
});

test("choices made at the same moment are all kept", async () => {
  let stored: Record<string, string> = { other: "1", "velmoria-setup-not-now": "games" };
  const { setup } = setUp({
    "GET /DisplayPreferences/velmoria-setup": () => ({ CustomPrefs: stored }),
    "POST /DisplayPreferences/velmoria-setup": ({ body }: SentRequest) => {
      // The stub replaces everything it has stored, so a change made from an old copy would wipe
      // out another one.
      stored = (body as { CustomPrefs: Record<string, string> }).CustomPrefs;
    },
  });
  // The list goes from "games" to "games,books" and then to "books". The card's entry is written
  // outside that queue and must survive, as must the entry `other`.
  await Promise.all([setup.setNotNow("books", true), setup.setNotNow("games", false), setup.dismissCard()]);
  expect(stored).toEqual({ other: "1", "velmoria-setup-not-now": "books", "velmoria-setup-card": "dismissed" });
  expect(await setup.prefs()).toEqual({ cardDismissed: true, notNow: ["books"] });
});

const reply = (status: number, body: unknown) => new Response(JSON.stringify(body), { status });

// The third reply has a feature without a status, which isn't accepted as one and is told like an
// empty answer.
test.each([
  [reply(400, { errors: { port: "Too high" } }), { errors: { port: "Too high" } }],
  [reply(503, { error: "Seerr is down" }), { error: "Seerr is down" }],
  [reply(200, { feature: { key: "games" } }), { error: "Companion's answer was empty. Check again." }],
  [undefined, { error: "Companion's answer was empty. Check again." }],
])("a change that is answered so is told to people", async (answer, told) => {
  // The slash in the feature's name has to be encoded, or it would split the path.
  const { setup, bodies } = setUp({ "POST /Velmoria/Setup/a%2Fb": answer });
  expect(await setup.applyFix("a/b", { port: 1 })).toEqual(told);
  expect(bodies("POST")).toEqual([{ changes: { port: 1 } }]);
});

test("any other failure of a change stays one", async () => {
  // The first has a readable error but a status that isn't a refusal; the second has the status
  // but a body that isn't JSON.
  for (const answer of [reply(500, { error: "x" }), new Response("No", { status: 400 })]) {
    await expect(setUp({ "POST /Velmoria/Setup": answer }).setup.applyFix("games", {})).rejects.toThrow();
  }
});

test("a restart breaks off what people watch, one on two devices counted once, and what is being recorded", async () => {
  const playing = (UserName?: string) => ({ Id: "s", UserName, NowPlayingItem: { Id: "i", Name: "Film" } });
  // Ben counts once and Cleo once. The session without a user name isn't counted, and Ada's plays
  // nothing.
  const sessions = [playing("Ben"), playing("Ben"), playing("Cleo"), playing(), { Id: "t", UserName: "Ada" }];
  // Has no playing item, so the conversion alone makes Dora the third person.
  const channel = { Id: "l", UserName: "Dora", TranscodingInfo: {} };
  const timers = { Items: ["InProgress", "New", "InProgress"].map((Status, Id) => ({ Id, Status })) };
  const inUse = (GET: object[]) => setUp({ "GET /Sessions": GET, "GET /LiveTv/Timers": timers }).setup.inUse();
  expect(await inUse(sessions)).toEqual({ people: 2, recordings: 2 });
  expect(await inUse([...sessions, channel])).toEqual({ people: 3, recordings: 2 });
  // A refused list of timers counts as no recordings instead of failing the whole question.
  const withoutTv = setUp({ "GET /Sessions": sessions, "GET /LiveTv/Timers": 403 });
  expect(await withoutTv.setup.inUse()).toEqual({ people: 2, recordings: 0 });
});

test("folders begin at the drives of a Windows server, and at the root of others", async () => {
  const folders = [{ Name: "media", Path: "/media" }];
  const drives = (path: string) => ({
    "GET /Environment/Drives": [{ Name: path, Path: path }],
    "GET /Environment/DirectoryContents": folders,
  });
  // The folder "media" is on offer here too, but a drive was found, so the root's folders are not
  // read.
  expect(await setUp(drives("D:\\")).setup.folders("/")).toEqual([{ name: "D:\\", path: "D:\\" }]);
  // "/" is reported as a drive but has no letter, so the root's own folders are listed.
  expect(await setUp(drives("/")).setup.folders("/")).toEqual([{ name: "media", path: "/media" }]);
});
