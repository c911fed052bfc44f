/*
 * Runs the release calendar against a test server with a fixed date. open() puts together the
 * server's items, the user's own lists, an optional plugin answer and known anime ids, and returns
 * the calendar beside the mocks. The tests follow both ways of reading, through single lists and
 * through the plugin, then what happens when lists fail or the reader has gone.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { JellyfinItem } from "../../../jellyfin/items";
import type { ItemsQuery } from "../../../jellyfin/library/ItemsQuery";
import type { PluginCalendar } from "../../../jellyfin/plugin/replies";
import { createTestContext } from "../../../source/testing/createTestContext";
import { series } from "../../../source/testing/titles";
import { createTestServer } from "../../testing/createTestServer";
import { episode, film, namedPictures, show } from "../../testing/items";
import { createReleaseCalendar } from "./createReleaseCalendar";

// Months count from 0, so today is 15 June 2025 and the window opens 14 days earlier, on 1 June.
// Only Date is faked: promises and timers run as usual.
beforeEach(() => vi.useFakeTimers({ now: new Date(2025, 5, 15, 12), toFake: ["Date"] }));
afterEach(() => vi.useRealTimers());

const on = (day: string): Partial<JellyfinItem> => ({ PremiereDate: `${day}T00:00:00.0000000Z` });

type Options = {
  items?: JellyfinItem[];
  mine?: { favorites?: JellyfinItem[]; nextUp?: JellyfinItem[]; resume?: JellyfinItem[] };
  plugin?: PluginCalendar;
  animeIds?: string[];
};

/**
 * The plugin gate opens only when a plugin answer is given; without one the calendar takes the
 * path through single lists.
 */
const open = ({ items = [], mine = {}, plugin, animeIds = [] }: Options = {}) => {
  const server = createTestServer(...items);
  const client = {
    ...server,
    getFavoriteItems: async () => ({ Items: mine.favorites ?? [] }),
    getNextUp: async () => mine.nextUp ?? [],
    getResumeItems: async () => ({ Items: mine.resume ?? [] }),
    getPluginCalendar: vi.fn(async () => plugin ?? {}),
  };
  const made = createTestContext({ client, gates: { pluginPages: Boolean(plugin) } });
  const animeLists = { animeLibrary: async () => ({ libraries: [], ids: new Set(animeIds) }) };
  const getCalendar = createReleaseCalendar(made.context, { pictures: () => namedPictures, animeLists });
  return { ...made, server, client, getCalendar };
};

/**
 * The edges of the window and of the mapping: "film" falls on its first day, "too-old" one day
 * before it, "undated" has no date, and "stray" is an episode without a series.
 */
const items = [
  film("film", { ...on("2025-06-01"), BackdropImageTags: ["tag"] }),
  film("too-old", on("2025-05-31")),
  film("undated"),
  show("new-show", on("2026-01-01")),
  show("show", { Genres: ["Animation"], ProductionLocations: ["Japan"] }),
  episode("show", 2, 1, { ...on("2025-06-20"), ImageTags: { Primary: "tag" } }),
  episode("known", 1, 3, { ...on("2025-06-21"), Name: "Third" }),
  film("stray", { Type: "Episode", ...on("2025-06-21") }),
];

test("holds films, series and episodes from two weeks ago on", async () => {
  const { getCalendar, context } = open({
    items,
    mine: { favorites: [film("film")], nextUp: [episode("show", 2, 1)] },
    animeIds: ["known"],
  });
  // Held before the calendar is read, so the episode of "known" has to use this record and its
  // backdrop in place of a stub made from the episode.
  context.remember(series("known", { backdrop: "known-backdrop" }), context.startRead());
  // The match also checks the length, so the old, undated and stray items must be missing. "show"
  // isn't in animeIds: it counts as anime by the genre and country of its series item.
  expect(await getCalendar()).toMatchObject([
    { id: "film", date: "2025-06-01", kind: "movie", image: "backdrop of film, 1920", mine: true, anime: false },
    { id: "new-show", date: "2026-01-01", kind: "series", mine: false },
    {
      id: "show-s2-e1",
      kind: "episode",
      title: { id: "show", thumb: "backdrop of show, 1920" },
      image: "primary of show-s2-e1, 720",
      seasonNumber: 2,
      episodeNumber: 1,
      mine: true,
      anime: true,
    },
    { title: { id: "known" }, image: "known-backdrop", episodeName: "Third", mine: false, anime: true },
  ]);
  expect(context.titles.get("show")).not.toHaveProperty("nextEpisode"); // the release isn't where the user goes on
});

test("comes from the plugin in one request", async () => {
  const plugin = {
    episodes: [episode("show", 1, 1, on("2025-06-20"))],
    movies: items,
    resume: [episode("show", 1, 1)],
  };
  const { getCalendar, client, server } = open({ plugin });
  const entries = await getCalendar();
  // One day before the window opens, because a server's day may begin on the evening before.
  expect(client.getPluginCalendar).toHaveBeenCalledWith("2025-05-31");
  expect(entries.find(({ kind }) => kind === "episode")).toMatchObject({ mine: true });
  // The plugin's answer still holds this film of 31 May, so the window has to be applied to it as
  // well.
  expect(entries.some(({ id }) => id === "too-old")).toBe(false);
  expect(server.getItems).not.toHaveBeenCalled();
});

test("goes without a list that can't be read, and fails without any", async () => {
  const { getCalendar, server } = open({ items });
  // Kept so that the replacement below can fail for episodes and answer other queries as before.
  const answer = server.getItems.getMockImplementation();
  server.getItems.mockImplementation(async (query) => {
    if (query.includeItemTypes === "Episode") throw new Error("offline");
    return answer?.(query) ?? { Items: [] };
  });
  expect((await getCalendar()).map(({ id }) => id)).toEqual(["film", "new-show"]);
  // With all three dated lists unreadable, the error itself has to come out, not an empty
  // calendar.
  server.getItems.mockRejectedValue(new Error("offline"));
  await expect(getCalendar()).rejects.toThrow("offline");
});

describe("ends early", () => {
  // Enough for three full pages of 500, so a reader that doesn't stop would send three episode
  // requests.
  const manyEpisodes = Array.from({ length: 1500 }, (_, index) => episode("show", 1, index, on("2025-06-20")));
  const episodePages = (getItems: { mock: { calls: ItemsQuery[][] } }) =>
    getItems.mock.calls.filter(([query]) => query?.includeItemTypes === "Episode").length;

  test("with the screen that asked", async () => {
    const { getCalendar, server } = open({ items: manyEpisodes });
    const controller = new AbortController();
    const answer = getCalendar({ signal: controller.signal });
    // The first page has been asked for by now, since the calendar runs up to its first await at
    // once. The check before the second page then throws, which leaves one episode request.
    controller.abort(new Error("left"));
    await expect(answer).rejects.toThrow("left");
    expect(episodePages(server.getItems)).toBe(1);
  });

  test("with the user's session", async () => {
    const { getCalendar, context, server, switchUser } = open({ items: manyEpisodes });
    const answer = getCalendar();
    switchUser("ben");
    await expect(answer).rejects.toThrow("Cancelled: the profile changed.");
    expect(episodePages(server.getItems)).toBe(1);
    // Nothing read for the earlier user may end up among the titles of the next one.
    expect(context.titles.size).toBe(0);
  });
});
