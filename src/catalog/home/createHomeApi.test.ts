import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import { secondsToTicks } from "../../lib/ticks";
import type { Home } from "../../source/contract/home";
import type { Settings } from "../../source/contract/settings";
import { defaultSettings } from "../../source/defaultSettings";
import { queryKey } from "../../source/query/queriesOf";
import { createTestContext } from "../../source/testing/createTestContext";
import { createTestSource } from "../../source/testing/createTestSource";
import { deferred } from "../../source/testing/deferred";
import { series } from "../../source/testing/titles";
import { createAnimeLists } from "../anime/createAnimeLists";
import { episode, film, halfWatched, namedPictures, show } from "../testing/items";
import type { Unsent, UnsentReport } from "../titles/withUnsent";
import { createHomeApi } from "./createHomeApi";
import type { HomeLists } from "./HomeLists";

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
});
afterEach(() => void vi.useRealTimers());

const withArt: Partial<JellyfinItem> = { BackdropImageTags: ["tag"] };

type SetUp = {
  lists?: Partial<HomeLists>;
  settings?: Partial<Settings>;
  discovery?: boolean;
};

/** A server whose plugin answers all lists at once. Tests replace single answers by their mocks. */
const setUp = ({ lists = {}, settings, discovery = false }: SetUp = {}) => {
  const list = (name: keyof HomeLists) => ({ Items: lists[name] ?? [] });
  const client = {
    getPluginHome: vi.fn<JellyfinClient["getPluginHome"]>(async () => ({
      resume: list("resume"),
      nextUp: list("nextUp"),
      favorites: list("favorites"),
      latestMovies: list("latestMovies"),
      latestShows: list("latestShows"),
      topMovies: list("topMovies"),
      topShows: list("topShows"),
    })),
    getPluginSimilar: vi.fn<JellyfinClient["getPluginSimilar"]>(async () => []),
    getPluginDiscoveryRows: vi.fn<JellyfinClient["getPluginDiscoveryRows"]>(async () => ({})),
    getItems: vi.fn<JellyfinClient["getItems"]>(async () => ({ Items: [] })),
    getViews: async () => ({ Items: [] }),
  };
  const gates = { pluginPages: true, discoveryRows: discovery ? ("plugin" as const) : null };
  const test = createTestContext({ client, gates, pageStorage: localStorage });
  test.context.source = createTestSource({ getSettings: async () => ({ ...defaultSettings, ...settings }) }).source;
  const unsent = vi.fn<Unsent>();
  const { getHome } = createHomeApi(test.context, {
    unsent,
    pictures: () => namedPictures,
    capabilitiesReady: async () => {},
    loadAppPrefs: async () => ({}),
    animeLists: createAnimeLists(test.context),
  });
  /** Opens the page, and gives up on what doesn't come soon. */
  const open = async () => {
    const home = getHome();
    home.catch(() => {});
    await vi.advanceTimersByTimeAsync(350);
    return home;
  };
  return { ...test, client, unsent, getHome, open, title: (id: string) => test.context.titles.get(id) };
};

const row = (home: Home, id: string) => home.rows.find((candidate) => candidate.id === id);
const idsIn = (home: Home, id: string) => row(home, id)?.items.map(({ titleId }) => titleId) ?? [];

test("nobody has a home page before signing in", async () => {
  const { open, switchUser } = setUp();
  switchUser(null);
  await expect(open()).rejects.toThrow("401 Not signed in");
});

test("a page that the user has left behind fails, and leaves nothing", async () => {
  const { open, client, context, switchUser } = setUp({ lists: { topMovies: [film("a")] } });
  client.getPluginHome.mockImplementationOnce(async () => {
    switchUser("ben");
    return { topMovies: { Items: [film("of ana")] } };
  });
  await expect(open()).rejects.toThrow("Cancelled");
  expect(context.titles.size).toBe(0);
});

test("the lists are read once for pages that follow each other, and again after 45 seconds", async () => {
  const { open, client } = setUp({ lists: { topMovies: [film("a")] } });
  await open();
  await open();
  expect(client.getPluginHome).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(45_000);
  await open();
  expect(client.getPluginHome).toHaveBeenCalledTimes(2);
});

test("a film goes on from the place that was reached in another version of it", async () => {
  const one = { Name: "Saltmarsh", ProductionYear: 2016 };
  const resume = [film("version", { ...one, ...halfWatched }), film("other", halfWatched)];
  const latestMovies = [film("film", { ...one, ...withArt }), film("namesake", { ...one, ProductionYear: 1999 })];
  const { open, title } = setUp({ lists: { resume, latestMovies } });
  expect((await open()).heroIds).toEqual(["film"]);
  expect(title("film")?.progress).toMatchObject({ positionSec: 1800 });
  expect(title("namesake")?.progress).toBeUndefined();
});

describe("series that are known from episodes", () => {
  test("keep their place in My List", async () => {
    const { open, context, title } = setUp({ lists: { resume: [episode("show", 1, 2, halfWatched)] } });
    context.remember(series("show", { inMyList: true, favorite: true, year: 2011 }), context.startRead());
    await open();
    expect(title("show")).toMatchObject({ inMyList: true, favorite: true, year: 2011, progress: { label: "S1 · E2" } });
  });

  test("go on with the episode that is next, and not from the place in another one", async () => {
    const resume = [episode("show", 2, 5, halfWatched), episode("show", 1, 3, halfWatched)];
    const { open, title } = setUp({ lists: { resume, nextUp: [episode("show", 1, 2)] } });
    await open();
    expect(title("show")).toMatchObject({ nextEpisode: { number: 2 } });
    expect(title("show")).not.toHaveProperty("progress");
  });
});

test("series in My List are known as such, also where that row isn't shown", async () => {
  const { open, title } = setUp({
    lists: {
      resume: [episode("show", 1, 2, halfWatched)],
      favorites: [show("show", { UserData: { IsFavorite: true } })],
    },
    settings: { homeRows: [{ id: "continue", label: "", enabled: true }] },
  });
  await open();
  expect(title("show")).toMatchObject({ inMyList: true, progress: { label: "S1 · E2" } });
});

test("a series whose last episode was played to its end no longer goes on from there", async () => {
  const lists = { resume: [episode("show", 1, 2, halfWatched)], latestShows: [show("show")] };
  const { open, context, title } = setUp({ lists });
  await open();
  expect(title("show")).toHaveProperty("progress");
  await vi.advanceTimersByTimeAsync(10);
  context.notePlaceChanged("show");
  lists.resume = [];
  await open();
  expect(title("show")).not.toHaveProperty("progress");
  expect(title("show")).not.toHaveProperty("nextEpisode");
});

describe("overviews at the top of the page", () => {
  const lists = { latestMovies: [film("hero", withArt)] };

  test("belong to the first page when they come soon", async () => {
    const { open, client, title, emitted } = setUp({ lists });
    client.getItems.mockResolvedValue({ Items: [film("hero", { Overview: "A pier." })] });
    expect((await open()).heroIds).toEqual(["hero"]);
    expect([title("hero")?.overview, emitted]).toEqual(["A pier.", []]);
  });

  test.each([
    ["are announced when they come late", "A pier.", [["home"]]],
    ["are not announced when there are none: the page would be built without end", undefined, []],
  ])("%s", async (_, Overview, announced) => {
    const { open, client, emitted } = setUp({ lists });
    const reply = deferred<{ Items: JellyfinItem[] }>();
    client.getItems.mockReturnValue(reply.promise);
    await open();
    reply.resolve({ Items: [film("hero", { Overview })] });
    await vi.advanceTimersByTimeAsync(0);
    expect(emitted).toEqual(announced);
    await open();
    expect(client.getItems).toHaveBeenCalledOnce();
  });
});

describe("titles like the one watched last", () => {
  const lists = { resume: [episode("show", 1, 1, halfWatched)] };

  test("are released films and series, asked for once", async () => {
    const { open, client } = setUp({ lists });
    const similar = [film("a"), film("coming", { ProductionYear: 2999 }), film("x", { Type: "BoxSet" }), show("b")];
    client.getPluginSimilar.mockResolvedValue(similar);
    expect(idsIn(await open(), "because")).toEqual(["a", "b"]);
    await open();
    expect(client.getPluginSimilar.mock.calls).toEqual([["show", 24]]);
  });

  test("keep the marks that the user has given them since", async () => {
    const { open, client, context, title } = setUp({ lists });
    client.getPluginSimilar.mockResolvedValue([film("a")]);
    await open();
    context.noteEdit("a", { inMyList: true }, context.startRead());
    await vi.advanceTimersByTimeAsync(50_000);
    expect(idsIn(await open(), "because")).toEqual(["a"]);
    expect(title("a")).toMatchObject({ inMyList: true });
  });

  test("are asked for again after a read that found none", async () => {
    const { open, client } = setUp({ lists });
    expect(idsIn(await open(), "because")).toEqual([]);
    client.getPluginSimilar.mockResolvedValue([film("a")]);
    expect(idsIn(await open(), "because")).toEqual(["a"]);
  });

  test("are announced when they come late", async () => {
    const { open, client, emitted } = setUp({ lists });
    const reply = deferred<JellyfinItem[]>();
    client.getPluginSimilar.mockReturnValue(reply.promise);
    expect(idsIn(await open(), "because")).toEqual([]);
    reply.resolve([film("a")]);
    await vi.advanceTimersByTimeAsync(0);
    expect(emitted).toEqual([["home"]]);
    expect(idsIn(await open(), "because")).toEqual(["a"]);
  });
});

describe("what the plugin discovers", () => {
  const rows = (...ids: string[]) => ({ rows: { latestNetflixShows: ids.map((id) => show(id)) } });

  test("is on the first page when it comes soon, which is then built once", async () => {
    const { open, client, emitted } = setUp({ discovery: true });
    client.getPluginDiscoveryRows.mockResolvedValue(rows("a"));
    expect(idsIn(await open(), "latestnetflix")).toEqual(["a"]);
    expect(emitted).toEqual([]);
  });

  test("is renewed after half an hour, without keeping the page waiting", async () => {
    const { open, client, emitted } = setUp({ discovery: true });
    client.getPluginDiscoveryRows.mockResolvedValue(rows("a"));
    await open();
    await vi.advanceTimersByTimeAsync(1_800_000);
    const reply = deferred<ReturnType<typeof rows>>();
    client.getPluginDiscoveryRows.mockReturnValue(reply.promise);
    expect(idsIn(await open(), "latestnetflix")).toEqual(["a"]);
    reply.resolve(rows("b"));
    await vi.advanceTimersByTimeAsync(0);
    expect(emitted).toEqual([["home"]]);
    expect(idsIn(await open(), "latestnetflix")).toEqual(["b"]);
  });

  test("stays where an earlier start had it until it has come", async () => {
    const { open, client, context, emitted } = setUp({ discovery: true });
    const kept = { id: "latestnetflix", title: "Latest on Netflix", kind: "posters", items: [{ titleId: "a" }] };
    context.queryStore.put(queryKey(context.source, "home"), { heroIds: [], rows: [kept] });
    const reply = deferred<ReturnType<typeof rows>>();
    client.getPluginDiscoveryRows.mockReturnValue(reply.promise);
    expect(idsIn(await open(), "latestnetflix")).toEqual(["a"]);
    reply.resolve(rows());
    await vi.advanceTimersByTimeAsync(0);
    expect(emitted).toEqual([["home"]]);
    expect(idsIn(await open(), "latestnetflix")).toEqual([]);
  });

  test("stays after a failure, and is asked for again five minutes later", async () => {
    const { open, client } = setUp({ discovery: true });
    client.getPluginDiscoveryRows.mockResolvedValueOnce(rows("a")).mockRejectedValueOnce(new Error("offline"));
    await open();
    await vi.advanceTimersByTimeAsync(1_800_000);
    await open();
    expect(idsIn(await open(), "latestnetflix")).toEqual(["a"]);
    expect(client.getPluginDiscoveryRows).toHaveBeenCalledTimes(2);
    await vi.advanceTimersByTimeAsync(300_000);
    await open();
    expect(client.getPluginDiscoveryRows).toHaveBeenCalledTimes(3);
  });

  test("for one user is nothing to the next", async () => {
    const { open, client, switchUser } = setUp({ discovery: true });
    const reply = deferred<ReturnType<typeof rows>>();
    client.getPluginDiscoveryRows.mockReturnValueOnce(reply.promise).mockResolvedValue(rows("b"));
    await open();
    switchUser("ben");
    reply.resolve(rows("a"));
    await vi.advanceTimersByTimeAsync(0);
    expect(idsIn(await open(), "latestnetflix")).toEqual(["b"]);
  });
});

describe("for those who keep anime to its own section", () => {
  const known = film("known", { Genres: ["anime"] });
  const told = film("told", { ProviderIds: { AniList: "1" } });
  const lists = {
    favorites: [{ ...known, UserData: { IsFavorite: true } }],
    latestMovies: [known, film("told"), film("other")],
  };

  test("it shows in My List alone, and is looked up once for the same lists", async () => {
    const { open, client } = setUp({ lists, settings: { animeElsewhere: "hide" } });
    client.getItems.mockResolvedValue({ Items: [told] });
    const home = await open();
    expect([idsIn(home, "latestmovies"), idsIn(home, "mylist")]).toEqual([["other"], ["known"]]);
    client.getItems.mockClear();
    await open();
    expect(client.getItems).not.toHaveBeenCalled();
  });

  test("its genre still tells when it can't be looked up", async () => {
    const { open, client } = setUp({ lists, settings: { animeElsewhere: "hide" } });
    client.getItems.mockRejectedValue(new Error("offline"));
    expect(idsIn(await open(), "latestmovies")).toEqual(["told", "other"]);
  });
});

describe("without a connection", () => {
  const lists = { topMovies: [film("a")] };
  const loseConnection = ({ client }: ReturnType<typeof setUp>) => {
    client.getPluginHome.mockRejectedValueOnce(new Error("offline"));
    client.getItems.mockRejectedValue(new Error("offline"));
  };

  test("the last page stays, and a fresh one comes as soon as the server is back", async () => {
    const page = setUp({ lists });
    const before = await page.open();
    await vi.advanceTimersByTimeAsync(45_000);
    loseConnection(page);
    expect(await page.open()).toEqual({ ...before, incomplete: true });
    await page.open();
    expect(page.client.getPluginHome).toHaveBeenCalledTimes(3);
  });

  test("its films go on from where they were left since, without those that were finished", async () => {
    const page = setUp({ lists: { resume: [film("begun", halfWatched), film("seen", halfWatched)] } });
    await page.open();
    await vi.advanceTimersByTimeAsync(45_000);
    loseConnection(page);
    const reports: Record<string, UnsentReport> = {
      begun: { ItemId: "begun", PositionTicks: secondsToTicks(2400) },
      seen: { ItemId: "seen", PositionTicks: secondsToTicks(3600), Played: true },
    };
    page.unsent.mockImplementation((id) => reports[id]);
    const [card, ...others] = row(await page.open(), "continue")?.items ?? [];
    expect(card).toMatchObject({ titleId: "begun", progress: { positionSec: 2400, label: "MOVIE" } });
    expect(others).toEqual([]);
  });

  test("a new start shows the page that was kept; without one it fails, for its screen to try again", async () => {
    const page = setUp({ lists });
    loseConnection(page);
    await expect(page.open()).rejects.toThrow();
    const kept = { heroIds: ["a"], rows: [] };
    page.context.queryStore.put(queryKey(page.context.source, "home"), kept);
    loseConnection(page);
    expect(await page.open()).toEqual({ ...kept, incomplete: true });
  });

  test("one list that can't be read leaves its row empty, and is asked for again", async () => {
    const page = setUp({ lists });
    page.client.getPluginHome.mockResolvedValueOnce({ topMovies: { Items: [film("a")] } });
    const home = await page.open();
    expect(home.rows.map(({ id }) => id)).toEqual(["topratedmovies"]);
    expect(home.incomplete).toBe(true);
    await page.open();
    expect(page.client.getPluginHome).toHaveBeenCalledTimes(2);
  });
});
