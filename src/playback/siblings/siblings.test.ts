/*
 * Checks which versions are gathered for a film, which episodes count as the same, and which
 * addresses mean one file. The film tests go through resolve, which builds a fake client from
 * plain lists, runs the whole search on a fake clock, and boils the result down to pairs of source
 * id and playback item id, with the number of searches made. The tables at the end call the
 * comparing functions directly.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem, JellyfinMediaSource } from "../../jellyfin/items";
import type { ItemsQuery } from "../../jellyfin/library/ItemsQuery";
import { canonicalSourcePath } from "./canonicalSourcePath";
import { isSameEpisode } from "./episodeSiblings";
import { resolvePlaybackInfoWithRetries } from "./resolvePlaybackInfoWithRetries";

// Resolving pauses before its second attempt, and the fake clock lets that pass without a real
// delay.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

type Server = { items: JellyfinItem[]; sources: Record<string, JellyfinMediaSource[]>; tag?: string };

/**
 * Without a tag there is no catalogue, and its scope is answered without a request.
 */
const resolve = async (itemId: string, { items, sources, tag = null! }: Server) => {
  // An unknown id is refused as an item but merely has no sources. The search looks at tags alone
  // and ignores name and year, so it is up to the tested code to sort out the wrong rows.
  const client = {
    getItem: vi.fn(async (id: string) => items.find(({ Id }) => Id === id) ?? Promise.reject(new Error("404"))),
    getPlaybackInfo: vi.fn(async (id: string) => ({ MediaSources: sources[id] ?? [], PlaySessionId: id })),
    getItems: vi.fn(async ({ tags }: ItemsQuery) => ({
      Items: items.filter(({ Tags = [] }) => (tags ? Tags.includes(tags) : Tags.length === 0)),
    })),
  };
  // Not awaited yet, as a pause inside it ends only when the timers are run below.
  const found = resolvePlaybackInfoWithRetries(client as Partial<JellyfinClient> as JellyfinClient, {
    itemId,
    userId: "ana",
    catalogStreamTag: tag,
  });
  await vi.runAllTimersAsync();
  const { info, ...others } = await found;
  const played = info.MediaSources.map((source) => [source.Id, source.VelmoriaPlaybackItemId]);
  return { ...others, played, queries: client.getItems.mock.calls.length };
};

/**
 * It lists no sources of its own, which is what makes the search for siblings run.
 */
const heat = { Id: "heat", Type: "Movie", Name: "Heat", ProductionYear: 1995 };
const one = (Id: string, more = {}): JellyfinMediaSource => ({ Id, Name: Id, ...more });

test("films that are copies of one another play as its versions, each through its own item", async () => {
  const items = [
    heat,
    { ...heat, Id: "copy", MediaSources: [one("copy")] },
    { ...heat, Id: "remake", ProductionYear: 2025, MediaSources: [one("remake")] },
  ];
  const found = await resolve("heat", { items, sources: { heat: [one("heat")] } });
  // The remake shares the name, but 2025 isn't 1995 and neither has a release date or provider id
  // to link them.
  expect(found.played).toEqual([
    ["heat", "heat"],
    ["copy", "copy"],
  ]);
});

test("an item that lists its versions itself spares the server the search", async () => {
  const items = [{ ...heat, MediaSources: [one("heat")] }];
  // One source is enough here, because the item lists its versions and the first answer is
  // returned before any search.
  expect(await resolve("heat", { items, sources: { heat: [one("heat")] } })).toMatchObject({
    played: [["heat", "heat"]],
    queries: 0,
  });
});

test("the same file counts once, and plays through its own item", async () => {
  const file = { Name: "Heat", Path: "https://cdn.example/Heat.mkv?token=1" };
  const items = [
    heat,
    { ...heat, Id: "copy", MediaSources: [one("copy", { ...file, Path: "http://CDN.example/heat.mkv" })] },
  ];
  const found = await resolve("heat", { items, sources: { heat: [one("elsewhere", file)] } });
  // Both addresses come down to "cdn.example|heat.mkv" and so share a key. The source held first
  // keeps its id, but "copy" is that item's own source, so playback moves to it.
  expect(found.played).toEqual([["elsewhere", "copy"]]);
});

test("of a stream of the catalogue only its own source counts", async () => {
  const items = [
    heat,
    {
      ...heat,
      Id: "stream",
      Tags: ["streams"],
      MediaSources: [one("neighbour", { Name: "Heat 1080p WEB-DL" }), one("stream", { Name: "Heat 2160p" })],
    },
  ];
  const found = await resolve("heat", { items, sources: { heat: [one("heat")] }, tag: "streams" });
  // The neighbour has neither the stream's id nor its path and falls away. The film's own source
  // is gone too, since streams replace what was held.
  expect(found.played).toEqual([["stream", "stream"]]);
});

test("without any answer there is nothing to play", async () => {
  // An item that can't be read has no type or name to search by, so no query is sent in either
  // attempt.
  expect(await resolve("gone", { items: [], sources: {} })).toEqual({ itemId: "gone", played: [], queries: 0 });
});

const pilot: JellyfinItem = {
  Id: "a",
  SeriesId: "s",
  SeriesName: "Homecoming",
  Name: "The Pilot",
  IndexNumber: 1,
  ParentIndexNumber: 1,
};

test.each<[boolean, string, JellyfinItem, JellyfinItem]>([
  [true, "the same place and name in a series of that name", pilot, { ...pilot, SeriesId: "t" }],
  [false, "another name", pilot, { ...pilot, Name: "Part Two" }],
  [
    true,
    "another name, but the day it was shown",
    { ...pilot, PremiereDate: "2018-11-02T08:00Z" },
    { ...pilot, Name: "1", PremiereDate: "2018-11-02" },
  ],
  [
    true,
    "a telling name in a series named otherwise",
    pilot,
    { ...pilot, SeriesId: "t", SeriesName: "Homecoming (US)" },
  ],
  [false, "such a name in another place", pilot, { ...pilot, SeriesId: "t", SeriesName: "Home", IndexNumber: 2 }],
  [true, "an id of a database", { ...pilot, ProviderIds: { Tvdb: "7" } }, { Id: "b", ProviderIds: { tvdb: "7" } }],
  ...["Episode 1", "Folge 12", "Chapter #3"].map((Name): [boolean, string, JellyfinItem, JellyfinItem] => [
    false,
    `"${Name}" of another series`,
    { ...pilot, Name },
    { ...pilot, Name, SeriesId: "t", SeriesName: "Dark" },
  ]),
  [true, `"Episode 1" of the same series`, { ...pilot, Name: "Episode 1" }, { ...pilot, Id: "b", Name: "Episode 1" }],
])("%s: an episode is another by %s", (isSame, _, episode, other) => {
  // With false the rows are judged as ordinary items, where the name and the date count as well as
  // the number.
  expect(isSameEpisode(episode, other, false)).toBe(isSame);
});

// The first pair differs in scheme, port, case, a trailing space, a doubled slash, the order of
// the query and a key, yet both become "a.example|films/heat.mkv?a=1&b=2". In the last pair "%.m"
// can't be decoded, so the whole texts are compared in lower case.
test.each([
  ["https://a.example:8920/Films/Heat.mkv%20?b=2&api_key=x&A=1", "http://A.example/films//heat.mkv?a=1&b=2", true],
  ["https://a.example/heat.mkv", "https://b.example/heat.mkv", false],
  ["C:\\films\\heat.mkv", "D:\\films\\heat.mkv", false],
  ["https://a.example/100%.mkv", "https://A.example/100%.mkv", true],
])("%s and %s are one file: %s", (a, b, isSame) => {
  expect(canonicalSourcePath(a) === canonicalSourcePath(b)).toBe(isSame);
});
