/*
 * Drives version loading through the playback api against a server whose answers each test sets,
 * and judges it by the versions returned, the requests sent and the "versions" events emitted.
 * Fake timers hold delayed background work until a test moves the clock, which separates what
 * holds right after an answer from what holds once searches and confirmations have ended.
 * openUnlisted sets up the harder path, where the item lists nothing and the playback info has to
 * serve.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Episode } from "../../source/contract/titles";
import { series, title } from "../../source/testing/titles";
import { film, openPlayback, source } from "../testing/openPlayback";

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/**
 * The async variant also lets promises run between timers, so searches and confirmations that take
 * less than a second have ended afterwards.
 */
const settled = () => vi.advanceTimersByTimeAsync(1000);
const unlisted = { ...film(), Name: "Heat", ProductionYear: 1995 };
/**
 * Built from the unlisted film, so both share name and year and differ in id and versions.
 */
const copy = { ...unlisted, Id: "copy", MediaSources: [source({ Id: "copy", Name: "Copy" })] };

/** A server whose record of the film lists no version, although it can play one. */
const openUnlisted = (found: object[] = []) =>
  openPlayback({
    items: [unlisted, copy],
    // Lines that get undefined here are answered from the items above.
    answer: ({ line }) => {
      if (line.includes("/film/PlaybackInfo"))
        return { MediaSources: [source({ Name: "First" })], PlaySessionId: "play" };
      if (line.includes("SearchTerm")) return { Items: found };
      return undefined;
    },
  });

test("versions that the item lists itself are all there are", async () => {
  const { api, lines } = openPlayback({ items: [film(source({ Name: "720p" }), source({ Id: "b", Name: "2160p" }))] });
  expect((await api.getVersions("film")).map(({ id }) => id)).toEqual(["film", "b"]);
  // A list that comes from the item itself is kept as complete at once, so no search starts.
  expect(api.versionsPending("film")).toBe(false);
  await api.getVersions("film");
  // Cut at the question mark: parameters may change, but the order and number of requests may not.
  expect(lines().map((line) => line.split("?")[0])).toEqual([
    "GET /Users/ana/Items",
    "GET /Users/ana/Items/film",
    "GET /UserItems/b/UserData",
    "GET /Users/ana/Items",
  ]);
});

test("an episode that lies in two libraries has the versions of both, once its season tells of them", async () => {
  const items = ["one", "two"].map((Id) => ({ ...film(source({ Id })), Id, Type: "Episode" }));
  const { api, context } = openPlayback({ items });
  expect(await api.getVersions("show", "one")).toHaveLength(1);
  const episodes = [{ id: "one", otherIds: ["two"] } as Episode];
  // Lists are kept under the joined ids. The key was "one" and now becomes "one|two", so the list
  // held from the first call no longer matches and both items are read.
  context.titles.set("show", series("show", { seasons: [{ id: "s1", number: 1, name: "", image: "", episodes }] }));
  expect(await api.getVersions("show", "one")).toHaveLength(2);
});

test("an item that lists none is played at once, while others are searched for more", async () => {
  const { api, emitted } = openUnlisted([copy]);
  expect(await api.getVersions("film")).toHaveLength(1);
  // The first answer is kept with complete set to false, and the search starts without being
  // awaited.
  expect(api.versionsPending("film")).toBe(true);
  await settled();
  // Keeping the first list emits nothing, as its caller receives it directly. The single event
  // comes from the search that ended.
  expect(emitted).toEqual([["versions"]]);
  expect(api.versionsPending("film")).toBe(false);
  expect((await api.getVersions("film")).map(({ id }) => id).sort()).toEqual(["copy", "film"]);
  // The copy is played through its own item, not through the film that was asked for.
  expect((await api.getPlayback("film", { versionId: "copy" })).media).toEqual({
    itemId: "copy",
    mediaSourceId: "copy",
  });
});

test("a search without a result ends, too", async () => {
  const { api, emitted } = openUnlisted();
  await api.getVersions("film");
  await settled();
  // The event comes even though the list hasn't grown, because the held list is replaced by a
  // complete one and is no longer pending.
  expect(emitted).toEqual([["versions"]]);
  expect(api.versionsPending("film")).toBe(false);
});

test("a chosen version is waited for", async () => {
  const { api } = openUnlisted([copy]);
  // Not awaited yet: the search may wait on a timer, and only the next step moves the clock.
  const playback = api.getPlayback("film", { versionId: "copy" });
  await settled();
  expect((await playback).versionId).toBe("copy");
});

test("after a failure the server is asked again", async () => {
  let away = true;
  const { api } = openPlayback({ answer: () => (away ? new Response("", { status: 503 }) : undefined) });
  // The expectation is attached before the clock moves, so the rejection has a handler when it
  // happens.
  const failed = expect(api.getVersions("film")).rejects.toMatchObject({ status: 503 });
  await settled();
  await failed;
  away = false;
  // The failure left no list behind, so this call loads from the start.
  expect(await api.getVersions("film")).toHaveLength(1);
});

test("an item without a file is left alone for a while, and told of when it has one", async () => {
  const items = [{ ...film(), LocationType: "Virtual" }];
  const { api, lines, emitted } = openPlayback({ items });
  expect(await api.getVersions("film")).toEqual([]);
  await settled();
  const asked = lines().length;
  // The second from settled and these 88 make 89 seconds, still within the 90 for which the
  // placeholder is remembered.
  await vi.advanceTimersByTimeAsync(88_000);
  expect(await api.getVersions("film")).toEqual([]);
  expect(lines()).toHaveLength(asked);

  // Now 91 seconds have passed, and the item may be asked for again.
  await vi.advanceTimersByTimeAsync(2000);
  items[0] = { ...film(source()), LocationType: "FileSystem" };
  expect(await api.getVersions("film")).toHaveLength(1);
  // The versions were found by the call itself, which returns them. Events are for what the
  // background finds.
  expect(emitted).toEqual([]);
});

test("a user who leaves takes the answer along, and nothing more is searched", async () => {
  const { api, lines, switchUser } = openUnlisted();
  const versions = api.getVersions("film");
  // The switch happens while the read is under way. Its caller still gets the answer, but the read
  // is no longer current, so the list isn't kept and the search returns before it begins.
  switchUser("ben");
  expect(await versions).toHaveLength(1);
  await settled();
  expect(lines().filter((line) => line.includes("SearchTerm"))).toEqual([]);
  const asked = lines().length;
  await api.getVersions("film");
  expect(lines().length).toBeGreaterThan(asked);
  // Lets the search that this second call began end before the real timers return.
  await settled();
});

test("guesses are light, few and confirmed once somebody looks", async () => {
  const titles = ["a", "b", "c", "d", "e"].map((id) => title(id));
  const items = titles.map(({ id }) => ({ ...film(source({ Id: id })), Id: id }));
  const { api, context, sent, emitted } = openPlayback({ items });
  for (const held of titles) context.titles.set(held.id, held);

  // Four guesses may run at once, so the fifth is refused. The direct request for the same title
  // then passes the limit.
  expect(titles.map(({ id }) => api.prefetchVersions(id))).toEqual([true, true, true, true, false]);
  expect(api.prefetchVersions("e", undefined, { direct: true })).toBe(true);
  await settled();
  expect(sent.map(({ headers }) => headers.get("Purpose"))).toEqual([...Array(4).fill("prefetch"), null, null]);

  expect(api.prefetchVersions("a")).toBe(false);
  expect(api.prefetchVersions("a", undefined, { direct: true })).toBe(true);
  // The confirmation took "a" off the guessed items before its first await, so a second call finds
  // nothing to confirm and a list already held.
  expect(api.prefetchVersions("a", undefined, { direct: true })).toBe(false);
  await settled();
  // Six requests from before and two for the confirmation.
  expect(sent).toHaveLength(8);
  expect(emitted).toEqual([["versions"]]);
});

test("a guess looks no further than the item", async () => {
  const { api, context, lines } = openUnlisted();
  context.titles.set("film", title("film"));
  expect(api.prefetchVersions("film")).toBe(true);
  await settled();
  // Only the item is read: a guess returns an empty list before the playback info or a search
  // would be asked for.
  expect(lines()).toHaveLength(1);
});

test("there is nothing to prefetch for a series without an episode, nor without a user", () => {
  const { api, context, switchUser } = openPlayback();
  context.titles.set("show", series("show"));
  expect(api.prefetchVersions("show", undefined, { direct: true })).toBe(false);
  // An indirect request needs a title that is already known.
  expect(api.prefetchVersions("unheard-of")).toBe(false);
  switchUser(null);
  // A direct request doesn't need a known title, so it is the missing user that stops this one.
  expect(api.prefetchVersions("film", undefined, { direct: true })).toBe(false);
});

test.each([
  ["closest", "e2-1080"],
  ["quality", "e2-4k"],
] as const)(
  "with the order %s, the episode after one that was played in 1080p begins with %s",
  async (versionOrder, first) => {
    // Two versions share the height of 1080, so the height alone can't tell which is closest: the
    // BluRay must win over the WEB-DL that is listed before it.
    const items = ["e1", "e2"].map((id) => ({
      ...film(
        source({ Id: `${id}-4k`, Name: "2160p REMUX", MediaStreams: [{ Type: "Video", Height: 2160 }] }),
        source({ Id: `${id}-web`, Name: "1080p WEB-DL-GRP", MediaStreams: [{ Type: "Video", Height: 1080 }] }),
        source({ Id: `${id}-1080`, Name: "1080p BluRay", MediaStreams: [{ Type: "Video", Height: 1080 }] }),
      ),
      Id: id,
      Type: "Episode",
    }));
    const { api } = openPlayback({ items, titles: [series("show")], settings: { versionOrder } });
    const played = await api.getPlayback("show", { episodeId: "e1", versionId: "e1-1080" });
    const state = { positionSec: 0, paused: false, muted: false, volume: 1 };
    // notePlayed files the likeness under the title's id, here "show", not the episode's. That is
    // how playing e1 can decide the order for e2.
    await api.reportPlayback(played, "start", state);
    expect((await api.getVersions("show", "e2")).map(({ id }) => id)[0]).toBe(first);
    // Without a versionId, playback takes the first version of the same order.
    expect((await api.getPlayback("show", { episodeId: "e2" })).versionId).toBe(first);
  },
);
