/*
 * Checks the assembled catalogue as a whole, because its titles refer to each other, to episodes
 * and to people by plain ids that the compiler cannot follow. Each test builds a new catalogue at
 * a fixed moment, so the dates counted from now can be compared exactly.
 */
import { expect, test, vi } from "vitest";
import { buildCatalog } from "./buildCatalog";

const catalog = (now = "2026-12-01T12:00:00Z") => {
  // This has to come before the build, which reads the clock once and counts arrivals and the
  // coming release from it.
  vi.spyOn(Date, "now").mockReturnValue(Date.parse(now));
  return buildCatalog((fileName) => `/art/${fileName}`);
};

test("whatever a title refers to exists", () => {
  const titles = catalog();
  const all = Object.values(titles);
  expect(all.map((title) => title.kind).filter((kind) => kind === "movie")).toHaveLength(14);
  // Titles with the same id would overwrite each other in the record, and this count would then be
  // too low.
  expect(all).toHaveLength(25);
  for (const title of all) {
    // The key has to be the title's own id.
    expect(titles[title.id]).toBe(title);
    for (const id of title.similarIds) expect(titles, `${title.id} is similar to ${id}`).toHaveProperty(id);
    const episodes = title.seasons.flatMap((season) => season.episodes);
    expect(new Set(episodes.map((episode) => episode.id)).size).toBe(episodes.length);
    for (const season of title.seasons)
      expect(season.episodes.every((episode) => episode.seasonId === season.id && episode.seriesId === title.id)).toBe(
        true,
      );
    // Progress on a series names an episode by an id that is written by hand, apart from the
    // seasons.
    if (title.progress && title.kind === "series")
      expect(episodes.map((episode) => episode.id)).toContain(title.progress.episodeId);
  }
});

test("a person is one record wherever they appear", () => {
  const people = Object.values(catalog()).flatMap((title) => title.cast);
  const credits = (id: string) => people.filter((person) => person.id === id);
  expect(credits("tressel")).toHaveLength(6);
  // The whole record is compared, role included, so one id with two different roles fails.
  for (const person of people) expect(credits(person.id)).toEqual(credits(person.id).map(() => person));
});

test("the newest arrivals come last in the catalogue", () => {
  const arrivals = Object.values(catalog()).flatMap(({ id, addedAt }) => (addedAt ? [{ id, addedAt }] : []));
  expect(arrivals.map(({ id }) => id)).toEqual([
    "lanternharbor",
    "moonlitkitchen",
    "tideracers",
    "papermoon",
    "cloudfarm",
  ]);
  // ISO dates in one format sort as text in the order of time.
  expect(arrivals.map(({ addedAt }) => addedAt)).toEqual(arrivals.map(({ addedAt }) => addedAt).sort());
  expect(arrivals.at(-1)?.addedAt).toBe("2026-11-27T12:00:00.000Z");
});

test.each([
  ["2026-12-01T12:00:00Z", "2027-02-19", 2027],
  ["2026-10-12T23:30:00Z", "2026-12-31", 2026], // already tomorrow in much of the world
])("built at %s, the coming film is out on %s", (now, releaseDate, year) => {
  // The first case crosses into a new year, and the year has to follow the release and not the
  // build.
  expect(catalog(now).northlight3).toMatchObject({ releaseDate, year, upcoming: true });
});
