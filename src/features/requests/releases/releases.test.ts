import { describe, expect, test } from "vitest";
import type { CalendarEntry } from "../../../source/contract/calendar";
import { comingSoonStandIn, isComingSoonStandIn } from "./comingSoonStandIn";
import { groupReleases } from "./groupReleases";
import { scheduleFor } from "./schedule";
import { searchCalendar } from "./searchCalendar";

const titled = (id: string, name = id) => ({ ...comingSoonStandIn("show", name), id, thumb: `${id}-thumb` });

/**
 * Counts on through the whole file, so two entries for the same title and day still differ in id.
 */
let entries = 0;
/**
 * `more` is spread last and can replace any default, even the title made from `titleId`, as the
 * search cases do.
 */
const release = (titleId: string, date: string, more: Partial<CalendarEntry> = {}): CalendarEntry => ({
  id: `release-${++entries}`,
  date,
  kind: "movie",
  title: titled(titleId),
  image: "still",
  mine: false,
  anime: false,
  ...more,
});

/**
 * A season or number that isn't given is left out as a key, yet it still shows up in the episode
 * id: season 2 without a number gives "a-2-undefined", which the schedule test expects.
 */
const episode = (titleId: string, date: string, season?: number, number?: number, more: Partial<CalendarEntry> = {}) =>
  release(titleId, date, {
    kind: "episode",
    episodeId: `${titleId}-${season}-${number}`,
    ...(season !== undefined && { seasonNumber: season }),
    ...(number !== undefined && { episodeNumber: number }),
    ...more,
  });

describe("rows", () => {
  // "TBA" and "episode 12" count as no name, so the label falls back to PREMIERE for episode 1 and
  // to nothing for episode 4. The episodes 6, 4, 5 come out of order to show that a range runs
  // from the lowest to the highest.
  test.each([
    ["a placeholder name", [episode("a", "2025-01-01", 2, 1, { episodeName: "TBA" })], "S2 · E1 · PREMIERE"],
    ["a numbered name", [episode("a", "2025-01-01", 2, 4, { episodeName: "episode 12" })], "S2 · E4"],
    ["a name", [episode("a", "2025-01-01", 2, 1, { episodeName: "Homecoming" })], "S2 · E1 · HOMECOMING"],
    ["several episodes", [6, 4, 5].map((number) => episode("a", "2025-01-01", 2, number)), "S2 · E4–E6 · 3 EPISODES"],
    ["two seasons", [episode("a", "2025-01-01", 2, 1), episode("a", "2025-01-01", 1, 9)], "S1–S2 · E1–E9 · 2 EPISODES"],
    ["episodes without numbers", [episode("a", "2025-01-01", 1), episode("a", "2025-01-01", 1)], "S1 · 2 EPISODES"],
    ["an episode without anything", [episode("a", "2025-01-01")], "S0"],
  ])("%s", (_, entries, label) => {
    const rows = groupReleases(entries);
    expect(rows).toHaveLength(1);
    expect(rows[0]).toMatchObject({ label, episodes: entries.length });
  });

  test("a lone episode can be opened, a group shows the series", () => {
    // Two days make two rows. Just one of the two entries on the second day is `mine` and `anime`,
    // which is enough to mark the whole group.
    const [single, group] = groupReleases([
      episode("a", "2025-01-01", 1, 1),
      episode("a", "2025-01-02", 1, 2),
      episode("a", "2025-01-02", 1, 3, { mine: true, anime: true }),
    ]);
    expect(single).toMatchObject({ episodeId: "a-1-1", image: "still", mine: false });
    expect(group).toMatchObject({ key: "a|2025-01-02", image: "a-thumb", mine: true, anime: true });
    // The key has to be absent, as a group has no single episode to open.
    expect(group).not.toHaveProperty("episodeId");
  });

  test("come by day, then the user's own, then by name", () => {
    const rows = groupReleases([
      release("zebra", "2025-01-02"),
      release("apple", "2025-01-02"),
      release("mango", "2025-01-02", { kind: "series", mine: true }),
      episode("early", "2025-01-01", 1, 1),
    ]);
    // The day puts "early" first although it was passed last; `mine` then lifts "mango" above
    // "apple", and the name settles the rest.
    expect(rows.map((row) => row.title.id)).toEqual(["early", "mango", "apple", "zebra"]);
    expect(rows.map((row) => row.label)).toEqual(["S1 · E1 · PREMIERE", "SERIES PREMIERE", "MOVIE", "MOVIE"]);
  });
});

test("a schedule holds one title's releases in order", () => {
  // The season 2 entry comes out first because its day is earlier; the other two share day and
  // season, so the episode number decides.
  const releases = [episode("a", "2025-01-02", 1, 2), episode("a", "2025-01-02", 1, 1), episode("a", "2025-01-01", 2)];
  const schedule = scheduleFor([release("b", "2025-01-01"), ...releases], "a");
  expect(schedule.map((entry) => entry.episodeId)).toEqual(["a-2-undefined", "a-1-1", "a-1-2"]);
});

describe("search", () => {
  const today = "2025-06-01";
  const named = (name: string, date = today, more: Partial<CalendarEntry> = {}) =>
    release(name, date, { title: titled(name), ...more });
  // An undefined `limit` lets the default of 8 in `searchCalendar` apply.
  const find = (releases: CalendarEntry[], query: string, limit?: number) =>
    searchCalendar(releases, query, today, limit).map((match) => match.title.name);

  test("ranks the start of the name, then of a word, then the rest", () => {
    // The names go in exactly backwards and share one date, so the rank alone can bring them into
    // this order.
    expect(find([named("Scarface"), named("Blue Car"), named("Cars")], "car")).toEqual([
      "Cars",
      "Blue Car",
      "Scarface",
    ]);
  });

  test("puts the user's own first, then what comes next, then what is over", () => {
    const releases = [
      named("Star over", "2025-01-01"),
      named("Star late", "2025-09-01"),
      named("Star soon", "2025-07-01"),
      named("Star mine", "2025-12-01", { mine: true }),
    ];
    // All four names start with "star" and rank equal. `mine` beats the date, so December comes
    // before July, and a title with nothing ahead goes last despite its early date.
    expect(find(releases, "star")).toEqual(["Star mine", "Star soon", "Star late", "Star over"]);
    expect(find(releases, "star", 2)).toEqual(["Star mine", "Star soon"]);
  });

  test.each([
    ["cafe", "Café Noir"],
    ["CAFÉ noir!", "Cafe Noir"],
    ["進撃", "進撃の巨人"],
    ["война", "Война и мир"],
  ])("%s finds %s", (query, name) => {
    expect(find([named(name)], query)).toEqual([name]);
  });

  test("punctuation alone finds nothing", () => {
    // The query folds to an empty string, which every name starts with, so without the early
    // return in `searchCalendar` everything would match.
    expect(find([named("What?")], " ?! ")).toEqual([]);
  });

  test("a match counts what is ahead and shows the next of it", () => {
    const releases = ["2025-08-01", "2025-05-01", "2025-07-01"].map((date) => episode("Star", date, 1, 1));
    // May is before today and isn't counted; of the two dates ahead, July is the nearer one
    // although August was passed first.
    expect(searchCalendar(releases, "star", today)).toMatchObject([{ next: { date: "2025-07-01" }, upcoming: 2 }]);
  });
});

describe("stand-ins for titles to come", () => {
  // A film's id uses the first number, a show prefers the second and falls back to the first, and
  // the name serves when there is neither.
  test.each([
    ["film" as const, 1, 2, "coming:film:1"],
    ["film" as const, null, 2, "coming:film:Name"],
    ["show" as const, 1, 2, "coming:show:2"],
    ["show" as const, 1, undefined, "coming:show:1"],
    ["show" as const, undefined, undefined, "coming:show:Name"],
  ])("a %s with %s and %s is %s", (kind, tmdbId, tvdbId, id) => {
    const title = comingSoonStandIn(kind, "Name", 2026, "poster", tmdbId, tvdbId);
    expect(title).toMatchObject({ id, upcoming: true, poster: "poster", backdrop: "poster" });
    expect("tmdb" in title).toBe(tmdbId != null);
    expect(isComingSoonStandIn(id)).toBe(true);
  });
});
