import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import type { PlaybackReport } from "../../jellyfin/media/createMediaOperations";
import { TICKS_PER_MINUTE } from "../../lib/ticks";
import type { Playback, PlaybackSession } from "../../source/contract/playback";
import type { Source } from "../../source/contract/Source";
import { createTestContext } from "../../source/testing/createTestContext";
import { deferred } from "../../source/testing/deferred";
import { title } from "../../source/testing/titles";
import { openPlayback } from "../testing/openPlayback";
import { createOfflineProgress } from "./createOfflineProgress";

// Many tests use localStorage as the page's storage, so a report kept by one would be sent by the
// next.
beforeEach(() => localStorage.clear());
afterEach(() => void vi.useRealTimers());

/**
 * The place is 905,000,000 ticks at 10,000,000 a second, and the volume rounds to 56.
 */
const state = { positionSec: 90.5, paused: false, muted: true, volume: 0.555 };
/**
 * Without an argument there is no session and nothing is reported; an empty object gives the usual
 * one. Each call makes a new session object, and the reports know a playback by that object. A
 * test in which a later event must remember an earlier one has to hold on to one result.
 */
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
/**
 * A body can be read only once, so each answer is a clone of this.
 */
const refused = new Response("", { status: 500 });

/** An episode as the server has it, in minutes; `begunAt` is a day of January. */
const episodeAt = (place: number, begunAt = 1, Played = false): JellyfinItem => ({
  Id: "e1",
  UserData: {
    PlaybackPositionTicks: place * TICKS_PER_MINUTE,
    Played,
    LastPlayedDate: `2026-01-0${begunAt}T20:00:00Z`,
  },
});
const january = (day: number) => Date.parse(`2026-01-0${day}T20:00:00Z`);

test("the server hears where a playback stands", async () => {
  const { api, sent, lines } = openPlayback({ items: [episodeAt(0)] });
  const converted = playing({ playMethod: "Transcode", playSessionId: "p" });
  await api.reportPlayback(playing(), "start", state);
  await api.reportPlayback(playing({ playSessionId: "p" }), "start", state);
  await api.reportPlayback(playing({ playSessionId: "p" }), "progress", state);
  await api.reportPlayback(converted, "progress", state);
  // The first start has no session and sends nothing. The second is followed by a read of the
  // item's data. Of the two progress reports only the converted one adds a ping, as that needs
  // both the play method "Transcode" and a play session.
  expect(lines()).toEqual([
    "POST /Sessions/Playing",
    "GET /UserItems/e1/UserData?UserId=ana",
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

test("a conversion that nobody has watched ends, also if a request of its player still waits for it", async () => {
  vi.useFakeTimers();
  const { api, lines } = openPlayback();
  void api.dropStream(playing({ playSessionId: "p" }));
  void api.dropStream(playing({ playMethod: "Transcode", playSessionId: "p" }));
  // Three seconds cover the request made at once and those repeated after 1 and 2 seconds. The
  // other session isn't converted, so it adds none.
  await vi.advanceTimersByTimeAsync(3000);
  const end = expect.stringMatching(/^DELETE .*playSessionId=p$/);
  expect(lines()).toEqual([end, end, end]);
});

// Each case ends the wait in its own way: the report before it settles, the longest wait runs out,
// or the page closes. Closing stops waiting reports except an end, and this one is the end.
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
  // Still below the 5 seconds that a report may hold up the next one.
  await vi.advanceTimersByTimeAsync(4000);
  expect(lines()).toEqual(["POST /Sessions/Playing/Progress"]);
  happen(progress.resolve);
  await vi.advanceTimersByTimeAsync(0);
  expect(lines().at(-1)).toBe("POST /Sessions/Playing/Stopped");
  // Where the progress hasn't been answered yet, its own promise would never settle without this.
  progress.resolve();
  await Promise.all(reports);
});

test("a page that closes waits for nothing, and of what has waited it sends the end alone", async () => {
  vi.useFakeTimers();
  // No request is ever answered, so only the closing page can let a waiting report go on before
  // the time limit.
  const { api, lines } = openPlayback({ answer: () => new Promise(() => {}) });
  const film = playing({});
  const tell = () => {
    for (const event of ["progress", "stop"] as const) api.reportPlayback(film, event, state).catch(() => {});
    // Counted without waiting, so only requests that leave within the same call are seen.
    return lines().length;
  };
  dispatchEvent(new Event("pagehide"));
  expect(tell()).toBe(2);
  dispatchEvent(new Event("pageshow"));
  // Still the two from before: on the open page the new progress waits for the unanswered stop,
  // and the new stop for that progress.
  expect(tell()).toBe(2);
  dispatchEvent(new Event("pagehide"));
  await vi.advanceTimersByTimeAsync(0);
  // Closing frees both waiting reports. The progress then throws instead of being sent, and the
  // stop goes out.
  expect(lines().slice(2)).toEqual(["POST /Sessions/Playing/Stopped"]);
  dispatchEvent(new Event("pageshow"));
});

test("after a stop everything that shows progress is read anew, also when the report was lost", async () => {
  const { api, context, emitted, pendingProgress } = openPlayback({
    answer: () => refused.clone(),
    pageStorage: localStorage,
  });
  context.countAsFull("show", Infinity);
  // A progress that fails is passed on to the caller and changes nothing for the views. A stop
  // that fails is swallowed, as its place is kept and sent later, and the title is noted as
  // changed all the same.
  await expect(api.reportPlayback(playing({}), "progress", state)).rejects.toThrow("500");
  expect(emitted).toEqual([]);
  await api.reportPlayback(playing({}), "stop", state);
  expect(context.isFull("show")).toBe(false);
  expect(emitted).toEqual([[]]);
  // Outside an account's allowed hours, and in other troubles, a server refuses every request.
  expect(pendingProgress.unsent("e1")).toMatchObject({ PositionTicks: 905_000_000 });
});

test.each([
  ["takes the mark off", false],
  ["keeps it", true],
])("what was seen before stays so while it plays again, if the server %s", async (_, Played) => {
  const { api, lines } = openPlayback({ answer: ({ line }) => (line.startsWith("GET /UserItems") ? { Played } : {}) });
  await api.reportPlayback(playing({ watched: true }), "start", state);
  // Two requests are the start and the read of the item's data; the third sets the mark again when
  // that data came back without it.
  await vi.waitFor(() => expect(lines()).toHaveLength(Played ? 2 : 3));
  expect(lines().slice(2)).toEqual(Played ? [] : ["POST /UserItems/e1/UserData?userId=ana"]);
});

test("a film that was paused while the connection was gone plays on where it stands", async () => {
  const episode = episodeAt(10);
  let isAway = true;
  // The server answers from this very object, so the place that a stop writes into it shows in the
  // next read.
  const { api } = openPlayback({
    items: [episode],
    answer({ line, body }) {
      if (isAway) return refused.clone();
      if (line.endsWith("/Stopped")) episode.UserData!.PlaybackPositionTicks = (body as PlaybackReport).PositionTicks;
      return undefined;
    },
    pageStorage: localStorage,
  });
  const film = playing({});
  await expect(api.reportPlayback(film, "progress", { ...state, positionSec: 640 })).rejects.toThrow();
  // Nobody knows yet whether it was played elsewhere.
  expect(await api.getReachedPlace(film)).toBeUndefined();
  isAway = false;
  // The server stood at minute 10, which is 600 seconds, so 640 can only come from the report that
  // was kept.
  expect(await api.getReachedPlace(film)).toBe(640);
});

test("what can't be reported offline goes out later, as a start and a stop", async () => {
  const { api, pendingProgress, lines, sent } = openPlayback({
    items: [episodeAt(0)],
    // The start, the progress and the stop are refused one after another. What is sent from the
    // fourth request on gets through.
    answer: () => (sent.length <= 3 ? new Response("", { status: 503 }) : undefined),
    pageStorage: localStorage,
  });
  await expect(api.reportPlayback(playing({}), "start", state)).rejects.toThrow();
  await expect(api.reportPlayback(playing({}), "progress", state)).rejects.toThrow();
  await api.reportPlayback(playing({}), "stop", { ...state, positionSec: 100 });
  // The stop has swallowed its failure and left its place of 100 seconds in storage.
  expect(pendingProgress.all()).toMatchObject({ "https://media.example|ana|e1": { PositionTicks: 1_000_000_000 } });

  // The failed stop has begun a round of its own. If that is still under way, this call joins it
  // and so gives a promise to wait for.
  await pendingProgress.flushAll();
  expect(
    lines()
      .filter((line) => line.startsWith("POST"))
      .slice(-2),
  ).toEqual(["POST /Sessions/Playing", "POST /Sessions/Playing/Stopped"]);
  // The late start already carries the place, not only the stop after it.
  expect(sent.at(-2)?.body).toMatchObject({ PositionTicks: 1_000_000_000 });
  expect(pendingProgress.all()).toEqual({});
});

// The kept place is minute 60, and the former one was begun on 1 January, so an item begun on the
// 2nd was played elsewhere since. With the same beginning, 66 is 11 minutes past 55 and the place
// is still sent, while 67 is 12 minutes past it and it isn't. With a later beginning, 40 gives way
// to 60, but 80 and an item seen to its end don't.
test.each<[string, number | undefined, JellyfinItem, boolean]>([
  ["nobody has gone on since", 90, episodeAt(90, 2), true],
  ["the server has counted on by itself since it heard last", 55, episodeAt(66), true],
  ["the server is further than it counts by itself", 55, episodeAt(67), false],
  ["another device has gone on less far", 30, episodeAt(40, 2), true],
  ["another device has gone on further", 30, episodeAt(80, 2), false],
  ["another device has seen it to its end", 30, episodeAt(0, 2, true), false],
  ["the server may have heard, and another device has gone back since", 59.5, episodeAt(12, 2), false],
  ["the server has it already", 30, episodeAt(60), false],
  ["an earlier version of the app kept it", undefined, episodeAt(40), true],
])("of a place at minute 60 the server hears late if %s", async (_when, former, item, isSent) => {
  const { pendingProgress, lines } = openPlayback({ items: [item], pageStorage: localStorage });
  const Former = former === undefined ? undefined : { place: former * TICKS_PER_MINUTE, begunAt: january(1) };
  pendingProgress.save({ ItemId: "e1", PositionTicks: 60 * TICKS_PER_MINUTE, Former });
  await pendingProgress.flush();
  expect(lines().includes("POST /Sessions/Playing/Stopped")).toBe(isSent);
  // Sent or not, the report is settled and must not stay for another round.
  expect(pendingProgress.all()).toEqual({});
});

test("what was kept first knows where the server stands", () => {
  const { pendingProgress } = openPlayback({ pageStorage: localStorage });
  pendingProgress.save({ ItemId: "e1", PositionTicks: 600, Former: { place: 300 } });
  // The server hasn't heard of the first report, so this newer one keeps the former place of 300
  // and drops its own 600.
  pendingProgress.save({ ItemId: "e1", PositionTicks: 700, Former: { place: 600 } });
  expect(pendingProgress.unsent("e1")).toMatchObject({ PositionTicks: 700, Former: { place: 300 } });
  // Begun says that the server has heard of this playback, so now the report's own former place
  // replaces the held one.
  pendingProgress.save({ ItemId: "e1", PositionTicks: 800, Former: { place: 500 }, Begun: true });
  expect(pendingProgress.unsent("e1")).toMatchObject({ PositionTicks: 800, Former: { place: 500 } });
});

test("a place outlasts a full storage for as long as the app runs", async () => {
  // Writing fails and reading finds nothing, so what is read back differs from what was written.
  // That difference makes the queue hold the reports in memory.
  const full = { getItem: () => null, setItem: () => expect.fail("full"), removeItem: () => {} };
  const { pendingProgress, lines } = openPlayback({ items: [episodeAt(0)], pageStorage: full });
  pendingProgress.save({ ItemId: "e1", PositionTicks: 600 });
  await pendingProgress.flush();
  expect(lines()).toContain("POST /Sessions/Playing/Stopped");
  expect(pendingProgress.all()).toEqual({});
});

test.each([null, "ben"])("a film that ends once its viewer has left stays theirs: %s", async (next) => {
  const { api, pendingProgress, switchUser, sent } = openPlayback({ items: [episodeAt(0)], pageStorage: localStorage });
  const film = playing({});
  // The start ties this session object to ana's account, so later events go by that and not by who
  // is signed in.
  await api.reportPlayback(film, "start", state);
  switchUser(next);
  // Ana is no longer signed in, so the place is only saved under her key and not sent.
  await api.reportPlayback(film, "progress", state);
  expect(Object.keys(pendingProgress.all())).toEqual(["https://media.example|ana|e1"]);
  await api.reportPlayback(film, "stop", state);
  // The stop begins the sending without waiting for it, so the result has to be polled.
  await expect.poll(pendingProgress.all).toEqual({});
  expect(sent.at(-1)?.body).toMatchObject({ UserId: "ana", PositionTicks: 905_000_000 });
});

test("a player that was left standing ends on the server, and takes no place back", async () => {
  const { api, pendingProgress, sent } = openPlayback({
    answer: () => new Response("", { status: 503 }),
    pageStorage: localStorage,
  });
  // A player that was left tells no place, so its failed stop skips storage: keeping it would
  // later set the item to a place that nobody chose.
  await api.reportPlayback(playing({}), "stop", { ...state, isLeft: true });
  expect(sent[0]?.body).toMatchObject({ Failed: true });
  expect(pendingProgress.all()).toEqual({});
});

test("what was seen to its end offline stays so, whatever later looks at it say", async () => {
  let reached = false;
  const { api, pendingProgress, lines, sent } = openPlayback({
    items: [episodeAt(1, 2)],
    answer: () => {
      if (!reached) throw new TypeError("Failed to fetch");
    },
    pageStorage: localStorage,
  });
  // 1900 of 2000 seconds counts as seen, so the report is kept with the mark.
  await api.reportPlayback(playing({}), "stop", { ...state, positionSec: 1900, durationSec: 2000 });
  // Second 5 alone isn't the end, but saving takes the mark over from the report that is already
  // held.
  await api.reportPlayback(playing({}), "stop", { ...state, positionSec: 5, durationSec: 2000 });
  reached = true;
  await pendingProgress.flush();
  expect(lines().at(-1)).toMatch(/^POST \/UserItems\/e1\/UserData/);
  // What goes out last is the mark alone, without the 5 seconds of the later look.
  expect(sent.at(-1)?.body).toEqual({ Played: true });
  expect(pendingProgress.all()).toEqual({});
});

test.each([
  ["keeps its place where it is downloaded", { offlineFor: async () => null }, true],
  ["is let go", undefined, false],
])("a film that the server has lost %s", async (_, downloads, isKept) => {
  const { api, pendingProgress } = openPlayback({ downloads, pageStorage: localStorage });
  const film = playing({ offline: true });
  // All events share one session. Should its start find the item gone, the session counts as
  // unheard, and the stop is saved and sent late instead of directly. Failures on the way are
  // expected and ignored.
  for (const event of ["start", "progress", "stop"] as const)
    await api.reportPlayback(film, event, state).catch(() => {});
  await pendingProgress.flush();
  // An item that is gone is let go from storage, unless a download of its title still goes on from
  // the place kept here.
  expect(pendingProgress.unsent("e1")?.PositionTicks).toBe(isKept ? 905_000_000 : undefined);
});

test.each([
  ["took it", 1, []],
  ["didn't", 0.5, ["POST /Sessions/Playing/Stopped"]],
])(
  "the last word of a page that closed waits for the next start, and is told again if the server %s",
  async (_, has, told) => {
    // Once this is set, requests leave but get no answer, as when the page closes before the
    // server replies.
    let isSilent = false;
    const episode = episodeAt(0.5);
    const { api, pendingProgress, lines } = openPlayback({
      items: [episode],
      answer: () => (isSilent ? new Promise(() => {}) : undefined),
      pageStorage: localStorage,
    });
    const film = playing({});
    await api.reportPlayback(film, "start", { ...state, positionSec: 30 });
    await api.reportPlayback(film, "progress", { ...state, positionSec: 30 });
    // The answered progress is let go, and the session now knows 30 seconds as the server's place.
    expect(pendingProgress.all()).toEqual({});
    isSilent = true;
    // Not awaited, because it never settles. Its place of minute 1 stays in storage.
    void api.reportPlayback(film, "stop", { ...state, positionSec: 60 });
    await expect.poll(() => lines().at(-1)).toBe("POST /Sessions/Playing/Stopped");

    // Decides what became of the unanswered stop: at minute 1 the server took it, at 0.5 it still
    // stands where the progress left it.
    episode.UserData!.PlaybackPositionTicks = has * TICKS_PER_MINUTE;
    // A second setup on the same storage acts as the next start of the app.
    const next = openPlayback({ items: [episode], pageStorage: localStorage });
    await next.pendingProgress.flush();
    // When the stop is told again, no start goes before it.
    expect(next.lines().filter((line) => line.startsWith("POST"))).toEqual(told);
    expect(pendingProgress.all()).toEqual({});
  },
);

test("who leaves a short episode in its last minutes has seen it", async () => {
  const { api, sent } = openPlayback({ items: [episodeAt(0)] });
  const film = playing({});
  await api.reportPlayback(film, "progress", { ...state, positionSec: 1170, durationSec: 1320 });
  await api.reportPlayback(film, "stop", { ...state, positionSec: 1170, durationSec: 1320 });
  // 1170 of 1320 seconds is about 89 percent. The progress tells the true place, while the stop
  // tells the full length so that the server counts it as seen.
  expect(sent.map(({ body }) => (body as PlaybackReport).PositionTicks / 10_000_000)).toEqual([1170, 1320]);
});

test("a report that got no answer is kept, until the server has heard where the item stands now", async () => {
  let reached = false;
  const { api, pendingProgress } = openPlayback({
    items: [episodeAt(0)],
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
  // The new place takes the old one's key, so letting go of it once it is sent leaves nothing of
  // the old one either.
  await api.reportPlayback(playing({}), "progress", { ...state, positionSec: 300 });
  expect(pendingProgress.all()).toEqual({}); // sent later, it would take the item back
});

const report = (ItemId: string): PlaybackReport => ({ ItemId, PositionTicks: 1 });

/** `answer` decides about each report by its item. */
const openQueue = (items: string[], answer: (itemId: string) => unknown = () => {}) => {
  const made = createTestContext({ pageStorage: localStorage });
  // After a round that told something, the queue reads the titles anew, so a source has to be
  // there.
  made.context.source = { getTitle: async (id) => title(id) } as Partial<Source> as Source;
  const sent: string[] = [];
  const clientForOwner = async (owner: string) =>
    owner.endsWith("|gone")
      ? null
      : ({
          getItem: async (Id: string) => ({ Id }),
          reportPlaybackStart: async () => {},
          async reportPlaybackStop({ ItemId }: PlaybackReport) {
            // Noted before the answer, so this list also holds the attempts that fail.
            sent.push(ItemId);
            await answer(ItemId);
          },
        } as Partial<JellyfinClient> as JellyfinClient);
  const queue = createOfflineProgress(made.context, { clientForOwner });
  for (const item of items) queue.save(report(item));
  // Without the server's address the keys read as account and item, such as "ana|a".
  const kept = () => Object.keys(queue.all()).map((key) => key.replace("https://media.example|", ""));
  return { ...made, ...queue, sent, kept };
};

/**
 * An error without any answer, after which the rest of the round is given up.
 */
const outOfReach = () => {
  throw new TypeError("Failed to fetch");
};
/**
 * An answer that refuses this one report, so the next ones are still tried.
 */
const notTaken = () => {
  throw Object.assign(new Error("refused"), { status: 500 });
};

// In both cases "a" goes through and is let go. Out of reach at "b", the round breaks off before
// "c"; with a refusal "c" is sent too and only "b" stays. Views are told once for a round, however
// many reports it sent.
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
  // Saved while the first is on its way. What is kept then no longer equals what was sent, so the
  // end of that sending leaves it alone. Saving asks for no further round, so it simply stays.
  save({ ...report("a"), PositionTicks: 2 });
  first.resolve();
  await flushed;
  expect(kept()).toEqual(["ana|a"]);
});

test("calls for one account while it is being sent add one round, and accounts go one after another", async () => {
  const first = deferred<void>();
  const { flush, flushAll, save, sent, kept } = openQueue(["a"], () => first.promise);
  // No client can be had for this account, and the next one has no user at all. Neither may be
  // sent or lost.
  save(report("x"), "https://media.example|gone|");
  save(report("y"), "https://media.example||");
  const rounds = [flush(), flush()];
  await expect.poll(() => sent).toHaveLength(1);
  save(report("b"));
  // Both calls join the job under way and only ask it to go round again. That one further round
  // finds "b", while "a" has been let go by then.
  rounds.push(flush(), flush());
  first.resolve();
  await Promise.all(rounds);
  expect(sent).toEqual(["a", "b"]);
  await flushAll();
  // Trying every account ends without an error, and those two still keep their reports.
  expect(kept()).toEqual(["gone|x", "|y"]);
});

test("what is to be played now is sent first, and waits for the rest no longer than a moment", async () => {
  vi.useFakeTimers();
  // The report of "a" is never answered, which holds up the round for all items.
  const { flushFirst, sent, kept } = openQueue(["a", "b", "c"], (item) => item === "a" && new Promise(() => {}));
  const ready = flushFirst("c");
  // Longer than the 1500 milliseconds that the rest may take.
  await vi.advanceTimersByTimeAsync(2000);
  await ready;
  // Sorted because "c" is sent on its own beside the round that begins with "a", and their order
  // doesn't matter here.
  expect(sent.toSorted()).toEqual(["a", "c"]);
  // The round hangs at "a" and never comes to "b".
  expect(kept()).toEqual(["ana|a", "ana|b"]);
});

test.each([
  ["takes its place late", true],
  ["never gets its place", false],
])("a film that is marked right after it was left has no place any more, also if the server %s", async (_, isTaken) => {
  const { tell, tellMark, prefix, all } = openQueue([]);
  const heard: string[] = [];
  const arrival = deferred<void>();
  // Held open until the mark has been made. The title's id is in the report, so a mark for the
  // whole show finds the episode's place.
  const stop = tell({ ...report("e1"), TitleId: "show" }, prefix(), async () => {
    await arrival.promise;
    if (!isTaken) outOfReach();
    heard.push("place");
  }).catch(() => {});
  // Told at once, and also noted for later because the place is still on its way.
  await tellMark("show", async () => void heard.push("mark"));
  arrival.resolve();
  await stop;
  // If the place arrives, the server hears mark, place, mark; if it fails, the mark is simply told
  // twice. Either way nothing comes after the mark.
  expect(heard.at(-1)).toBe("mark");
  // A failed place would normally stay for later, but telling the mark again drops it first.
  expect(all()).toEqual({});
});

test("a mark outweighs the places that wait", async () => {
  const { tellMark, kept } = openQueue(["a", "b"]);
  // Nothing is on its way here, so the place of "a" is dropped at once, and that of "b" isn't
  // touched.
  await tellMark("a", async () => {});
  expect(kept()).toEqual(["ana|b"]);
});
