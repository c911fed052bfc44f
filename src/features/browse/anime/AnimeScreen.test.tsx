/*
 * Draws the anime screen inside the app's router with a made-up source, and checks how its two
 * loads, its filter and its route work together. The screen asks for the first rows and for the
 * whole catalogue through the same getLibraryPage, so the tests tell them apart by page size. Fake
 * timers stand in for the waits, which is why a test has to move the clock itself before it looks
 * at a result that comes late.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { useRouter } from "../../../navigation/Router";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { LibraryPageOptions } from "../../../source/contract/library";
import type { Source } from "../../../source/contract/Source";
import type { TitleKind } from "../../../source/contract/titles";
import { series, title } from "../../../source/testing/titles";
import { AnimeScreen } from "./AnimeScreen";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Drama is on one film and on the series, Comedy on the other film only, so a genre can be seen to
 * cross both kinds and a search can narrow it further.
 */
const FILMS = [title("Red Sea", { genres: ["Drama"] }), title("Blue Sky", { genres: ["Comedy"] })];
const SHOWS = [series("Sea Show", { genres: ["Science Fiction", "Drama"] })];

/**
 * Gives the full list whatever page was asked for; a total equal to its length says that nothing
 * follows.
 */
const pageOf = async (kind: TitleKind) => {
  const items = kind === "movie" ? FILMS : SHOWS;
  return { items, total: items.length };
};

/**
 * A page size of 200 marks the requests for the whole catalogue. If the catalogue's page size
 * changes, this has to change with it, or the tests below can no longer hold back or fail the
 * right requests.
 */
const isWhole = ({ limit }: LibraryPageOptions) => limit === 200;

/**
 * Reads the genre from the route as the app does, so a pressed chip comes back to the screen as a
 * new prop.
 */
const Anime = () => {
  const { route } = useRouter();
  return route.name === "anime" ? <AnimeScreen genre={route.genre} /> : null;
};

/**
 * The given source members are spread last and replace the defaults, so a test names only what it
 * changes.
 */
const openAnime = (source: Partial<Source> = {}, at = "#/anime") =>
  drawInApp(<Anime />, {
    at,
    source: {
      getLibraryPage: pageOf,
      getResume: async () => [],
      getAnimeEpisodes: async () => [],
      getTitle: async (id) => title(id),
      ...source,
    },
  });

/**
 * The async act lets the promises that a click starts settle before the next expectation.
 */
const press = (testID: string) => act(async () => void fireEvent.click(screen.getByTestId(testID)));
const pause = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
/**
 * An empty grid gives an empty list, but a grid that isn't drawn throws; use queryByTestId to
 * check for its absence.
 */
const grid = () =>
  within(screen.getByTestId("anime-grid"))
    .queryAllByRole("link")
    .map((card) => card.getAttribute("aria-label"));

test("the whole catalogue waits for the first rows, though not for ever", async () => {
  const getLibraryPage = vi.fn(pageOf) as ReturnType<typeof vi.fn<Source["getLibraryPage"]>>;
  const asksForAll = () => getLibraryPage.mock.calls.some(([, options]) => isWhole(options));
  // The episodes never arrive, so only the time limit can release the catalogue.
  await openAnime({ getLibraryPage, getAnimeEpisodes: () => new Promise(() => {}) });
  expect(screen.getByTestId("anime-row-top")).toBeTruthy();
  expect(asksForAll()).toBe(false);
  await pause(6000);
  expect(asksForAll()).toBe(true);
  expect(screen.getByTestId("anime-chip-Drama")).toBeTruthy();
});

test("a genre and a search narrow the grid together, and the route keeps the genre", async () => {
  await openAnime();
  await press("anime-chip-Drama");
  expect(location.hash).toBe("#/anime/Drama");
  expect(grid()).toEqual(["Red Sea", "Sea Show"]);
  // The space at the end checks that the search is trimmed: the count below quotes “show” without
  // it.
  fireEvent.change(screen.getByTestId("anime-search"), { target: { value: "show " } });
  // Typing reaches the grid only after a short delay.
  await pause(150);
  expect(grid()).toEqual(["Sea Show"]);
  expect(screen.getByTestId("anime-count").textContent).toBe("1 title · Drama · “show”");
  await press("anime-search-clear");
  // A second press on the chosen chip takes the genre away, and with the search gone too the rows
  // come back.
  await press("anime-chip-Drama");
  await pause(150);
  expect(location.hash).toBe("#/anime");
  expect(screen.queryByTestId("anime-grid")).toBeNull();
});

test("a server's own genre name selects the chip that stands for it", async () => {
  // The route holds the server's name in lower case, while the heading shows the chip's label.
  await openAnime({}, "#/anime/science%20fiction");
  expect(screen.getByRole("heading", { name: "Anime · Sci-Fi" })).toBeTruthy();
  expect(grid()).toEqual(["Sea Show"]);
});

test("without the catalogue the first rows stay, and the genres can be asked for again", async () => {
  let down = true;
  const getLibraryPage: Source["getLibraryPage"] = async (kind, options) => {
    // Only the catalogue fails; the smaller requests of the first rows still get their answer.
    if (down && isWhole(options)) throw new Error("The library is closed.");
    return pageOf(kind);
  };
  await openAnime({ getLibraryPage });
  expect(screen.getByTestId("anime-row-top")).toBeTruthy();
  expect(screen.getByText("Couldn't load the genres: The library is closed.")).toBeTruthy();
  down = false;
  await act(async () => void fireEvent.click(screen.getByRole("button", { name: "Try again" })));
  expect(screen.getByTestId("anime-chip-Comedy")).toBeTruthy();
});

test("when nothing can be loaded the page says so once, and recovers", async () => {
  let down = true;
  const getLibraryPage: Source["getLibraryPage"] = async (kind) => {
    if (down) throw new Error("The library is closed.");
    return pageOf(kind);
  };
  await openAnime({ getLibraryPage });
  expect(
    within(screen.getByTestId("anime-error")).getByText("Couldn't load anime: The library is closed."),
  ).toBeTruthy();
  down = false;
  await act(async () => void fireEvent.click(screen.getByRole("button", { name: "Try again" })));
  // Two films and one series: a single press has brought back the catalogue as well as the page.
  expect(screen.getByTestId("anime-count").textContent).toBe("3 titles");
});

test("on a television the chosen genre stays in view when the banner above it goes", async () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  await openAnime();
  const chip = screen.getByTestId("anime-chip-Drama");
  chip.focus();
  // The spy comes after the focus call, so scrolling caused by focusing the chip isn't counted.
  const show = vi.spyOn(chip, "scrollIntoView");
  await press("anime-chip-Drama");
  expect(show).toHaveBeenCalledExactlyOnceWith({ block: "center" });
});
