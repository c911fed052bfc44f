/*
 * Opens the quick dialog over the app and checks which episode Play offers, how leaving affects
 * the address and the history, and what fits at a given width. Queries go through the dialog, so
 * equal names on the screen behind it don't count.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { episode, season } from "../../../cards/testing/episodes";
import { series, title } from "../../../source/testing/titles";
import { version } from "../../../source/testing/version";
import { openTitlePages } from "./testing/titlePages";

/**
 * Looks the dialog up anew on each call, so a test never holds on to one that has been replaced.
 */
const dialog = () => within(screen.getByRole("dialog"));
/**
 * Waits after the click until pending promises have settled, so the next line reads the finished
 * state.
 */
const press = async (name: string | RegExp, role = "button") => {
  fireEvent.click(dialog().getByRole(role, { name }));
  await act(async () => {});
};

/**
 * The first season is where the user stopped, 60 of 600 seconds into s1e2. In the second, s2e1 is
 * watched and s2e2 isn't, so choosing that season should offer s2e2.
 */
const show = series("show", {
  nextEpisode: episode(1, 2),
  progress: { positionSec: 60, durationSec: 600, episodeId: "s1e2", label: "S1 · E2" },
  seasons: [
    season(1, [episode(1, 1, { watched: true }), episode(1, 2)]),
    season(2, [episode(2, 1, { watched: true }), episode(2, 2)]),
  ],
});

test("choosing an episode changes what Play starts, and nothing else", async () => {
  await openTitlePages({ at: "#/quick/show", title: show });
  expect(dialog().getByRole("button", { name: "Resume S1 E2" })).toBeTruthy();
  await press("Season 2", "tab");
  expect(dialog().getByRole("button", { name: "Play S2 E2" })).toBeTruthy();
  // An episode that was watched can still be chosen by hand. The address has to stay the same
  // until Play is pressed.
  await press("Episode 1, Part 1", "radio");
  expect(location.hash).toBe("#/quick/show");
  await press("Play S2 E1");
  expect(location.hash).toBe("#/play/show/s2e1");
});

test("Play goes on with the next season once the last episode of one was seen", async () => {
  // Fake timers let the test pass five seconds at once between the first answer and the event.
  vi.useFakeTimers();
  const seasons = [season(1, [episode(1, 1)]), season(2, [episode(2, 1)])];
  let shown = series("show", { seasons, nextEpisode: episode(1, 1) });
  // getTitle reads the variable at each call, so giving shown a new value changes what the next
  // load returns.
  const { emit } = await openTitlePages({ at: "#/quick/show", source: { getTitle: async () => shown } });
  await act(() => vi.advanceTimersByTimeAsync(5000));
  shown = series("show", { seasons, nextEpisode: episode(2, 1) });
  // The event makes the page ask for the title again. Nothing was chosen by hand, so Play follows
  // nextEpisode from s1e1 to s2e1.
  await act(async () => emit("title:show"));
  expect(dialog().getByRole("button", { name: "Play S2 E1" })).toBeTruthy();
  vi.useRealTimers();
});

test.each([
  ["Close", "#/home"],
  ["Open series", "#/title/show"],
  ["Episode 2 details", "#/episode/show/s1e2"],
])("%s leaves the dialog behind", async (name, address) => {
  // Taken before the dialog opens, so the one entry allowed below is that of the opening itself,
  // and leaving must not add another.
  const before = history.length;
  await openTitlePages({ at: "#/quick/show", title: show });
  await press(name);
  expect(location.hash).toBe(address);
  expect(history.length - before).toBeLessThanOrEqual(1); // the test's own address
});

test("a film tells its best version and its length", async () => {
  // 135 minutes are 2 hours and 15 minutes. Of the two versions, the 4K disc of 42 GB must give
  // the facts, not the web one.
  const film = title("film", { runtimeMin: 135 });
  const getVersions = async () => [version("disc", { resolution: "4K", sizeGb: 42 }), version("web")];
  await openTitlePages({ at: "#/quick/film", title: film, source: { getVersions } });
  for (const text of ["2H15M", "4K", "42 GB"]) expect(dialog().getByText(text)).toBeTruthy();
  expect(dialog().getByRole("button", { name: "Play movie" })).toBeTruthy();
});

// The last number is how many posters are expected: one at 1280 pixels, none at 820.
test.each([
  [1280, 1],
  [820, 0],
])("the poster takes no room from the episodes at %i pixels", async (width, posters) => {
  await openTitlePages({ at: "#/quick/show", title: show, width });
  // queryAll gives an empty list where getBy would throw, so one line can check for both one
  // poster and none.
  expect(dialog().queryAllByRole("img", { name: "show poster" })).toHaveLength(posters);
  expect(dialog().getByRole("radio", { name: "Episode 2, Part 2" })).toBeTruthy();
});
