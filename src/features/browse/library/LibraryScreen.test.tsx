/*
 * Draws the library screen in the app around it, with a source whose pages each test makes up, and
 * checks what a user sees against what the source was asked for. `openLibrary` sets this up and
 * returns `lastView`, which reads the options of the latest first page. `press` and `count` work
 * on the drawn screen.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { JellyfinRequestError } from "../../../jellyfin/errors";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { LibraryPage, LibraryPageOptions } from "../../../source/contract/library";
import type { Source } from "../../../source/contract/Source";
import type { Settings } from "../../../source/contract/settings";
import { defaultSettings } from "../../../source/defaultSettings";
import { title } from "../../../source/testing/titles";
import { LibraryScreen } from "./LibraryScreen";

/**
 * The ids run from "film 0" up, so a test can name a single card.
 */
const many = (count: number) => Array.from({ length: count }, (_, place) => title(`film ${place}`));

const openLibrary = async (
  answer: (options: LibraryPageOptions) => LibraryPage,
  settings: Partial<Settings> = {},
  source: Partial<Source> = {},
) => {
  // A mock around the test's own answer, so the options of every request can be read back
  // afterwards.
  const getLibraryPage = vi.fn(async (_kind: string, options: LibraryPageOptions) => answer(options));
  const drawn = await drawInApp(<LibraryScreen kind="movie" />, {
    source: { getLibraryPage, getSettings: async () => ({ ...defaultSettings, ...settings }), ...source },
  });
  // Requests for later pages are left out, so `lastView` tells which view was opened last, however
  // far it was scrolled.
  const firstPages = () => getLibraryPage.mock.calls.map(([, options]) => options).filter(({ start }) => start === 0);
  return { ...drawn, lastView: () => firstPages().at(-1) };
};

const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole("button", { name })));
const count = () => screen.getByTestId("library-count").textContent;

test("a genre is chosen and let go with the same key, and anime shows where it was asked for", async () => {
  const { lastView } = await openLibrary(({ genres }) => ({ items: [], total: genres ? 1 : 2500 }), {
    animeElsewhere: "hide",
  });
  expect(count()).toBe("2,500 titles");
  // No genre means `genres` is undefined rather than an empty list.
  expect(lastView()).toMatchObject({ sort: "az", genres: undefined, anime: "exclude" });
  await press("Comedy");
  expect(count()).toBe("1 title · Comedy");
  // One genre key may stand for several names on the server, hence the loose match.
  expect(lastView()).toMatchObject({ genres: expect.arrayContaining(["Comedy"]), anime: "exclude" });
  await press("Comedy");
  expect(count()).toBe("2,500 titles");
  await press("Anime");
  // Asking for the genre itself lifts the exclusion that "hide" put on the other views.
  expect(lastView()).toMatchObject({ genres: ["Anime"], anime: undefined });
});

test("of a long list only what is near the view is drawn, and assistive technology hears how long it is", async () => {
  // The first answer brings 1000 titles of a total of 20,000, and later ones are empty.
  // `aria-setsize` has to be the total, not the 1000 loaded.
  await openLibrary(({ start }) => ({ items: start === 0 ? many(1000) : [], total: 20_000 }));
  const cards = within(screen.getByTestId("library-grid")).getAllByRole("listitem");
  expect(cards.length).toBeGreaterThan(5);
  expect(cards.length).toBeLessThan(300);
  expect(cards[0]?.getAttribute("aria-setsize")).toBe("20000");
});

test("a card follows what the user does to its title", async () => {
  const saved = title("film 0", { name: "Saved" });
  const getTitles = vi.fn(async () => [saved]);
  const { emit } = await openLibrary(() => ({ items: many(1), total: 1 }), {}, { getTitles });
  // News about the "home" topic alone must not fetch titles again, while news without a topic
  // does, for the ids of the drawn cards.
  await act(async () => emit("home"));
  expect(getTitles).not.toHaveBeenCalled();
  await act(async () => emit());
  expect(getTitles).toHaveBeenCalledWith(["film 0"]);
  expect(screen.getByRole("link", { name: "Saved" })).toBeTruthy();
});

test("an empty genre says so, and a failure can be tried again", async () => {
  // Read at each request, so the server can fail and recover while the screen stays open.
  let down = false;
  await openLibrary(({ genres }) => {
    if (down) throw new JellyfinRequestError(503, "/Users/1/Items?Limit=120", "");
    return { items: genres ? [] : many(3), total: genres ? 0 : 3 };
  });
  await press("Horror");
  expect(screen.getByText("Nothing in Horror in the library yet.")).toBeTruthy();
  down = true;
  // Crime hasn't been opened before, so no titles stand in for it and the failure names the whole
  // page.
  await press("Crime");
  expect(screen.getByText("Movies couldn't load")).toBeTruthy();
  down = false;
  await press("Try again");
  // The retry keeps the chosen genre: Crime now answers with no titles and a total of 0.
  expect(count()).toBe("0 titles · Crime");
});
