/*
 * Opens the episode page at an address and checks what it shows and where its buttons lead. The
 * fake source answers from the same show that the page gets as its series, or rejects to test the
 * ways out. Results are read from the rendered text, the aria attributes and location.hash.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { expect, test } from "vitest";
import { episode, season } from "../../../cards/testing/episodes";
import type { Episode } from "../../../source/contract/titles";
import { series } from "../../../source/testing/titles";
import { version } from "../../../source/testing/version";
import { openTitlePages } from "./testing/titlePages";

/**
 * Three episodes give both ends of a season: the first has none before it, and the third is last
 * and upcoming.
 */
const show = series("show", {
  name: "Show",
  seasons: [season(1, [episode(1, 1), episode(1, 2), episode(1, 3, { upcoming: true })])],
});
/**
 * Answers with the show's own episode, with the given fields laid over it, so a test can add
 * progress without touching the shared show.
 */
const details = (more: Partial<Episode> = {}) => ({
  getVersions: async () => [version("web")],
  getEpisodeDetails: async (id: string) => {
    const found = show.seasons[0]?.episodes.find((one) => one.id === id);
    return { ...(found as Episode), ...more };
  },
});
const button = (name: string) => screen.getByRole("button", { name });
/**
 * A missing aria-disabled counts as enabled. A missing button throws in button(), so it can't pass
 * for an enabled one.
 */
const isDisabled = (name: string) => button(name).getAttribute("aria-disabled") === "true";

test("an episode resumes, and leads to its neighbours without adding to the history", async () => {
  // 900 seconds are 15 minutes, hence the 15:00 expected below.
  await openTitlePages({ at: "#/episode/show/s1e1", title: show, source: details({ progressSec: 900 }) });
  expect(screen.getByTestId("episode-title").textContent).toBe("Part 1");
  expect(screen.getByText("STOPPED AT 15:00")).toBeTruthy();
  expect(isDisabled("Previous")).toBe(true);

  // Counted after the page has opened, so the comparison below sees just what the press on the
  // neighbour adds.
  const entries = history.length;
  fireEvent.click(button("Next episode"));
  // The empty act lets the promises of the next episode settle before the page is read.
  await act(async () => {});
  expect(screen.getByTestId("episode-title").textContent).toBe("Part 2");
  expect(history.length).toBe(entries);
  const more = within(screen.getByTestId("episode-more"));
  expect(more.getByRole("link", { current: true }).getAttribute("aria-label")).toBe("Episode 2, Part 2");

  fireEvent.click(screen.getByTestId("episode-page-play"));
  expect(location.hash).toBe("#/play/show/s1e2");
});

test("an episode that hasn't aired has nothing to play or to mark", async () => {
  await openTitlePages({ at: "#/episode/show/s1e3", title: show, source: details() });
  expect(isDisabled("COMING SOON")).toBe(true);
  expect(isDisabled("Next episode")).toBe(true);
  expect(screen.queryByRole("button", { name: "Mark watched" })).toBeNull();
  expect(screen.queryByRole("radiogroup")).toBeNull();
});

/**
 * Rejects for each id, which leaves the series as the one place to find an episode.
 */
const getEpisodeDetails = async () => Promise.reject(new Error("gone"));

test("an episode that can't be read itself is shown as its series knows it", async () => {
  await openTitlePages({ at: "#/episode/show/s1e2", title: show, source: { ...details(), getEpisodeDetails } });
  expect(screen.getByTestId("episode-title").textContent).toBe("Part 2");
});

// The show has no s9e9, so neither the source nor the series knows it, and Back must still lead to
// the series at both widths.
test.each([390, 1280])("an episode that can't be read at all has a way out at %i pixels", async (width) => {
  await openTitlePages({ at: "#/episode/show/s9e9", title: show, width, source: { getEpisodeDetails } });
  fireEvent.click(button("Back"));
  expect(location.hash).toBe("#/title/show");
});
