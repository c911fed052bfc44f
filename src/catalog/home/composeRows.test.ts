import { describe, expect, test } from "vitest";
import type { JellyfinItem } from "../../jellyfin/items";
import { recommendedHomeRows } from "../../source/defaultSettings";
import { episode, film, halfWatched, show } from "../testing/items";
import { composeRows, type RowLists, shownLists } from "./composeRows";
import { featured } from "./ranking";

const noLists: RowLists = {
  resume: [],
  nextUp: [],
  favorites: [],
  latestMovies: [],
  latestShows: [],
  topMovies: [],
  topShows: [],
  similar: [],
};

const on = (id: string, enabled = true) => ({ id, label: "", enabled });
const idsOf = (items: JellyfinItem[] = []) => items.map(({ Id }) => Id).join(" ");
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();

const compose = (rowIds: string[], lists: Partial<RowLists>, discovered: Record<string, JellyfinItem[]> = {}) =>
  composeRows(
    rowIds.map((id) => on(id)),
    { ...noLists, ...lists },
    (id) => discovered[id] ?? [],
  );

describe("what fills a row", () => {
  const rated = [film("fair", { CommunityRating: 6 }), film("unrated"), film("good", { CommunityRating: 8 })];
  const released = [film("old", { ProductionYear: 1980 }), film("new", { PremiereDate: "2020-05-01" })];

  test.each<[string, Partial<RowLists>, string]>([
    ["top10movies", { latestMovies: rated }, "good fair"],
    ["latestshows", { latestShows: released }, "new old"],
    ["topratedmovies", { topMovies: released }, "old new"],
    [
      "trending", // a point of the rating is worth ten days
      {
        latestMovies: [film("older", { CommunityRating: 7, DateCreated: daysAgo(12) })],
        latestShows: [
          show("zero", { CommunityRating: 0, DateCreated: daysAgo(0) }),
          show("unrated", { DateCreated: daysAgo(1) }),
        ],
      },
      "unrated older zero",
    ],
  ])("%s", (rowId, lists, expected) => {
    expect(idsOf(compose([rowId], lists)[0]?.items)).toBe(expected);
  });

  test("titles that the plugin found come first, up to the row's length", () => {
    const found = Array.from({ length: 30 }, (_, index) => film(`found${index}`));
    const [top, latest] = compose(["top10movies", "latestmovies"], { latestMovies: rated }, { top10movies: found });
    expect(top?.items).toEqual(found.slice(0, 10));
    expect(idsOf(latest?.items)).toBe("fair unrated good");
  });
});

test("rows stand as the user has arranged them, without empty and unknown ones", () => {
  const lists = { ...noLists, favorites: [film("a")], topMovies: [film("b")], topShows: [show("c")] };
  const settings = [
    on("topratedmovies"),
    on("latestnetflix"),
    on("constructor"),
    on("topratedshows", false),
    on("mylist"),
  ];
  expect(composeRows(settings, lists, () => []).map(({ id }) => id)).toEqual(["topratedmovies", "mylist"]);
});

test("My List shows all that is in it", () => {
  const favorites = Array.from({ length: 200 }, (_, index) => film(`listed${index}`));
  expect(compose(["mylist"], { favorites })[0]?.items).toEqual(favorites);
});

test("a half-watched episode stands among those to go on with, and next up only where these don't show", () => {
  const lists = { resume: [episode("show", 1, 1)], nextUp: [episode("show", 1, 1), episode("other", 2, 1)] };
  expect(compose(["nextup", "continue"], lists).map(({ items }) => idsOf(items))).toEqual([
    "other-s2-e1",
    "show-s1-e1",
  ]);
  expect(idsOf(compose(["nextup"], lists)[0]?.items)).toBe("show-s1-e1 other-s2-e1");
});

test("every recommended row can be filled", () => {
  const rows = composeRows(recommendedHomeRows, noLists, () => [film("a")]);
  expect(rows.map(({ id }) => id)).toEqual(recommendedHomeRows.map(({ id }) => id));
});

test.each([
  [episode("Northlight", 1, 2), "Because you watched Northlight"],
  [episode("x", 1, 2, { SeriesName: undefined }), "Because you watched"],
  [film("Harbour"), "Because you watched Harbour"],
])("similar titles name what they are like (%#)", (watched, title) => {
  expect(compose(["because"], { resume: [watched], similar: [film("a")] })[0]?.title).toBe(title);
});

test("rows leave out what is hidden, not released or no film, but the user's own list stays whole", () => {
  const hidden = film("hidden");
  const coming = film("coming", { PremiereDate: "2999-01-01" });
  const begun = film("begun", halfWatched);
  const next = episode("show", 1, 1);
  const book = film("book", { ...halfWatched, MediaType: "Book" });
  const all = [hidden, coming, begun, next];
  const lists = { ...noLists, resume: [...all, book], nextUp: all, favorites: all, latestMovies: all };
  const shown = shownLists(lists, (item) => item !== hidden && item !== coming);
  expect([shown.resume, shown.nextUp, shown.favorites, shown.latestMovies]).toEqual([[begun], [next], all, [begun]]);
});

test("a film that lies in two libraries stands once among the newest", () => {
  const copy = (id: string, ProductionYear: number) => film(id, { Name: "Twofold", ProductionYear });
  const latestMovies = [copy("hd", 2021), copy("4k", 2021), copy("remake", 2024)];
  expect(idsOf(shownLists({ ...noLists, latestMovies }, () => true).latestMovies)).toBe("hd remake");
});

test("the newest films and series with art are featured, those with a logo first", () => {
  const titles = (make: typeof film, name: string) =>
    Array.from({ length: 10 }, (_, age) =>
      make(`${name}${age}`, {
        ProductionYear: 2020 - age,
        BackdropImageTags: age === 0 ? [] : ["tag"],
        ImageTags: age % 4 === 3 || age > 7 ? { Logo: "tag" } : {},
      }),
    );
  const heroes = featured({ latestMovies: titles(film, "film").reverse(), latestShows: titles(show, "show") });
  expect(idsOf(heroes)).toBe("film3 film7 show3 show7 film1 film2");
});
