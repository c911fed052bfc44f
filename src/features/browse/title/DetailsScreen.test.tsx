/*
 * Opens the title pages at an address with a fake source and checks them as a user meets them: by
 * their buttons, tabs, headings and sheets, and by the address they lead to. Between them the
 * tests cover playing, versions, seasons, reviews, and pages whose data comes late, fails or
 * changes. Where data changes, a test swaps what the source answers and then calls `emit` with a
 * key, which has the page read it anew.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { episode, season } from "../../../cards/testing/episodes";
import type { Episode, Review, Title } from "../../../source/contract/titles";
import { series, title } from "../../../source/testing/titles";
import { version } from "../../../source/testing/version";
import { openTitlePages } from "./testing/titlePages";

// Some tests switch to fake timers, which would otherwise stay on for the tests after them.
afterEach(() => void vi.useRealTimers());

const button = (name: string | RegExp) => screen.getByRole("button", { name });
/**
 * Reads the ARIA attribute, as that is how these keys tell that they are disabled.
 */
const isDisabled = (element: HTMLElement) => element.getAttribute("aria-disabled") === "true";

test("Play starts a film, and the trailer has a key of its own where there is room", async () => {
  const trailers = [{ id: "yt:abc", name: "First look", image: "", durationSec: 0 }];
  const film = title("film", { runtimeMin: 95, trailers });
  const { unmount } = await openTitlePages({ at: "#/title/film", title: film });
  fireEvent.click(button("Trailer"));
  // The colon in the trailer's id is escaped in the address, so "yt:abc" becomes "yt%3Aabc".
  expect(location.hash).toBe("#/play/film?trailer=yt%3Aabc");
  // Without this both pages would be in the document, and a lookup by name would find the first
  // one's keys as well.
  unmount();

  // At a width of 390 there is no room for the key, and the trailer is reached through its row
  // further down.
  await openTitlePages({ at: "#/title/film", title: film, width: 390 });
  expect(screen.queryByRole("button", { name: "Trailer" })).toBeNull();
  const trailerRow = within(screen.getByRole("group", { name: "Trailers" }));
  expect(trailerRow.getByRole("button", { name: "Play First look" })).toBeTruthy();
  fireEvent.click(button("Play"));
  expect(location.hash).toBe("#/play/film");
});

test("a series whose next episode hasn't aired can't be played yet", async () => {
  // The same episode is the next one and the only one of its season, so no other can be offered in
  // its place.
  const next = episode(1, 2, { upcoming: true });
  await openTitlePages({
    at: "#/title/show",
    title: series("show", { nextEpisode: next, seasons: [season(1, [next])] }),
  });
  // `getAllByRole` throws when there is no such key, so the check with `every` can't pass on an
  // empty list.
  const keys = screen.getAllByRole("button", { name: "COMING SOON" });
  expect(keys.every(isDisabled)).toBe(true);
  expect(screen.queryByRole("button", { name: "Mark episode 2 watched" })).toBeNull();
});

test("a title that a list has brought can be played before the server has answered", async () => {
  const film = title("film", { loading: true });
  // This promise never settles, so all that the page shows comes from `knownTitle`.
  const getTitle = () => new Promise<never>(() => {});
  await openTitlePages({ at: "#/title/film", source: { getTitle, knownTitle: () => film } });
  fireEvent.click(button("Play movie"));
  expect(location.hash).toBe("#/play/film");
});

test("a page that can't load keeps its way back, and tries again by itself", async () => {
  vi.useFakeTimers();
  const getTitle = vi.fn<() => Promise<Title>>().mockRejectedValue(new Error("Jellyfin request failed: 503"));
  await openTitlePages({ at: "#/title/film", width: 390, source: { getTitle } });
  expect(button("Back")).toBeTruthy();
  // The page may say that it failed, but the server's own message isn't shown to the user.
  expect(screen.queryByText(/503/)).toBeNull();

  getTitle.mockResolvedValue(title("film", { name: "Found" }));
  // Nothing is pressed: 3 seconds are enough for the page to ask again and get the title.
  await act(() => vi.advanceTimersByTimeAsync(3000));
  expect(screen.getByRole("heading", { name: "Found" })).toBeTruthy();
});

// In the first row a title is still loading and then complete; in the second it is complete and
// then loading again. Neither has trailers, so the Trailer key is there only if the first reading
// was unfinished, and it has to stay as it was after the second.
test.each([
  ["arrives", [true, false], true],
  ["is read anew", [false, true], false],
])("keys don't move while the rest of a title %s", async (_when, loading, keepsTrailerKey) => {
  let film = title("film", { loading: loading[0] });
  const { emit } = await openTitlePages({ at: "#/title/film", source: { getTitle: async () => film } });
  const trailerKey = () => screen.queryByRole("button", { name: "Trailer" });
  expect(trailerKey() !== null).toBe(keepsTrailerKey);
  // The new name shows that the second reading has been drawn, so the check on the key isn't made
  // too early.
  film = title("film", { name: "Film", loading: loading[1] });
  await act(async () => emit("title:film"));
  expect(screen.getByRole("heading", { name: "Film" })).toBeTruthy();
  expect(trailerKey() !== null).toBe(keepsTrailerKey);
});

test("the best version is lit, also one that is found late, until the user chooses", async () => {
  let versions = [version("web", { resolution: "1080p" })];
  const film = title("versions");
  // Reads the variable at each call, so a later assignment changes what the source answers next.
  const source = { getVersions: async () => versions };
  const { emit, unmount } = await openTitlePages({ at: "#/title/versions", title: film, source });
  const lit = () => screen.getByRole("radio", { checked: true }).getAttribute("aria-label");
  expect(screen.getByText("1 SOURCE · BEST FIRST")).toBeTruthy();
  expect(lit()).toBe("1080p web 8 GB");

  versions = [version("disc", { resolution: "4K" }), ...versions];
  await act(async () => emit("versions"));
  // Nothing has been chosen by hand yet, so the light moves from the 1080p version to the better
  // 4K one.
  expect(lit()).toBe("4K disc 8 GB");
  fireEvent.click(screen.getByRole("switch", { name: "Use 1080p web" }));
  expect(lit()).toBe("1080p web 8 GB");

  unmount();
  // Opened anew with both versions there, the page still lights the chosen 1080p and not the best
  // one.
  await openTitlePages({ at: "#/title/versions", title: film, source });
  expect(lit()).toBe("1080p web 8 GB");
});

test("an episode opens in the address, with its versions, and closes again", async () => {
  const show = series("show", { seasons: [season(1, [episode(1, 1)]), season(2, [episode(2, 1)])] });
  const source = { getVersions: async () => [version("web")] };
  // The address names season 2, episode 1, so the page opens on the second season with that
  // episode unfolded.
  await openTitlePages({ at: "#/title/show/s2e1", title: show, source });
  expect(screen.getByRole("tab", { selected: true }).getAttribute("aria-label")).toBe("Season 2");
  expect(screen.getByRole("radiogroup", { name: "Versions for E1" })).toBeTruthy();

  fireEvent.click(screen.getByRole("button", { expanded: true }));
  // An empty `act` lets pending promises and the updates they cause finish before the checks.
  await act(async () => {});
  expect(location.hash).toBe("#/title/show");
  // Without an episode in the address the page goes back to the season it would open with, here
  // the first.
  expect(screen.getByRole("tab", { selected: true }).getAttribute("aria-label")).toBe("Season 1");
  expect(screen.queryByRole("button", { expanded: true })).toBeNull();
});

test("the season that somebody looks at stays when the series goes on with the next one", async () => {
  vi.useFakeTimers();
  const seasons = [season(1, [episode(1, 1)]), season(2, [episode(2, 1)])];
  let show = series("show", { seasons, nextEpisode: episode(1, 1) });
  const { emit } = await openTitlePages({ at: "#/title/show", source: { getTitle: async () => show } });
  // Time passes on the page before the change, so season 1 counts as the one being looked at.
  await act(() => vi.advanceTimersByTimeAsync(5000));
  show = series("show", { seasons, nextEpisode: episode(2, 1) });
  await act(async () => emit("title:show"));
  // The Play key follows the new next episode to season 2, while the selected tab stays on season
  // 1.
  expect(button("Play S2 E1")).toBeTruthy();
  expect(screen.getByRole("tab", { selected: true }).getAttribute("aria-label")).toBe("Season 1");
});

test("a link to an episode leads to its season, however late the server tells of it", async () => {
  vi.useFakeTimers();
  // Season 2 arrives without episodes, so the page can learn of s2e1 only from `getEpisode`, which
  // takes 5 seconds. The 6 seconds below outlast it.
  const show = series("show", { seasons: [season(1, [episode(1, 1)]), season(2, [])] });
  const getEpisode = () => new Promise<Episode>((answer) => setTimeout(() => answer(episode(2, 1)), 5000));
  await openTitlePages({ at: "#/title/show/s2e1", title: show, source: { getEpisode } });
  await act(() => vi.advanceTimersByTimeAsync(6000));
  expect(screen.getByRole("tab", { selected: true }).getAttribute("aria-label")).toBe("Season 2");
});

test("a refused change leaves an episode as it was", async () => {
  const setEpisodeWatched = vi.fn().mockRejectedValue(new Error("refused"));
  await openTitlePages({
    at: "#/title/show",
    title: series("show", { seasons: [season(1, [episode(1, 1)])] }),
    source: { setEpisodeWatched },
  });
  fireEvent.click(button("Mark episode 1 watched"));
  // Lets the refusal arrive, after which the key must be back at not pressed.
  await act(async () => {});
  expect(setEpisodeWatched).toHaveBeenCalledWith("s1e1", true);
  expect(button("Mark episode 1 watched").getAttribute("aria-pressed")).toBe("false");
});

/**
 * Excerpt and body are different texts, so a test can tell a folded review from an open one.
 * `more` comes last and overrides the defaults.
 */
const review = (id: string, more: Partial<Review> = {}): Review => ({
  id,
  source: "audience",
  outlet: "TMDB",
  author: id,
  score: 7,
  date: "",
  excerpt: `${id} in short`,
  body: `all that ${id} says`,
  ...more,
});

test("scores and reviews lead to the same sheet, which Escape closes alone", async () => {
  const film = title("film", { scores: { imdb: "7.3", rottenTomatoes: "93%" } });
  const reviews = [review("Ida"), review("Post", { source: "critic", fresh: true })];
  await openTitlePages({ at: "#/title/film", title: film, source: { getReviews: async () => reviews } });

  fireEvent.click(button("ROTTEN TOMATOES 93%, open reviews"));
  // A function, because the sheet closes and opens again during the test and has to be looked up
  // each time.
  const sheet = () => within(screen.getByRole("dialog", { name: "film reviews" }));
  // This score belongs to the critics, so the sheet opens on their one review, and Ida's from the
  // audience isn't in it.
  expect(sheet().getByRole("radio", { checked: true }).textContent).toBe("Critics 1");
  expect(sheet().queryByText("Ida in short")).toBeNull();
  fireEvent.keyDown(window, { key: "Escape" });
  expect(screen.queryByRole("dialog")).toBeNull();
  // Escape was used up by the sheet, and the page beneath it is still open at its address.
  expect(location.hash).toBe("#/title/film");

  // Ida is in the audience, so the same sheet now shows that side, with the pressed review already
  // unfolded. Pressing it there folds it again.
  fireEvent.click(button("Review by Ida, TMDB"));
  expect(sheet().getByText("all that Ida says")).toBeTruthy();
  fireEvent.click(sheet().getByRole("button", { name: "Review by Ida" }));
  expect(sheet().queryByText("all that Ida says")).toBeNull();
});

test("a score opens the reviews that there are", async () => {
  const film = title("film", { scores: { rottenTomatoes: "93%" } });
  // There is no critic's review here, so the critics' score must lead to the audience's instead of
  // to an empty list.
  await openTitlePages({ at: "#/title/film", title: film, source: { getReviews: async () => [review("Ida")] } });
  fireEvent.click(button("ROTTEN TOMATOES 93%, open reviews"));
  expect(within(screen.getByRole("dialog")).getByText("Ida in short")).toBeTruthy();
});

test("a score that nobody explains promises no reviews", async () => {
  await openTitlePages({ at: "#/title/film", title: title("film", { scores: { imdb: "7.3" } }) });
  // The score itself is still shown, as its label and value in one text, but without the hint that
  // it can be pressed.
  expect(screen.getByRole("group", { name: "Ratings" }).textContent).toBe("IMDB7.3");
  expect(screen.queryByText("TAP A SCORE FOR REVIEWS")).toBeNull();
});
