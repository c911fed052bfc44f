/*
 * Draws HomeScreen in the app over a faked source, and follows it through loading, failing,
 * retrying and refreshing. openHome supplies answers that work, and a test replaces just the calls
 * it is about. Most checks go through cardsIn, which reads a row as the labels of its links, so
 * that order and captions are tested together. Tests that need time to pass switch to fake timers
 * before they open the page.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { episode } from "../../../cards/testing/episodes";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { Home, HomeRow } from "../../../source/contract/home";
import type { Source } from "../../../source/contract/Source";
import { deferred } from "../../../source/testing/deferred";
import { series, title } from "../../../source/testing/titles";
import { HomeScreen } from "./HomeScreen";

// Runs after a failed test too, so that its fake clock doesn't reach the next one.
afterEach(() => void vi.useRealTimers());

const row = (id: string, kind: HomeRow["kind"], ...items: HomeRow["items"]): HomeRow => ({
  id,
  title: id,
  kind,
  items,
});

/**
 * There is no "gone" in here, which is how the tests stand for a title that the server no longer
 * has.
 */
const TITLES = [
  title("film", { logo: "logo.png" }),
  title("other"),
  series("show", { nextEpisode: episode(2, 5, { name: "Thaw" }) }),
];

const openHome = (home: Home, source: Partial<Source> = {}) =>
  drawInApp(<HomeScreen />, {
    source: {
      getHome: async () => home,
      // Answers in the order of TITLES and not of the ids, and leaves out unknown ones. The page
      // has to put its cards in order by the row's items.
      getTitles: async (ids) => TITLES.filter(({ id }) => ids.includes(id)),
      prefetchVersions: () => true,
      ...source,
    },
  });

const cardsIn = (id: string) =>
  within(screen.getByTestId(`row-${id}`))
    .getAllByRole("link")
    .map((card) => card.getAttribute("aria-label"));

test("cards stand for what the server still has, and rows without any are left out", async () => {
  const progress = (episodeId: string) => ({ positionSec: 60, durationSec: 600, episodeId, label: episodeId });
  await openHome({
    heroIds: ["film"],
    rows: [
      row(
        "continue",
        "continue",
        { titleId: "show", progress: progress("S2 · E5") },
        { titleId: "show", progress: progress("S1 · E1") },
      ),
      row("top10movies", "top10", { titleId: "gone" }, { titleId: "other" }, { titleId: "film" }),
      row("latest", "posters", { titleId: "gone" }),
    ],
  });
  // Both cards of the one series are kept, as they stand for different episodes.
  expect(cardsIn("continue")).toEqual(["show, S2 · E5", "show, S1 · E1"]);
  // "gone" was sent first, yet the ranks begin at 1 with the first title that is left.
  expect(cardsIn("top10movies")).toEqual(["Number 1, other", "Number 2, film"]);
  expect(screen.queryByTestId("row-latest")).toBeNull();
  expect(screen.getByTestId("hero-name").textContent).toBe("film");
});

test("next up names the episode that follows, and opens its series there", async () => {
  await openHome({
    heroIds: [],
    rows: [row("nextup", "landscape", { titleId: "show" }, { titleId: "other", caption: "S1 · E2 · NORTH" })],
  });
  expect(screen.getByText("S2 · E5 · THAW")).toBeTruthy();
  expect(screen.getByText("S1 · E2 · NORTH")).toBeTruthy();
  fireEvent.click(screen.getByRole("link", { name: "show, S2 · E5 · THAW" }));
  // The address carries the episode's id after the series, so the page opens at the episode that
  // the caption named.
  expect(location.hash).toBe(`#/title/show/${TITLES[2]?.nextEpisode?.id}`);
});

test("the banner tells of its title as soon as home announces its overview", async () => {
  const home = { heroIds: ["film"], rows: [] };
  // The first call answers and any later one hangs for good. The new overview can therefore only
  // come from reading the titles again, not from a second answer of getHome.
  const getHome = vi.fn(() => new Promise<Home>(() => {})).mockResolvedValueOnce(home);
  let overview = "";
  const { emit } = await openHome(home, { getHome, getTitles: async () => [title("film", { overview })] });
  // Changed at the source alone: the page must still show the old state until "home" is announced.
  overview = "A long way north.";
  expect(screen.queryByText(overview)).toBeNull();
  await act(async () => emit("home"));
  expect(screen.getByText(overview)).toBeTruthy();
});

test("the banner of a home that the device has kept is completed by the new one", async () => {
  const home = { heroIds: ["film"], rows: [] };
  const reading = deferred<Home>();
  let overview = "";
  await openHome(home, {
    queryStore: {
      // Only the key of home finds something in the store, so the titles have to come from the
      // source.
      get: async (key) => (key.includes("|home|") ? home : undefined),
      put: () => {},
      clear: async () => {},
    },
    getHome: () => reading.promise,
    getTitles: async () => [title("film", { overview })],
  });
  // The banner is up while getHome is still pending, which proves that it was drawn from the kept
  // home.
  expect(screen.getByTestId("hero-name")).toBeTruthy();
  overview = "A long way north.";
  // The new home equals the kept one, so the overview appears only if the titles are read again
  // even though the list of heroes is the same.
  await act(async () => reading.resolve(home));
  expect(screen.getByText(overview)).toBeTruthy();
});

test("home that can't load waits, and tries again by itself", async () => {
  vi.useFakeTimers();
  let down = true;
  // Home and its titles fail and recover together, as both go through this one flag.
  const answer = async <T,>(value: T) => {
    if (down) throw new Error("503");
    return value;
  };
  await openHome(
    { heroIds: [], rows: [] },
    {
      getHome: () => answer({ heroIds: [], rows: [row("mylist", "posters", { titleId: "film" })] }),
      getTitles: () => answer(TITLES),
    },
  );
  expect(screen.queryByText("Nothing here yet")).toBeNull();
  down = false;
  // Nobody presses a key here: three seconds on the fake clock have to be enough for a retry.
  await act(() => vi.advanceTimersByTimeAsync(3000));
  expect(cardsIn("mylist")).toEqual(["film"]);
});

test("home says when it or a part of it didn't load, and tries again when asked to", async () => {
  const rows = [row("mylist", "posters", { titleId: "film" })];
  // One answer for each step: a failed request, a home with nothing but the mark of being
  // incomplete, one with a row and the same mark, and at last a complete one. The first two fill
  // the page with the failure, the third shows its row below the gap, and the fourth clears the
  // gap.
  const getHome = vi
    .fn<Source["getHome"]>()
    .mockRejectedValueOnce(new TypeError("Failed to fetch"))
    .mockResolvedValueOnce({ heroIds: [], rows: [], incomplete: true })
    .mockResolvedValueOnce({ heroIds: [], rows, incomplete: true })
    .mockResolvedValue({ heroIds: [], rows });
  await openHome({ heroIds: [], rows: [] }, { getHome });
  const tryAgain = () => act(async () => void fireEvent.click(screen.getByRole("button", { name: "Try again" })));
  expect(screen.getByText("The server can't be reached.")).toBeTruthy();
  await tryAgain();
  expect(screen.getByTestId("home-failed")).toBeTruthy();
  await tryAgain();
  expect(screen.getByTestId("home-gap")).toBeTruthy();
  expect(cardsIn("mylist")).toEqual(["film"]);
  await tryAgain();
  expect(screen.queryByTestId("home-gap")).toBeNull();
});

test("the banner stays when the titles of the rows can't be read", async () => {
  const rows = [row("mylist", "posters", { titleId: "other" })];
  // Fails only when "other" is among the ids. The banner survives just because its titles are
  // asked for apart from those of the rows; a single request for both would lose it.
  const getTitles = async (ids: readonly string[]) => {
    if (ids.includes("other")) throw new Error("503");
    return [title("film")];
  };
  await openHome({ heroIds: ["film"], rows }, { getTitles });
  expect(screen.getByTestId("hero-name").textContent).toBe("film");
  expect(screen.getByTestId("home-gap")).toBeTruthy();
});

test("home that is left open follows what happens elsewhere", async () => {
  vi.useFakeTimers();
  const getHome = vi.fn(async () => ({ heroIds: [], rows: [row("mylist", "posters", { titleId: "film" })] }));
  await openHome({ heroIds: [], rows: [] }, { getHome });
  // Changed after the first draw, so that "other" can only come from a later read.
  getHome.mockResolvedValue({ heroIds: [], rows: [row("mylist", "posters", { titleId: "other" })] });
  await act(() => vi.advanceTimersByTimeAsync(5 * 60_000));
  expect(cardsIn("mylist")).toEqual(["other"]);
});

test("home keeps no room for a banner that it won't have", async () => {
  const { container } = await openHome({ heroIds: [], rows: [row("mylist", "posters", { titleId: "film" })] });
  // Reads the heights set inline; a div without one gives NaN, which counts as 0.
  const heights = [...container.querySelectorAll("div")].map(({ style }) => Number.parseInt(style.height, 10) || 0);
  expect(Math.max(...heights)).toBeLessThan(300); // a card's
});

test("an empty server says so", async () => {
  await openHome({ heroIds: [], rows: [] });
  expect(screen.getByText("Nothing here yet")).toBeTruthy();
});

// With no rows at all, the unread banner is the only sign that the server has something.
test.each([
  ["a row", [row("mylist", "posters", { titleId: "film" })]],
  ["the banner alone", []],
])("a server isn't called empty when the titles of %s can't be read", async (_what, rows) => {
  await openHome({ heroIds: ["film"], rows }, { getTitles: () => Promise.reject(new Error("503")) });
  expect(screen.queryByText("Nothing here yet")).toBeNull();
  expect(screen.getByTestId("home-failed")).toBeTruthy();
});
