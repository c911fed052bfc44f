/*
 * Runs the search screen inside the app with a fake source and fake timers. Each test types or
 * picks a text, lets the typing pause go by and then looks at what is drawn, where the focus is or
 * where the address leads. The screen is drawn from the route, so a search makes the full round
 * through the router and back.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { useRouter } from "../../../navigation/Router";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { Source } from "../../../source/contract/Source";
import { series, title } from "../../../source/testing/titles";
import { SearchScreen } from "./SearchScreen";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Passes the route's query on as the app would, and draws nothing once the route leads elsewhere.
 */
const Search = () => {
  const { route } = useRouter();
  return route.name === "search" ? <SearchScreen query={route.query} /> : null;
};

const openSearch = (search: Source["search"], anime = false) =>
  drawInApp(<Search />, {
    at: "#/search",
    features: { anime },
    source: { search, getRecentSearches: async () => ["nova"] },
  });

/**
 * The async form also lets promises settle between timers, so the answers of the fake source are
 * drawn too.
 */
const pause = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
/**
 * Waits 220 ms, the pause after which `useSearchText` takes the typed text as the one to search
 * for.
 */
const type = async (text: string) => {
  fireEvent.change(screen.getByTestId("search-input"), { target: { value: text } });
  await pause(220);
};

const LIBRARY = [title("Nova"), series("Nova Base"), title("Drift")];
/**
 * The query goes back exactly as it came, since `useSearch` ignores an answer whose query differs
 * from its text.
 */
const find = async (query: string) => ({
  query,
  titles: LIBRARY.filter(({ name }) => name.toLowerCase().includes(query.trim().toLowerCase())),
  people: [],
});

test("results show while the user types, and the genres when the text is gone", async () => {
  await openSearch(find);
  await act(async () => fireEvent.click(screen.getByRole("button", { name: "nova" })));
  await pause(220);
  // "nova" is in "Nova" and "Nova Base" but not in "Drift", which makes 2. "Nova" is the top
  // result as the whole name matches.
  expect(screen.getByText("2 RESULTS")).toBeTruthy();
  expect(screen.getByTestId("search-top-result").getAttribute("aria-label")).toBe("Top result: Nova");
  expect(screen.getByRole("radio", { name: "Shows 1" })).toBeTruthy();

  await type("zzz");
  expect(screen.getByText("Nothing for “zzz”")).toBeTruthy();
  const clear = screen.getByRole("button", { name: "Clear search" });
  // Focused by hand, because `fireEvent.click` doesn't move the focus. The key disappears with the
  // text, and the input must take over.
  clear.focus();
  await act(async () => fireEvent.click(clear));
  expect(document.activeElement).toBe(screen.getByTestId("search-input"));
  await pause(220);
  expect(screen.getByText("BROWSE BY GENRE")).toBeTruthy();
});

test("on a television the focus stays in the field that is typed in, and goes on from a recent search", async () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  await openSearch(find);
  const field = screen.getByTestId("search-input");
  field.focus();
  await type("n");
  await pause(100);
  expect(document.activeElement).toBe(field);

  await type("");
  const recent = screen.getByRole("button", { name: "nova" });
  recent.focus();
  await act(async () => fireEvent.click(recent));
  await pause(220);
  // Leaves time after the results are drawn for the focus to move on to the filter.
  await pause(100);
  expect(document.activeElement).toBe(screen.getByRole("radio", { name: /^All/ }));
});

test("a failed search says so, and goes on by itself", async () => {
  const search = vi.fn<Source["search"]>().mockRejectedValue(new Error("503"));
  await openSearch(search);
  await type("nova");
  expect(screen.getByText("The search failed")).toBeTruthy();
  // The mock answers from here on, and no retry key is pressed. `hasMore` puts the plus after the
  // 2.
  search.mockImplementation(async (query) => ({ ...(await find(query)), hasMore: true }));
  await pause(3000);
  expect(screen.getByText("2+ RESULTS")).toBeTruthy();
});

test.each([
  [true, "#/anime"],
  [false, "#/genre/Anime"],
])("with an anime section: %s, the Anime tile leads to %s", async (anime, address) => {
  await openSearch(find, anime);
  await act(async () => fireEvent.click(screen.getByRole("button", { name: "Browse Anime" })));
  expect(location.hash).toBe(address);
});
