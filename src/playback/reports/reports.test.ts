import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { PlaybackReport } from "../../jellyfin/media/createMediaOperations";
import type { Playback, PlaybackSession } from "../../source/contract/playback";
import type { Source } from "../../source/contract/Source";
import { createTestContext } from "../../source/testing/createTestContext";
import { deferred } from "../../source/testing/deferred";
import { title } from "../../source/testing/titles";
import { openPlayback } from "../testing/openPlayback";
import { createOfflineProgress } from "./createOfflineProgress";

beforeEach(() => localStorage.clear());
afterEach(() => void vi.useRealTimers());

const state = { positionSec: 90.5, paused: false, muted: true, volume: 0.555 };
const playing = (session?: Partial<PlaybackSession>): Playback => ({
  url: "",
  poster: "",
  subtitles: [],
  audioTracks: [],
  session: session && {
    itemId: "e1",
    mediaSourceId: "m",
    playMethod: "DirectPlay",
    titleId: "show",
    episodeId: "e1",
    ...session,
  },
});
const refused = new Response("", { status: 500 });

test("the server hears where a playback stands", async () => {
  const { api, sent, lines } = openPlayback();
  const converted = playing({ playMethod: "Transcode", playSessionId: "p" });
  await api.reportPlayback(playing(), "start", state);
  await api.reportPlayback(playing({ playSessionId: "p" }), "start", state);
  await api.reportPlayback(playing({ playSessionId: "p" }), "progress", state);
  await api.reportPlayback(converted, "progress", state);
  expect(lines()).toEqual([
    "POST /Sessions/Playing",
    "POST /Sessions/Playing/Progress",
    "POST /Sessions/Playing/Progress",
    "POST /Sessions/Playing/Ping?playSessionId=p",
  ]);
  expect(sent[0]?.body).toEqual({
    UserId: "ana",
    ItemId: "e1",
    MediaSourceId: "m",
    PositionTicks: 905_000_000,
    IsPaused: false,
    IsMuted: true,
    VolumeLevel: 56,
    PlayMethod: "DirectPlay",
    RepeatMode: "RepeatNone",
    PlaySessionId: "p",
  });
});

test.each([
  ["the progress before it has arrived", (arrive: () => void) => arrive()],
  ["5 seconds", () => void vi.advanceTimersByTime(5000)],
  ["the page closes", () => void dispatchEvent(new Event("pagehide"))],
])("a stop waits until %s", async (_, happen) => {
  vi.useFakeTimers();
  const progress = deferred<void>();
  const { api, lines } = openPlayback({
    answer: ({ line }) => (line.endsWith("/Progress") ? progress.promise : undefined),
  });
  const film = playing({});
  const reports = [api.reportPlayback(film, "progress", state), api.reportPlayback(film, "stop", state)];
  await vi.advanceTimersByTimeAsync(4000);
  expect(lines()).toEqual(["POST /Sessions/Playing/Progress"]);
  happen(progress.resolve);
  await vi.advanceTimersByTimeAsync(0);
  expect(lines().at(-1)).toBe("POST /Sessions/Playing/Stopped");
  progress.resolve();
  await Promise.all(reports);
});

test("a page that closes sends its last reports side by side, and waits again if the browser brings it back", () => {
  vi.useFakeTimers();
  const { api, lines } = openPlayback({ answer: () => new Promise(() => {}) });
  const film = playing({});
  const tell = () => {
    for (const event of ["progress", "stop"] as const) void api.reportPlayback(film, event, state);
    return lines().length;
  };
  dispatchEvent(new Event("pagehide"));
  expect(tell()).toBe(2);
  dispatchEvent(new Event("pageshow"));
  expect(tell()).toBe(2);
});

test("after a stop everything that shows progress is read anew, also when the report was lost", async () => {
  const { api, context, emitted, pendingProgress } = openPlayback({
    answer: () => refused.clone(),
    pageStorage: localStorage,
  });
  context.countAsFull("show", Infinity);
  await expect(api.reportPlayback(playing({}), "progress", state)).rejects.toThrow("500");
  expect(emitted).toEqual([]);
  await api.reportPlayback(playing({}), "stop", state);
  expect(context.isFull("show")).toBe(false);
  expect(emitted).toEqual([[]]);
  expect(pendingProgress.all()).toEqual({}); // the server was there, and said no
});

test.each([
  ["a glance at it", { Played: false }, true],
  ["a newer server, which keeps the mark", { Played: true }, false],
  ["a second viewing that isn't over", { Played: false, PlaybackPositionTicks: 900 }, false],
])("what was watched before is marked again after %s: %o", async (_, kept, marked) => {
  const { api, lines } = openPlayback({ answer: ({ line }) => (line.startsWith("GET /UserItems") ? kept : undefined) });
  await api.reportPlayback(playing({ watched: true }), "stop", state);
  expect(lines().some((line) => line.startsWith("POST /Users/ana/PlayedItems/e1"))).toBe(marked);
});

test("what can't be reported offline goes out later, as a stop", async () => {
  const { api, pendingProgress, lines, sent } = openPlayback({
    answer: ({ line }) => {
      if (sent.length <= 3) return new Response("", { status: 503 });
      return line.includes(" /UserItems") ? {} : undefined;
    },
    pageStorage: localStorage,
  });
  await expect(api.reportPlayback(playing({}), "start", state)).rejects.toThrow();
  await expect(api.reportPlayback(playing({}), "progress", state)).rejects.toThrow();
  await api.reportPlayback(playing({}), "stop", { ...state, positionSec: 100 });
  expect(pendingProgress.all()).toMatchObject({ "https://media.example|ana|e1": { PositionTicks: 1_000_000_000 } });

  await pendingProgress.flushAll();
  const stop = lines().lastIndexOf("POST /Sessions/Playing/Stopped");
  expect(sent[stop]?.body).toMatchObject({ PositionTicks: 1_000_000_000 });
  expect(pendingProgress.all()).toEqual({});
});

test.each([
  ["a minute ago", -60_000, true],
  ["since then", 60_000, false],
])("a place from offline doesn't replace a newer one: played elsewhere %s", async (_when, afterMs, isSent) => {
  // The server's clock is an hour ahead.
  const serverTime = (ms: number) => new Date(Date.now() + 3_600_000 + ms).toISOString();
  const { pendingProgress, lines } = openPlayback({
    answer: ({ line }) => {
      if (line.startsWith("GET /GetUtcTime")) return { RequestReceptionTime: serverTime(0) };
      return line.includes(" /UserItems") ? { LastPlayedDate: serverTime(afterMs) } : undefined;
    },
    pageStorage: localStorage,
  });
  pendingProgress.save({ ItemId: "e1", PositionTicks: 5 });
  await pendingProgress.flush();
  expect(lines().includes("POST /Sessions/Playing/Stopped")).toBe(isSent);
  expect(pendingProgress.all()).toEqual({});
});

test.each([
  ["the version that was played, where each has a place of its own", 5, "hd"],
  ["the film, where its versions share one", 0, "film"],
])("the date of what was watched offline goes to %s", async (_where, PlaybackPositionTicks, dated) => {
  const { pendingProgress, lines } = openPlayback({
    answer: ({ line }) => (line.includes(" /UserItems/hd") ? { PlaybackPositionTicks } : {}),
    pageStorage: localStorage,
  });
  pendingProgress.save({ ItemId: "film", MediaSourceId: "hd", PositionTicks: 5 });
  await pendingProgress.flush();
  expect(lines().at(-1)).toContain(`POST /UserItems/${dated}/UserData`);
});

test("a player that was left standing ends on the server, and takes no place back", async () => {
  const { api, pendingProgress, sent } = openPlayback({
    answer: () => new Response("", { status: 503 }),
    pageStorage: localStorage,
  });
  await api.reportPlayback(playing({}), "stop", { ...state, isLeft: true });
  expect(sent[0]?.body).toMatchObject({ Failed: true });
  expect(pendingProgress.all()).toEqual({});
});

test("what was seen to its end offline stays so, whatever later looks at it say", async () => {
  const { api, pendingProgress, lines, sent } = openPlayback({
    answer: ({ line }) => {
      if (line.includes("/Playing")) throw new TypeError("Failed to fetch");
      return line.includes(" /UserItems") ? { LastPlayedDate: new Date(Date.now() + 60_000).toISOString() } : undefined;
    },
    pageStorage: localStorage,
  });
  await api.reportPlayback(playing({}), "stop", { ...state, positionSec: 1900, durationSec: 2000 });
  await api.reportPlayback(playing({}), "stop", { ...state, positionSec: 5, durationSec: 2000 });
  await pendingProgress.flush();
  expect(lines().at(-1)).toMatch(/^POST \/UserItems\/e1\/UserData/);
  expect(sent.at(-1)?.body).toEqual({ Played: true });
  expect(pendingProgress.all()).toEqual({});
});

test("a download keeps its place while the server doesn't know its film", async () => {
  const { api, pendingProgress } = openPlayback({ pageStorage: localStorage });
  await api.reportPlayback(playing({ offline: true }), "stop", state);
  await pendingProgress.flush();
  expect(pendingProgress.unsent("e1")).toMatchObject({ PositionTicks: 905_000_000 });
});

test("a report that got no answer is kept, until the server has heard where the item stands now", async () => {
  let reached = false;
  const { api, pendingProgress } = openPlayback({
    answer: () => {
      if (!reached) throw new TypeError("Failed to fetch");
    },
    pageStorage: localStorage,
  });
  await api.reportPlayback(playing({}), "stop", state);
  expect(Object.keys(pendingProgress.all())).toEqual(["https://media.example|ana|e1"]);

  reached = true;
  await api.reportPlayback(playing({}), "start", state);
  expect(Object.keys(pendingProgress.all())).toHaveLength(1); // a start tells of no place
  await api.reportPlayback(playing({}), "progress", { ...state, positionSec: 300 });
  expect(pendingProgress.all()).toEqual({}); // sent later, it would take the item back
});

const report = (ItemId: string): PlaybackReport => ({ ItemId, PositionTicks: 1 });

/** `answer` decides about each report by its item. */
const openQueue = (items: string[], answer: (itemId: string) => unknown = () => {}) => {
  const made = createTestContext({ pageStorage: localStorage });
  made.context.source = { getTitle: async (id) => title(id) } as Partial<Source> as Source;
  const sent: string[] = [];
  const clientForOwner = async (owner: string) =>
    owner.endsWith("|gone")
      ? null
      : ({
          getItemUserData: async () => ({}),
          updateItemUserData: async () => {},
          async reportPlaybackStop({ ItemId }: PlaybackReport) {
            sent.push(ItemId);
            await answer(ItemId);
          },
        } as Partial<JellyfinClient> as JellyfinClient);
  const queue = createOfflineProgress(made.context, { clientForOwner });
  for (const item of items) queue.save(report(item));
  const kept = () => Object.keys(queue.all()).map((key) => key.replace("https://media.example|", ""));
  return { ...made, ...queue, sent, kept };
};

const outOfReach = () => {
  throw new TypeError("Failed to fetch");
};
const notTaken = () => {
  throw Object.assign(new Error("gone"), { status: 404 });
};

test.each<[string, () => void, string[], string[], number]>([
  ["ends when the server is out of reach", outOfReach, ["a", "b"], ["ana|b", "ana|c"], 1],
  ["goes on after a report that the server doesn't take", notTaken, ["a", "b", "c"], ["ana|b"], 1],
])("sending %s", async (_, fail, attempted, left, told) => {
  const { flush, sent, kept, emitted } = openQueue(["a", "b", "c"], (item) => item === "b" && fail());
  await flush();
  expect(sent).toEqual(attempted);
  expect(kept()).toEqual(left);
  expect(emitted).toHaveLength(told);
});

test("a newer report survives the sending of the one before", async () => {
  const first = deferred<void>();
  const { flush, save, kept, sent } = openQueue(["a"], () => first.promise);
  const flushed = flush();
  await expect.poll(() => sent).toHaveLength(1);
  save({ ...report("a"), PositionTicks: 2 });
  first.resolve();
  await flushed;
  expect(kept()).toEqual(["ana|a"]);
});

test("calls for one account while it is being sent add one round, and accounts go one after another", async () => {
  const first = deferred<void>();
  const { flush, flushAll, save, sent, kept } = openQueue(["a"], () => first.promise);
  save(report("x"), "https://media.example|gone|");
  save(report("y"), "https://media.example||");
  const rounds = [flush(), flush()];
  await expect.poll(() => sent).toHaveLength(1);
  save(report("b"));
  rounds.push(flush(), flush());
  first.resolve();
  await Promise.all(rounds);
  expect(sent).toEqual(["a", "b"]);
  await flushAll();
  expect(kept()).toEqual(["gone|x", "|y"]);
});
