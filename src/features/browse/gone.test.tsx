/*
 * Opens title, quick, episode and person pages with a read that is refused with a 404, and checks
 * that they say so and stop asking. Each entry of the table takes the mock as `read`, so that one
 * test body can count the calls of any page. The last test follows the Back key instead.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { JellyfinRequestError } from "../../jellyfin/errors";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { series } from "../../source/testing/titles";
import { PersonScreen } from "./person/PersonScreen";
import { openTitlePages } from "./title/testing/titlePages";

afterEach(() => void vi.useRealTimers());

const missing = () => vi.fn().mockRejectedValue(new JellyfinRequestError(404, "/Items/1", ""));
const show = series("show");

test.each([
  ["title", (read: () => Promise<never>) => openTitlePages({ at: "#/title/film", source: { getTitle: read } })],
  ["title", (read: () => Promise<never>) => openTitlePages({ at: "#/quick/film", source: { getTitle: read } })],
  [
    "episode",
    (read: () => Promise<never>) =>
      openTitlePages({ at: "#/episode/show/s1e1", title: show, source: { getEpisodeDetails: read } }),
  ],
  ["person", (read: () => Promise<never>) => drawInApp(<PersonScreen id="ana" />, { source: { getPerson: read } })],
])("a deleted %s says so, and isn't asked for again", async (what, open) => {
  // Set before the page opens, so that a retry it might schedule lands on the fake clock.
  vi.useFakeTimers();
  const read = missing();
  await open(read);
  expect(screen.getByText(`This ${what} isn't here`)).toBeTruthy();
  // Forgets the calls made while opening; the two minutes that follow may add none.
  read.mockClear();
  await act(() => vi.advanceTimersByTimeAsync(120_000));
  expect(read).not.toHaveBeenCalled();
});

test("from a deleted episode the way back leads to its series", async () => {
  await openTitlePages({ at: "#/episode/show/s1e1", title: show, source: { getEpisodeDetails: missing() } });
  fireEvent.click(screen.getByRole("button", { name: "Back" }));
  expect(location.hash).toBe("#/title/show");
});
