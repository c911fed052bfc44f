/*
 * Runs the app's source against a sample server and checks what a user gets to see, and at what
 * cost in requests. One server serves the whole file; openScene resets it to a scene, such as
 * "plain" or "plugin,large", and empties the device first. browse gathers one scene into plain
 * values that can be compared with another's, and openHome counts the requests that a home page
 * takes.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { createSampleServer, type SampleServer } from "../../server/createSampleServer";
import type { Home } from "../source/contract/home";
import type { LibraryPageOptions } from "../source/contract/library";
import { homeTitleIds } from "../source/homeQueries";
import { followRequests } from "./testing/followRequests";
import { openApp } from "./testing/openApp";
import { wholeTitle } from "./testing/wholeTitle";

let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
afterAll(() => server.close());

/** The server in this scene, and a device that knows nothing of it yet. */
const openScene = (scene: string) => {
  // Both steps come before the app opens: answers kept from the scene before would hide requests
  // and differences.
  localStorage.clear();
  server.control.reset({ scene });
  return openApp(server);
};

const names = (titles: { name: string }[]) => titles.map(({ name }) => name);

/**
 * Releases are put in order by id, so two servers may list them differently and still count as
 * equal.
 */
const byId = (a: { id: string }, b: { id: string }) => a.id.localeCompare(b.id);

/** What a user sees of a server in this scene. */
const browse = async (scene: string) => {
  const source = await openScene(scene);
  // The plugin's own list of releases knows more than the library, which answers in its place.
  server.control.fault({ path: "/Velmoria/Requests/ComingSoon", status: 500 });
  const page = async (kind: "movie" | "series", more: Partial<LibraryPageOptions> = {}) => {
    // The options in more come last and win over the defaults. The total counts all matches, not
    // the page: six dramas with start 1 and limit 3 give the second to the fourth, and a total of
    // 6.
    const { items, total } = await source.getLibraryPage(kind, { sort: "az", start: 0, limit: 50, ...more });
    return { total, names: names(items) };
  };
  const [film] = (await source.search("Northlight")).titles;
  const [first] = await source.getLibrary("series");
  const { overview, cast, trailers, runtimeMin, progress } = await wholeTitle(source, film!.id);
  const { name, seasons, nextEpisode } = await wholeTitle(source, first!.id);
  // Holds only what has to be equal in both scenes. Whole titles wouldn't do, since their scores
  // differ with the plugin.
  return {
    series: await page("series"),
    anime: await page("series", { anime: "only" }),
    others: await page("series", { anime: "exclude" }),
    dramas: await page("movie", { genres: ["Drama"], sort: "rating", start: 1, limit: 3 }),
    resume: (await source.getResume()).map(({ titleId, progress }) => [titleId, progress?.label]),
    film: { overview, runtimeMin, place: progress?.label, cast: names(cast), trailers: trailers.map(({ id }) => id) },
    show: {
      name,
      nextEpisode: nextEpisode?.name,
      seasons: seasons.map((season) => [season.number, names(season.episodes)]),
    },
    found: names((await source.search(name)).titles),
    releases: (await source.getReleaseCalendar()).map(({ id, mine, anime }) => ({ id, mine, anime })).sort(byId),
  };
};

test("a server shows the same library with the companion plugin and without", async () => {
  const plain = await browse("plain");
  expect(await browse("plugin")).toEqual(plain);

  // Two empty libraries would be equal too, so the content is checked as well. Anime and the
  // others must add up to all series, with none missing and none twice.
  expect([...plain.anime.names, ...plain.others.names].sort()).toEqual([...plain.series.names].sort());
  expect(plain.dramas).toEqual({ total: 6, names: ["Brightwater", "Saltmarsh", "White Cliff"] });
  expect(plain.film).toMatchObject({ runtimeMin: 20, place: "MOVIE" });
  expect(plain.found).toContain(plain.show.name);
  // Each of these lists could be empty on both servers without the comparison noticing.
  const lists = [plain.anime.names, plain.others.names, plain.resume, plain.film.cast, plain.show.seasons];
  for (const list of [...lists, plain.releases]) expect(list.length).toBeGreaterThan(0);
});

test.each(["plain,large", "large"])("people hide no films from a search (%s)", { timeout: 60_000 }, async (scene) => {
  const source = await openScene(scene);
  const { titles, people } = await source.search("winter");
  // The word matches 120 films and as many people; neither kind may use up the other's places.
  expect([titles.length, people.length]).toEqual([120, 120]);
  expect((await source.search("Edda Marsh")).people).toEqual([]); // who wrote books alone
  // Typed without its accent, the name is still found.
  expect(names((await source.search("almoran")).people)).toEqual(["Beatriz Almorán"]);
  const crime = (await source.search("crime")).titles;
  expect(crime.length).toBeGreaterThan(100);
  // "crime" finds films by their genre, and one of that genre has to come first.
  expect(crime[0]?.genres).toContain("Crime");
});

test.each([
  ["plugin", { tmdb: "7.8", imdb: "8.0", rottenTomatoes: "83%" }, true],
  ["plain", { tmdb: "7.8" }, false],
])("ratings and reviews from outside come with the plugin alone (%s)", async (scene, scores, hasReviews) => {
  const source = await openScene(scene);
  const [film] = (await source.search("Northlight")).titles;
  // Scores may arrive after the title itself, so it is asked for again until they match. Equality
  // also rules out further scores where only one is expected.
  await expect.poll(async () => (await source.getTitle(film!.id)).scores, { timeout: 15_000 }).toEqual(scores);
  expect((await source.getReviews(film!.id)).length > 0).toBe(hasReviews);
});

/**
 * The order within these lists counts, since openHome compares the row ids in sequence.
 */
const ownRows = ["continue", "nextup", "mylist", "because"];
const catalogueRows = ["trending", "top10movies", "top10shows", "latestmovies", "latestshows"];
const topRows = ["topratedmovies", "topratedshows"];

/** Opens the home page until it has all of these rows: some may come late. Answers the requests that it took. */
const openHome = async (scene: string, rowIds: string[]) => {
  const source = await openScene(scene);
  // Following starts once the app is open, so that the count is about the home page.
  const asked = followRequests(server);
  let home: Home | undefined;
  const openRows = async () => {
    home = await source.getHome();
    return home.rows.map(({ id }) => id);
  };
  // Each poll asks for home again, so the count taken afterwards covers all the rounds it took to
  // get the late rows.
  await expect.poll(openRows, { timeout: 15_000 }).toEqual(rowIds);
  const requests = asked().length;

  expect(home?.heroIds).toHaveLength(6);
  await source.getTitles([...home!.heroIds, ...homeTitleIds(home)]);
  expect(asked()).toHaveLength(requests); // its titles came along
  return requests;
};

test("home takes no more requests for 20,000 films than for a few, and fewer with the companion plugin", {
  timeout: 60_000,
}, async () => {
  const rowIds = [...ownRows, ...catalogueRows, ...topRows];
  const few = await openHome("plain", rowIds);
  // Exactly as many, not just about: a request for each film or each page of films would show here
  // at once.
  expect(await openHome("plain,large", rowIds)).toBe(few);
  // With the plugin there are twelve rows instead of eleven, the extra one between the catalogue's
  // and the top rated, and still fewer requests.
  const withPlugin = await openHome("plugin", [...ownRows, ...catalogueRows, "latestnetflix", ...topRows]);
  expect(withPlugin).toBeLessThan(few);
});
