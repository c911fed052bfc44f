/*
 * Tests the library API as a whole against an in-memory server: pages, resuming, search, people,
 * anime episodes and refreshing. Each test calls `open`, which builds a new server, context and
 * page storage, and replaces single client methods where a test needs a failure or a special
 * answer. The tests then check what the API returns, what the context remembers and which requests
 * went out. Items are told apart by the ids given to the helpers `film`, `show` and `episode`.
 */
import { describe, expect, test, vi } from "vitest";
import type { ItemPage, JellyfinItem } from "../../jellyfin/items";
import type { ItemSearchQuery } from "../../jellyfin/search/ItemSearchQuery";
import type { LibraryPageOptions } from "../../source/contract/library";
import { createTestContext } from "../../source/testing/createTestContext";
import { series, title } from "../../source/testing/titles";
import { createAnimeLists } from "../anime/createAnimeLists";
import { createTestServer } from "../testing/createTestServer";
import { episode, film, halfWatched, namedPictures, show } from "../testing/items";
import { createLibraryApi } from "./createLibraryApi";

/** What a page keeps for as long as a test runs. */
const createPageStorage = () => {
  // A new map for each call, so recent searches of one test don't reach the next.
  const held = new Map<string, string>();
  return {
    getItem: (key: string) => held.get(key) ?? null,
    setItem: (key: string, value: string) => void held.set(key, value),
    removeItem: (key: string) => void held.delete(key),
    keys: () => [...held.keys()],
  };
};

/**
 * Passing `pluginVersion` does two things: it is the version reported to the API, and its presence
 * opens the gate for plugin pages.
 */
type Options = { items?: JellyfinItem[]; client?: Record<string, unknown>; pluginVersion?: string };

const open = ({ items = [], client, pluginVersion }: Options = {}) => {
  const server = createTestServer(...items);
  // Methods in `client` are spread last and win over those of the test server. The returned
  // `server` still holds the originals, so a test can count or fail the calls that do reach it.
  const made = createTestContext({
    client: { ...server, getViews: async () => ({ Items: [] }), ...client },
    gates: { pluginPages: Boolean(pluginVersion) },
    pageStorage: createPageStorage(),
  });
  // Handed back to the test, which checks that a refresh calls it.
  const refreshFeatures = vi.fn();
  const api = createLibraryApi(made.context, {
    pictures: () => namedPictures,
    animeLists: createAnimeLists(made.context),
    pluginVersion: () => pluginVersion,
    refreshFeatures,
  });
  return { ...made, api, server, refreshFeatures };
};

describe("a library page", () => {
  const page = (more: Partial<LibraryPageOptions> = {}): LibraryPageOptions => ({
    sort: "az",
    start: 0,
    limit: 10,
    ...more,
  });
  const items = [film("a", { Genres: ["Drama"] }), film("b", { Genres: ["War"] }), film("c", { Genres: ["Anime"] })];
  // Joins the ids into one string, so a single comparison covers both which titles came and their
  // order.
  const names = ({ items }: { items: { id: string }[] }) => items.map(({ id }) => id).join(" ");

  test("comes from the server", async () => {
    const { api, context } = open({ items });
    // Two of three films fit the page, yet the total has to be 3.
    const answer = await api.getLibraryPage("movie", page({ limit: 2 }));
    expect(names(answer)).toBe("a b");
    expect(answer.total).toBe(3);
    expect(context.titles.has("a")).toBe(true);
  });

  test("tells where the library ends, also when the server counts more than it has", async () => {
    // Ignores the limit and claims 90,000 items while holding three, like a server that counts too
    // many.
    const getItems = async ({ startIndex = 0 }) => ({ Items: items.slice(startIndex), TotalRecordCount: 90_000 });
    const { api } = open({ client: { getItems } });
    expect((await api.getLibraryPage("movie", page())).total).toBe(90_000);
    // Past the end nothing is left, so the total becomes the smaller of the start and the claimed
    // count: min(10, 90,000) = 10.
    expect(await api.getLibraryPage("movie", page({ start: 10 }))).toEqual({ items: [], total: 10 });
  });

  test("comes from the plugin where it can, and holds only the genres asked for", async () => {
    // Sends all three films whatever genre was asked for, so the narrowing has to happen on this
    // side.
    const getPluginLibrary = vi.fn(async (): Promise<ItemPage> => ({ Items: items, TotalRecordCount: 40 }));
    const { api, server } = open({ items, client: { getPluginLibrary }, pluginVersion: "1.0" });
    const answer = await api.getLibraryPage("movie", page({ genres: ["drama"] }));
    // "drama" matches "Drama" regardless of case. The total stays at the plugin's 40, since
    // filtering a page doesn't change the count.
    expect([names(answer), answer.total]).toEqual(["a", 40]);
    expect(server.getItems).not.toHaveBeenCalled();

    // When the plugin fails, the same page is read from the server, without an error.
    getPluginLibrary.mockRejectedValue(new Error("plugin"));
    expect(names(await api.getLibraryPage("movie", page()))).toBe("a b c");
    // With both failing, the server's error has to reach the caller instead of an empty page.
    server.getItems.mockRejectedValue(new Error("server"));
    await expect(api.getLibraryPage("movie", page())).rejects.toThrow("server");
  });

  test.each([
    ["1.3.1.9", 0, "c"],
    ["1.3.2.0", 1, "from-plugin"],
  ])("of anime asks plugin %s %i times", async (pluginVersion, times, expected) => {
    // Gives no total and no genres: the total falls back to the one item received, and the anime
    // mark has to come from the request. The versions in the table lie just below and exactly at
    // the first one that can filter; below it, film "c" comes from the anime lists.
    const getPluginLibrary = vi.fn(async () => ({ Items: [film("from-plugin")] }));
    const { api } = open({ items, client: { getPluginLibrary }, pluginVersion });
    const answer = await api.getLibraryPage("movie", page({ anime: "only" }));
    expect(getPluginLibrary).toHaveBeenCalledTimes(times);
    expect(names(answer)).toBe(expected);
    expect(answer).toMatchObject({ items: [{ anime: true }], total: 1 });
  });

  test("without anime marks its titles so", async () => {
    // Without a plugin version the page comes from the anime lists. Its titles are marked false
    // outright, not left undefined.
    const { api } = open({ items });
    const answer = await api.getLibraryPage("movie", page({ anime: "exclude" }));
    expect(answer.items.map(({ id, anime }) => [id, anime])).toEqual([
      ["a", false],
      ["b", false],
    ]);
  });
});

describe("what the user is in the middle of", () => {
  // Replaces only the resume request; its items are given in the order the server would send them.
  const resume = (...Items: JellyfinItem[]) => open({ client: { getResumeItems: async () => ({ Items }) } });

  test("shows episodes under their series", async () => {
    // The film "begun" carries no progress and must be absent from the answer. The episode gives
    // its label and picture, but the title id is that of its series.
    const { api } = resume(episode("show", 2, 5, halfWatched), film("film", halfWatched), film("begun"));
    expect(await api.getResume()).toMatchObject([
      { titleId: "show", progress: { label: "S2 · E5" }, image: "primary of show-s2-e5, 600" },
      { titleId: "film", progress: { label: "MOVIE", positionSec: 1800 } },
    ]);
  });

  test("takes nothing from what is known of a series", async () => {
    const { api, context } = resume(
      episode("show", 2, 5, { ...halfWatched, ProductionYear: 2024 }),
      episode("show", 1, 1, halfWatched),
    );
    // Differs from the episode in its year, 2011 against 2024, so an overwritten series would
    // show. Of the two episodes, the first one listed provides the progress.
    const known = { favorite: true, inMyList: true, year: 2011, scores: { imdb: "9.0" } };
    // Has to be remembered before the resume list is read, or there would be nothing to preserve.
    context.remember(series("show", known), context.startRead());
    await api.getResume();
    expect(context.titles.get("show")).toMatchObject({ ...known, progress: { label: "S2 · E5" } });
  });
});

describe("search", () => {
  // Shared by the tests of this group, so its calls add up until they are cleared.
  const search = vi.fn(async () => ({ Items: [film("film"), show("show")] }));
  const client = {
    search,
    // Repeats "show" from the search by name, which must still appear once, in its first place.
    searchGenres: async () => ({ Items: [show("show"), film("of its genre")] }),
    searchPeople: async () => ({ Items: [film("person", { Type: "Person", ImageTags: { Primary: "tag" } })] }),
  };

  test.each([
    ["all", "film show of its genre", "person"],
    ["movies", "film of its genre", ""],
    ["shows", "show", ""],
    ["people", "", "person"],
  ] as const)("for %s", async (scope, titles, people) => {
    const answer = await open({ client }).api.search(" Ana ", scope);
    // "of its genre" is a film, so it appears for movies and not for shows.
    expect(answer.titles.map(({ id }) => id).join(" ")).toBe(titles);
    expect(answer.people.map(({ id }) => id).join(" ")).toBe(people);
    // An empty string in the table stands for no people, and then there must be no top person
    // either.
    expect(answer.topPerson?.id).toBe(people || undefined);
    // The query comes back as typed, spaces included, though the search itself uses the trimmed
    // text.
    expect(answer.query).toBe(" Ana ");
  });

  test("remembers the last eight texts of each user", async () => {
    const { api, switchUser } = open({ client });
    // After "nine" the list is full and "one" has dropped out. "TWO" then moves the stored "two"
    // to the front instead of pushing out "three".
    for (const text of ["one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "TWO"]) {
      await api.search(text, "all");
    }
    const expected = ["two", "nine", "eight", "seven", "six", "five", "four", "three"];
    expect(await api.getRecentSearches()).toEqual(expected);

    // Clears the calls of the ten searches before, so the next check sees only those made for " x
    // ".
    search.mockClear();
    // One letter is too short to search: it gets an empty answer, sends nothing and leaves the
    // recent texts alone.
    expect(await api.search(" x ", "all")).toEqual({ query: " x ", titles: [], people: [] });
    expect(search).not.toHaveBeenCalled();
    expect(await api.getRecentSearches()).toEqual(expected);

    // The same storage is read under another owner's key, so the first user's texts don't show.
    switchUser("ben");
    expect(await api.getRecentSearches()).toEqual([]);
  });

  test("remembers a text that was typed with pauses as one", async () => {
    const { api } = open({ client });
    // "dark" continues "da" and "dark sea" continues "dark", so each takes the place of the one
    // before. "da" doesn't continue "north", which therefore stays.
    for (const text of ["north", "da", "dark", "dark sea"]) await api.search(text, "all");
    expect(await api.getRecentSearches()).toEqual(["dark sea", "north"]);
  });

  test("ends when somebody types on", async () => {
    const ended: string[] = [];
    // Settles only when its signal is aborted, as a request to a very slow server would.
    const endless = ({ searchTerm, signal }: ItemSearchQuery) =>
      new Promise<never>((_, reject) => {
        signal?.addEventListener("abort", () => {
          ended.push(searchTerm);
          reject(new DOMException("", "AbortError"));
        });
      });
    const { api } = open({ client: { ...client, search: endless } });
    // The expectation is attached before the second search starts, so the rejection is already
    // handled when it comes. Genres and people do answer here, yet the overtaken search has to
    // reject as a whole.
    const overtaken = expect(api.search("nor")).rejects.toThrow();
    // Not awaited, because nothing aborts this search and it would not settle.
    void api.search("north");
    await overtaken;
    expect(ended).toEqual(["nor"]);
  });

  test("falls back from the plugin to the server", async () => {
    const searchPlugin = vi.fn(() => Promise.reject(new Error("plugin")));
    const { api } = open({ client: { ...client, searchPlugin }, pluginVersion: "1.0" });
    // Three titles are the film and show found by name plus the one film that only the genre
    // brings.
    expect((await api.search("film", "all")).titles).toHaveLength(3);
    expect(searchPlugin).toHaveBeenCalledOnce();
  });

  test("offers what was meant, and people only where no title is alike", async () => {
    const none = async () => ({ Items: [] });
    // Answers to the piece "spid" alone, so the test also fixes which piece of "spiderman" is
    // sent. Of the two names returned, "Spider-Man" is close enough and "Spiders" is not.
    const searchSingleType = async ({ searchTerm }: ItemSearchQuery) => ({
      Items: searchTerm === "spid" ? [film("web", { Name: "Spider-Man" }), film("den", { Name: "Spiders" })] : [],
    });
    const searchPeople = async ({ searchTerm }: ItemSearchQuery) => ({
      Items: searchTerm === "spie" ? [film("maker", { Type: "Person", Name: "Steven Spielberg" })] : [],
    });
    const { api } = open({ client: { search: none, searchGenres: none, searchPeople, searchSingleType } });
    expect(await api.search("spiderman")).toMatchObject({ titles: [{ id: "web" }], people: [] });
    // The words stand in the other order than in the name. No title answers to "spie", which is
    // what lets the search go on to people.
    expect(await api.search("spielberg steven")).toMatchObject({ titles: [], people: [{ id: "maker" }] });
  });

  test("shows what was found while a part fails, and finds nothing only where all was asked", async () => {
    const down = () => Promise.reject(new Error("down"));
    const none = async () => ({ Items: [] });
    // Only the people fail, so the three titles are still shown.
    const partly = open({ client: { ...client, searchPeople: down } });
    expect((await partly.api.search("film")).titles).toHaveLength(3);
    // Names and genres answer with nothing while people fail. An empty answer would claim too
    // much, so the error is passed on.
    const barely = open({ client: { search: none, searchGenres: none, searchPeople: down } });
    await expect(barely.api.search("film")).rejects.toThrow("down");
  });
});

test("a person comes with their titles", async () => {
  // A person is built with the film helper by changing its type; the premiere date then serves as
  // the date of birth.
  const item = film("ana", {
    Type: "Person",
    Overview: "An actor.",
    PremiereDate: "1980-06-01T00:00:00.0000000Z",
    ImageTags: { Primary: "tag" },
  });
  const { api } = open({ items: [item, film("film")] });
  const { person, titles } = await api.getPerson("ana");
  expect(person).toEqual({
    id: "ana",
    name: "ana",
    role: "Person",
    image: "primary of ana, 600",
    overview: "An actor.",
    birthYear: 1980,
  });
  // The person is among the server's items too, but must not be listed as one of their own titles.
  expect(titles).toMatchObject([{ id: "film" }]);
  await expect(api.getPerson("gone")).rejects.toThrow();
});

describe("anime episodes", () => {
  // The time is nine in the morning, so an episode on the last day counts only if that whole day
  // is included.
  const on = (day: string) => ({ PremiereDate: `${day}T09:00:00.0000000Z` });

  test("are those between the days, newest first", async () => {
    const { api } = open({
      items: [
        episode("a", 1, 1, { ...on("2025-10-01"), ImageTags: { Primary: "tag" } }),
        episode("a", 1, 2, on("2025-10-08")),
        episode("a", 1, 3, on("2025-10-09")),
        episode("a", 1, 4),
        film("stray", { Type: "Episode", ...on("2025-10-02") }),
      ],
    });
    const episodes = await api.getAnimeEpisodes("2025-10-01", "2025-10-08");
    // The episode of the 8th is in and that of the 9th is out. The one without a date and the
    // stray made by the film helper are left out as well.
    expect(episodes.map(({ id }) => id)).toEqual(["a-s1-e2", "a-s1-e1"]);
    expect(episodes[1]).toMatchObject({ at: "2025-10-01T09:00:00.0000000Z", image: "primary of a-s1-e1, 720" });
    // Only the first episode has an image tag; without one the field is absent, not empty.
    expect(episodes[0]).not.toHaveProperty("image");
  });

  test("are read page by page from the newest on, up to a limit", async () => {
    // More episodes than the limit, so reading has to stop at 2000 after four requests and leave
    // 600 unread.
    const items = Array.from({ length: 2600 }, (_, index) => episode("a", 1, index, on("2025-10-01")));
    const { api, server } = open({ items });
    expect(await api.getAnimeEpisodes("2025-10-01", "2025-10-08")).toHaveLength(2000);
    expect(server.getItems).toHaveBeenCalledTimes(4);
    expect(server.getItems).toHaveBeenCalledWith(expect.objectContaining({ sortOrder: "Descending" }));
  });
});

test("a read that fails is never taken for an answer without titles", async () => {
  const { api, server } = open({
    items: [film("ana", { Type: "Person" })],
    client: { getResumeItems: () => Promise.reject(new Error("offline")) },
  });
  // Fails the reads of people and episodes. The resume list uses another request, which is
  // replaced separately above.
  server.getItems.mockRejectedValue(new Error("offline"));
  await expect(api.getPerson("ana")).rejects.toThrow("offline");
  await expect(api.getAnimeEpisodes("2025-10-01", "2025-10-08")).rejects.toThrow("offline");
  await expect(api.getResume()).rejects.toThrow("offline");
});

test("the anime among titles are marked", async () => {
  // The AniList id is what marks "a" as anime; "b" has none and is left out of the answer.
  const { api } = open({ items: [show("a", { ProviderIds: { AniList: "1" } }), show("b")] });
  expect(await api.getAnimeAmong(["a", "b"])).toMatchObject([{ id: "a", anime: true }]);
});

test("a refresh forgets the titles and reloads what is on screen", async () => {
  const { api, context, emitted, refreshFeatures } = open();
  context.remember(title("film"), context.startRead());
  // Without an end to its validity, the title can lose its full state only through the refresh.
  context.countAsFull("film", Infinity);
  await api.refresh();
  expect([context.titles.size, context.isFull("film")]).toEqual([0, false]);
  expect(refreshFeatures).toHaveBeenCalledOnce();
  // One single event for the library, which is what makes the screen reload.
  expect(emitted).toEqual([["library"]]);
});
