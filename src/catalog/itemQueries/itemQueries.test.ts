/*
 * Pins down the queries that the builders make, without any server. It covers the order, genres
 * and paging of a library, and where later pages and day limits fall for anime episodes and the
 * calendar.
 */
import { describe, expect, test } from "vitest";
import { animeEpisodesQuery } from "./animeItemQueries";
import { calendarQuery } from "./calendarItemQueries";
import { libraryListQuery, libraryQuery } from "./libraryItemQueries";

describe("a library page", () => {
  const page = { sort: "az", start: 40, limit: 20 } as const;

  test("asks for one kind in one order", () => {
    expect(libraryQuery("me", "movie", page)).toMatchObject({ includeItemTypes: "Movie", sortOrder: "Ascending" });
    expect(libraryQuery("me", "series", { ...page, sort: "year" })).toMatchObject({
      includeItemTypes: "Series",
      sortBy: "PremiereDate,ProductionYear,SortName",
      sortOrder: "Descending,Descending,Ascending",
      startIndex: 40,
      limit: 20,
    });
  });

  // Genres are joined with a bar, so a name may itself hold an ampersand or spaces.
  test("asks for any of the genres, or for none at all", () => {
    expect(libraryQuery("me", "movie", { ...page, genres: ["Drama", "War & Politics"] }).genres).toBe(
      "Drama|War & Politics",
    );
    // An empty choice has to leave the key out altogether, not send an empty filter.
    expect(libraryQuery("me", "movie", { ...page, genres: [] })).not.toHaveProperty("genres");
  });

  test("as part of a whole list it stays light", () => {
    expect(libraryListQuery("me", "movie", { sort: "az" }, 2000)).toMatchObject({
      startIndex: 2000,
      limit: 2000,
      fields: "Genres,Tags,ProviderIds,ProductionLocations",
      enableImages: false,
      enableUserData: false,
    });
  });
});

test("later pages begin where the earlier ones ended", () => {
  // Page 2 starts at 2 × 500 = 1000, and the days reach one further on both sides.
  expect(animeEpisodesQuery("me", "2025-10-01", "2025-10-31", 2)).toMatchObject({
    startIndex: 1000,
    minPremiereDate: "2025-09-30T00:00:00Z",
    maxPremiereDate: "2025-11-01T23:59:59Z",
  });
  expect(calendarQuery("me", "movies", "2025-10-01", 1)).toMatchObject({ startIndex: 100, limit: 100 });
});
