/*
 * Draws GenreScreen inside the app with a faked getLibraryPage, and checks both what is asked of
 * the source and what is shown for it. openGenre hands back the mock, so that a test can read its
 * calls after the first draw. The tests cover the page of both kinds, the grid of one kind, an
 * empty genre, and a failed read followed by a retry.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { JellyfinRequestError } from "../../../jellyfin/errors";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { LibraryPageOptions } from "../../../source/contract/library";
import { series, title } from "../../../source/testing/titles";
import { GenreScreen } from "./GenreScreen";

const openGenre = async (genre: string, totals = { movie: 1204, series: 1 }) => {
  // One item stands for however many the total claims, and a total of 0 gives an empty list, so
  // that the two agree on whether there is anything.
  const getLibraryPage = vi.fn(async (kind: "movie" | "series", _options: LibraryPageOptions) => ({
    items: totals[kind] ? [kind === "movie" ? title("film") : series("show")] : [],
    total: totals[kind],
  }));
  await drawInApp(<GenreScreen genre={genre} />, { source: { getLibraryPage } });
  return getLibraryPage;
};

test.each([
  ["Krimi", "Crime", ["Crime", "Krimi", "Misdaad"], 14],
  ["Western", "Western", ["Western"], 15],
])("the genre %s is shown as %s", async (name, label, names, others) => {
  const getLibraryPage = await openGenre(name);
  expect(screen.getByTestId("genre-title").textContent).toBe(label);
  const asked = expect.arrayContaining(names);
  // Exactly two calls, one for each kind: the paged grid must not ask for anything while both
  // kinds are listed.
  expect(getLibraryPage.mock.calls.map(([, { genres }]) => genres)).toEqual([asked, asked]);
  expect(screen.getByText("1,204 movies · 1 show")).toBeTruthy();
  // Two steps up from the heading's text is the block that holds the links too. Crime is itself a
  // listed genre and is left out, which makes 14; Western isn't listed, so 15 remain.
  const more = screen.getByText("MORE GENRES").parentElement?.parentElement as HTMLElement;
  expect(within(more).getAllByRole("link")).toHaveLength(others);
});

test("See all opens the grid of one kind at its top", async () => {
  const getLibraryPage = await openGenre("Drama");
  const page = screen.getByRole("main");
  // Scrolled down first, since a page still at 0 would pass the check below without any reset.
  page.scrollTop = 300;
  await act(async () =>
    fireEvent.click(within(screen.getByTestId("genre-shows")).getByRole("button", { name: "See all" })),
  );
  expect(screen.getByTestId("genre-grid-shows")).toBeTruthy();
  expect(page.scrollTop).toBe(0);
  expect(getLibraryPage.mock.lastCall).toMatchObject(["series", { sort: "rating", start: 0 }]);
  await act(async () => fireEvent.click(screen.getByRole("radio", { name: "Newest" })));
  expect(getLibraryPage.mock.lastCall).toMatchObject(["series", { sort: "year", start: 0 }]);
});

test("a genre without titles says so", async () => {
  await openGenre("Western", { movie: 0, series: 0 });
  expect(screen.getByText("Nothing in Western in the library yet.")).toBeTruthy();
});

test("a genre that can't be read says why, and can be tried again", async () => {
  let down = true;
  const getLibraryPage = async () => {
    // The flag is read at each call, so one switch lets later calls succeed. The kind is ignored,
    // which is why both totals come out as 7.
    if (down) throw new JellyfinRequestError(503, "/Items", "");
    return { items: [title("film")], total: 7 };
  };
  await drawInApp(<GenreScreen genre="Western" />, { source: { getLibraryPage } });
  expect(screen.getByText("This genre couldn't load")).toBeTruthy();
  expect(screen.queryByText("FINDING TITLES")).toBeNull();
  down = false;
  await act(async () => fireEvent.click(screen.getByRole("button", { name: "Try again" })));
  expect(screen.getByText("7 movies · 7 shows")).toBeTruthy();
});
