/*
 * Tests the bridge between the app and a game's page without a page: how bytes are wired, how the
 * line orders its messages, what the host page contains and how handleGameMessage answers. For the
 * last, start() makes a run of mocks over a test source, and its send() passes one message in and
 * returns what was posted last. Cases that begin a game use begin(), where fake timers stand in
 * for real waiting.
 */
import { expect, test, vi } from "vitest";
import { createQueue } from "../../../lib/createQueue";
import type { OwedRomSave, RomSaveList } from "../../../source/contract/gameSaves";
import type { Source } from "../../../source/contract/Source";
import { createTestSource } from "../../../source/testing/createTestSource";
import { createGameLine } from "./createGameLine";
import type { GameRun } from "./GameRun";
import { gameHostHtml, hostBaseUrl } from "./gameHostHtml";
import { handleGameMessage } from "./handleGameMessage";
import { fromWire, PIECE_BYTES, readWire, toWire } from "./wire";

const bytes = (...values: number[]) => new Uint8Array(values);

test("bytes cross as text, at any depth, and what only looks like them stays", () => {
  // Three bytes out of a buffer of five: the neighbours 0 and 4 must not cross with them.
  const view = new Uint8Array(bytes(0, 1, 2, 250, 4).buffer, 1, 3);
  // The member "like" has something beside $bytes, so it is no wired value and must come back as
  // the object it was.
  const message = {
    list: [{ data: view }],
    empty: bytes(),
    like: { $bytes: "AA==", more: 1 },
    text: "\u2028</script>",
  };
  const wired = JSON.parse(JSON.stringify(toWire(message)));
  expect(wired.list).toEqual([{ data: { $bytes: "AQL6" } }]);
  expect(fromWire(wired)).toEqual({ ...message, list: [{ data: bytes(1, 2, 250) }] });
  // Spaces and line ends inside the Base64 don't count.
  expect(fromWire({ $bytes: "AQ L6\n" })).toEqual(bytes(1, 2, 250));
  // Text that isn't a message gives null instead of an error.
  expect(readWire("<html>")).toBeNull();
});

test("a large save goes in pieces, and whatever was sent after it waits", async () => {
  const calls: [string, string][] = [];
  const heard: unknown[] = [];
  const line = createGameLine({ call: (...call) => calls.push(call), onMessage: (message) => heard.push(message) });
  // Two full pieces and five bytes more, hence three piece calls before the message itself.
  const save = new Uint8Array(2 * PIECE_BYTES + 5).map((_, index) => index % 251);
  // Both are posted at once, so the short message could overtake the pieces if the line didn't
  // hold it back.
  await Promise.all([line.post({ value: save }), line.post({ type: "resume" })]);
  expect(calls.map(([name]) => name)).toEqual([...Array(3).fill("velmoriaPiece"), "velmoriaToGame", "velmoriaToGame"]);
  // Base64 makes four characters of three bytes, about 1.33 times the size; the rest of the 1.4 is
  // room for the wrapping.
  expect(Math.max(...calls.map(([, json]) => json.length))).toBeLessThan(1.4 * PIECE_BYTES);

  // The page sends the same way.
  for (const [name, json] of calls) {
    // A piece's JSON holds its number and text, which line.hear expects as "~number:text". Other
    // messages are heard just as they were called.
    const [number, text] = name === "velmoriaPiece" ? JSON.parse(json) : [];
    line.hear(text === undefined ? json : `~${number}:${text}`);
  }
  // The line added the mark: neither message had it when it was posted.
  expect(heard).toEqual([
    { velmoria: 1, value: save },
    { velmoria: 1, type: "resume" },
  ]);
});

test("the host page stands at the game's own server, and no address can end its script", () => {
  // Path, query and fragment fall away, while the port stays.
  expect(hostBaseUrl("https://media.test:8920/a?b#c")).toBe("https://media.test:8920/");
  expect(["javascript:alert(1)", "file:///a", "games/1"].map(hostBaseUrl)).toEqual([undefined, undefined, undefined]);
  // This address carries a closing script tag, so a second match below would mean that it had
  // ended the page's script.
  const html = gameHostHtml({ url: "https://media.test/</script><script>alert(1)", kind: "web" });
  expect(html.match(/<\/script>/g)).toHaveLength(1);
  expect(html).toContain('sandbox="allow-scripts allow-pointer-lock allow-popups allow-forms"');
  // The sandbox belongs to web games; a rom's host page has none.
  expect(gameHostHtml({ url: "https://media.test/", kind: "rom" })).not.toContain("sandbox");
});

const list = (more: Partial<RomSaveList> = {}): RomSaveList => ({
  save: null,
  history: [],
  resume: null,
  states: [],
  slots: 9,
  ...more,
});

/**
 * Overrides for the source go into members, those for the run into more. Unless told otherwise,
 * the account is empty, the device owes no save and writes succeed.
 */
const start = (members: Partial<Source>, more: Partial<GameRun> = {}) => {
  const { source } = createTestSource({
    pendingRomSave: async () => null,
    listRomSaves: async () => list(),
    writeRomSave: vi.fn(async () => "uploaded" as const),
    setAsideRomSave: vi.fn(async () => {}),
    keepRomSave: vi.fn(async () => true),
    ...members,
  });
  const run: GameRun = {
    kind: "rom",
    game: { id: "rom", name: "Star Keeper", platform: "nes", platformName: "NES", playable: true },
    source,
    cloud: true,
    accent: "#fff",
    post: vi.fn(),
    started: vi.fn(),
    stopped: vi.fn(),
    saveStatus: vi.fn(),
    score: vi.fn(),
    exit: vi.fn(),
    waiters: new Map(),
    uploads: createQueue(),
    ...more,
  };
  // The message is spread last, so a case can replace the mark or the id. The result is the latest
  // post of the whole run: for a message without a reply it may be an earlier one, or undefined.
  const send = async (message: object) => {
    await handleGameMessage({ velmoria: 1, requestId: 7, ...message }, run);
    return vi.mocked(run.post).mock.lastCall?.[0] as { value?: unknown; error?: string } | undefined;
  };
  return { run, source, send, says: () => vi.mocked(run.saveStatus).mock.lastCall?.[0] };
};

/** Begins a game, with all the time that its saves may take. */
const begin = async ({ send }: Pick<ReturnType<typeof start>, "send">) => {
  // The message must not be awaited before the timers have run: with fake timers, a wait inside
  // the handler would never end.
  vi.useFakeTimers();
  const begun = send({ type: "rom-hello" });
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  return begun;
};

const offline = async () => {
  // A fetch that gets no connection rejects with a TypeError.
  throw new TypeError("Failed to fetch");
};
const owed = (at: number, data: Uint8Array): OwedRomSave => ({ at, data });
/**
 * The account's save is of time 500, so one owed from 600 is newer and one from 400 older.
 */
const inAccount = list({ save: { updatedAt: 500, size: 1 } });

test.each<[string, Partial<Source>, number, string]>([
  ["the account's save", {}, 1, "SAVE LOADED FROM YOUR ACCOUNT"],
  [
    "this device's newer one",
    { pendingRomSave: async () => owed(600, bytes(2)) },
    2,
    "LOADED YOUR LATEST SAVE FROM THIS DEVICE",
  ],
  [
    "the account's, when this device's is older",
    { pendingRomSave: async () => owed(400, bytes(2)) },
    1,
    "SAVE LOADED FROM YOUR ACCOUNT",
  ],
  [
    "this device's, without a connection",
    { listRomSaves: offline, pendingRomSave: async () => owed(400, bytes(2)) },
    2,
    "LOADED YOUR LATEST SAVE FROM THIS DEVICE",
  ],
])("a game begins with %s", async (_what, members, value, text) => {
  const { send, says, source } = start({
    listRomSaves: async () => inAccount,
    readRomSave: async () => bytes(1),
    ...members,
  });
  expect(await begin({ send })).toEqual({
    requestId: 7,
    value: { save: bytes(value), state: null, resume: null },
  });
  expect(says()).toEqual({ text });
  // The device's save is sent up where it won against a list that could be read. Without a
  // connection it is loaded too, but nothing is uploaded.
  const goesUp = value === 2 && members.listRomSaves === undefined;
  expect(source.writeRomSave).toHaveBeenCalledTimes(goesUp ? 1 : 0);
  // A device's save that lost to the account's is set aside.
  expect(source.setAsideRomSave).toHaveBeenCalledTimes(value === 1 && members.pendingRomSave ? 1 : 0);
});

test("without any answer the game plays on with what its own page has", async () => {
  const { send, says } = start({ listRomSaves: offline });
  // The value as a whole is null here, not an object whose save is null.
  expect(await begin({ send })).toEqual({ requestId: 7, value: null });
  expect(says()).toEqual({ text: "OFFLINE · PLAYING WITH THIS DEVICE'S SAVE", warn: true });
});

/**
 * The status makes the difference: a 503 may pass and is worth another try, while a 404 says that
 * there is nothing to load.
 */
const busy = Object.assign(new Error("Couldn't load the save (503)."), { status: 503 });
const gone = Object.assign(new Error("That save isn't there any more."), { status: 404 });
const withPoint = list({ resume: { updatedAt: 1, shot: false } });

// The two arrays hold the answers to successive calls. Two failures and then an answer let the
// game play, three failures end it. With a 404 it plays on, since there is no save that could be
// lost.
test.each<[string, "plays" | "ends", unknown[], unknown[], Partial<GameRun>?]>([
  ["a server that is busy for a moment", "plays", [busy, busy, inAccount], [busy, busy, bytes(1)]],
  ["a list that can't be read", "ends", [busy, busy, busy], []],
  ["a save that can't be read", "ends", [inAccount], [busy, busy, busy]],
  ["a resume point that can't be read", "ends", [withPoint], [busy, busy, busy], { startResume: true }],
  ["a save that has gone", "plays", [inAccount], [gone, gone, gone]],
])("so that no save is written over, with %s the game %s", async (_what, outcome, lists, reads, more) => {
  const inOrder = (answers: unknown[]) => async () => {
    const answer = answers.shift();
    if (answer instanceof Error) throw answer;
    return answer as never;
  };
  // Copied, because shift() would otherwise empty the arrays of the table.
  const game = start({ listRomSaves: inOrder([...lists]), readRomSave: inOrder([...reads]) }, more);
  await begin(game);
  expect(game.run.stopped).toHaveBeenCalledTimes(outcome === "ends" ? 1 : 0);
});

test("a save that the account doesn't take stays on the device, and the game hears of it", async () => {
  const { send, says, source } = start({
    writeRomSave: async () => {
      throw new Error("The disk is full.");
    },
  });
  expect(await send({ type: "rom-save", data: bytes(1), name: "a.srm" })).toEqual({ requestId: 7, value: false });
  // The error's own message appears in capitals and without its full stop.
  expect(says()).toEqual({ text: "COULDN'T SAVE TO YOUR ACCOUNT · THE DISK IS FULL · TRYING AGAIN", warn: true });
  // The upload failed, yet the device was given the same bytes and file name.
  expect(source.keepRomSave).toHaveBeenCalledWith("rom", "save", bytes(1), "a.srm");
});

test("a save is kept on the device before the account has answered", async () => {
  const { send, source } = start({ writeRomSave: () => new Promise(() => {}) });
  // Not awaited, because the upload never settles. The poll below waits for the copy on the device
  // instead.
  void send({ type: "rom-resume", data: bytes(1) });
  await expect.poll(() => source.keepRomSave).toHaveBeenCalledWith("rom", "resume", bytes(1), undefined);
});

test("snapshots take slots from 1, also as texts, and only bytes", async () => {
  const { send, source } = start({});
  expect(await send({ type: "rom-state", slot: 0, data: bytes(1) })).toMatchObject({ value: false });
  expect(await send({ type: "rom-state", slot: 2, data: "x" })).toMatchObject({ value: false });
  expect(await send({ type: "rom-state", slot: "2", data: bytes(1), shot: bytes(9) })).toMatchObject({ value: true });
  // Both refused messages wrote nothing. From the third, the text "2" arrives as a number, and the
  // picture is a write of its own after the state.
  expect(vi.mocked(source.writeRomSave).mock.calls).toEqual([
    ["rom", { kind: "state", slot: 2 }, bytes(1)],
    ["rom", { kind: "shot", slot: 2 }, bytes(9)],
  ]);
});

test("a web game that can't read its save is told so, and no best score is written over", async () => {
  const setGameSave = vi.fn(async () => {});
  const { run, send } = start({ readGameSave: offline, setGameSave }, { kind: "web", cloud: false });
  // The game gets plain words instead of the text of the TypeError.
  expect(await send({ type: "load", key: "level" })).toEqual({ requestId: 7, error: "the server can't be reached" });
  expect(await send({ type: "save", key: "" })).toMatchObject({ error: "A save needs a key." });
  await send({ type: "score", value: "12", label: "STARS CAUGHT" });
  // The label comes out as its first eight characters. The score is shown although the old best
  // couldn't be read, but it isn't stored, as it might be lower.
  expect(run.score).toHaveBeenCalledWith("12 STARS CA");
  expect(setGameSave).not.toHaveBeenCalled();
  await send({ type: "save", key: "k".repeat(80), value: 1 });
  // A key of 80 characters is cut to 64 before it reaches the source.
  expect(setGameSave).toHaveBeenCalledWith("rom", "k".repeat(64), 1);
});

test("only marked messages count, and a reply reaches who waits for it", async () => {
  const { run } = start({});
  const reply = vi.fn();
  run.waiters.set("leave-1", reply);
  // Without the mark, even a known type does nothing.
  await handleGameMessage({ type: "exit" }, run);
  // Marked, but nobody waits for leave-2, so leave-1 must stay unanswered.
  await handleGameMessage({ velmoria: 1, requestId: "leave-2", value: 1 }, run);
  // Objects inherit a toString, which must not be taken for a handler of that type.
  await handleGameMessage({ velmoria: 1, type: "toString" }, run);
  expect([run.exit, run.post, reply].map((heard) => vi.mocked(heard).mock.calls.length)).toEqual([0, 0, 0]);
  await handleGameMessage({ velmoria: 1, requestId: "leave-1", value: true }, run);
  expect(reply).toHaveBeenCalledWith(true);
});
