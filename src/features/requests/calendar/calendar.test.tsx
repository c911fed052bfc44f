/*
 * Tests the calendar in two layers. The helpers for days, labels and months are called directly
 * with fixed values, and the screen is drawn in the app around a fake source and then clicked
 * through. The screen tests share builders for entries, an opener and a press helper. They read
 * the outcome from the texts shown, from the summary or from the location hash.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { addDays, localDay } from "../../../lib/days";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { CalendarEntry } from "../../../source/contract/calendar";
import { series, title } from "../../../source/testing/titles";
import { comingSoonStandIn } from "../releases/comingSoonStandIn";
import { daysAhead, daysBack } from "./agendaDays";
import { CalendarScreen } from "./CalendarScreen";
import { keptCalendar } from "./keptCalendar";
import { kindLabel } from "./kindLabel";
import { stepMonth } from "./months";
import { releaseKind, releaseName } from "./scheduleTexts";

// The kept state belongs to the module and outlives a drawn screen, so a filter chosen in one test
// would otherwise still be set in the next.
beforeEach(() => keptCalendar.clear());

describe("the agenda", () => {
  // A fixed day, as the labels expected below spell out a date.
  const today = "2026-03-14";
  const ahead = (horizon: number, ...inDays: number[]) =>
    daysAhead(
      inDays.map((days) => addDays(today, days)),
      today,
      horizon,
    );

  // From a horizon of 30, days 0 and 5 show and day 45 waits; the next horizon is the larger of 30
  // + 30 and 45 + 1, so 60. When the first release is 100 days off, 60 would still show nothing,
  // so 100 + 1 is taken. With all days shown there is no "later", hence the undefined values.
  test.each([
    ["shows a month, and another one when asked to", 30, [0, 5, 45], 2, "Show later · 1 more day", 60],
    ["leads to the next release, however far", 30, [100, 200], 0, "Next release mon jun 22", 101],
    ["has no more than there is", 60, [0, 5, 45], 3, undefined, undefined],
  ])("%s", (_, horizon, days, shown, label, next) => {
    const found = ahead(horizon, ...days);
    expect([found.shown.length, found.later?.label, found.later?.horizon]).toEqual([shown, label, next]);
  });

  // Four days less the three shown leave one, and the fourth latest is the day that "earlier"
  // leads to.
  test("begins what is over with the latest days", () => {
    const days = ["2026-03-10", "2026-03-11", "2026-03-12", "2026-03-13"];
    expect(daysBack(days, false)).toEqual({
      shown: ["2026-03-13", "2026-03-12", "2026-03-11"],
      earlier: { next: "2026-03-10", label: "Show earlier · 1 more day" },
    });
    expect(daysBack(days, true).shown).toHaveLength(4);
  });
});

// More than one episode makes a season drop, and anime shortens "EPISODE" to "EP". Names that only
// hold a place come out empty, whatever their case.
test("releases say what they are", () => {
  const group = { kind: "episode", episodes: 3, anime: true } as const;
  expect(kindLabel(group)).toBe("ANIME SEASON DROP");
  expect(kindLabel({ ...group, episodes: 1 })).toBe("ANIME EP");
  expect(kindLabel({ kind: "series", episodes: 0, anime: false })).toBe("NEW SHOW");
  expect(releaseKind({ kind: "episode", seasonNumber: 2 })).toBe("S2 · E?");
  expect(
    ["TBA", "episode 12", "Homecoming"].map((episodeName) => releaseName({ kind: "episode", episodeName })),
  ).toEqual(["", "", "Homecoming"]);
});

// A step back from January 2026 makes 2026 × 12 + 0 - 1 = 24311 months, which is 2025 with 11 left
// over.
test("months go on over the turn of the year", () => {
  expect(stepMonth({ year: 2026, month: 11 }, 1)).toEqual({ year: 2027, month: 0 });
  expect(stepMonth({ year: 2026, month: 0 }, -1)).toEqual({ year: 2025, month: 11 });
});

/**
 * The screen isn't handed a day, so its entries are dated from the real local one and the expected
 * texts must hold on whichever day the tests run.
 */
const today = localDay();
/**
 * A film unless told otherwise. The id also names the title, so a test can look for the link
 * "Film".
 */
const entry = (id: string, inDays: number, more: Partial<CalendarEntry> = {}): CalendarEntry => ({
  id,
  date: addDays(today, inDays),
  kind: "movie",
  title: title(id),
  image: "",
  mine: false,
  anime: false,
  ...more,
});

const show = series("Ashgrove");
/**
 * Episodes made here share one show and season, so two on the same day fall into one group.
 */
const episode = (number: number, inDays: number, more: Partial<CalendarEntry> = {}) =>
  entry(`e${number}`, inDays, { kind: "episode", title: show, seasonNumber: 1, episodeNumber: number, ...more });

/**
 * A title that the library lacks. Its id is made of the same kind and number as the external
 * target and reads "coming:film:5".
 */
const coming = entry("new", 1, {
  title: comingSoonStandIn("film", "Salt and Static", 2027, null, 5),
  external: { kind: "film", tmdbId: 5 },
});

/**
 * The source is spread last and merged by hand, so a test can add a search without losing the
 * calendar, or replace the calendar itself.
 */
const open = (releases: CalendarEntry[], more: Parameters<typeof drawInApp>[1] & { titleId?: string } = {}) =>
  drawInApp(<CalendarScreen titleId={more.titleId} />, {
    ...more,
    source: { getReleaseCalendar: async () => releases, ...more.source },
  });

/**
 * The async act lets answers and state changes settle before the next line looks at the screen.
 */
const press = (role: string, name: string | RegExp) =>
  act(async () => void fireEvent.click(screen.getByRole(role, { name })));
const summary = () => screen.getByTestId("calendar-summary").textContent;

// Five entries make four releases, as the two episodes of one day are grouped. "Movies" leaves
// two, the plain film and the coming one, because an anime film doesn't count as a movie here.
// Clearing the kept state by hand plays the part of a change of user.
test("the filter chosen is still there when the calendar is opened anew, until somebody else is signed in", async () => {
  const releases = [episode(1, 2), episode(2, 2), entry("Film", 3), entry("Anime film", 4, { anime: true }), coming];
  const { unmount } = await open(releases);
  expect(summary()).toBe("4 coming up · 0 just released");
  await press("radio", "Movies");
  expect(summary()).toBe("2 coming up · 0 just released");
  unmount();
  const again = await open(releases);
  expect(summary()).toBe("2 coming up · 0 just released");
  again.unmount();
  keptCalendar.clear();
  await open(releases);
  expect(summary()).toBe("4 coming up · 0 just released");
});

// The first screen is drawn without the "upcoming" feature and the second with it, which alone
// changes the text.
test("a server that can't know what is ahead says when releases show", async () => {
  const { unmount } = await open([]);
  expect(screen.getByText("Nothing ahead. Releases show here once their files are on the server.")).toBeTruthy();
  unmount();
  await open([], { features: { upcoming: true } });
  expect(screen.getByText("Nothing on the calendar yet.")).toBeTruthy();
});

test("a month shows the releases of a day, also of one in another month", async () => {
  await open([episode(1, 0), entry("Film", 0)]);
  await press("radio", "Month");
  expect(screen.getByRole("button", { name: /^TODAY .*, 2 releases$/ }).getAttribute("aria-pressed")).toBe("true");
  await press("button", "Next month");
  // The year is optional in the pattern: in December the next month lies in another year.
  await press("button", /^\w{3} \w{3} 10(, \d{4})?, 0 releases$/);
  expect(screen.getByText(/^Nothing out on /)).toBeTruthy();
  await press("button", "Today");
  expect(screen.getByRole("link", { name: "Film" })).toBeTruthy();
});

test("what the library lacks opens its schedule, and what it has its page", async () => {
  await open([coming, episode(1, 0, { episodeId: "s1e1" })]);
  await press("link", "Salt and Static");
  expect(location.hash).toBe("#/calendar/coming%3Afilm%3A5");
  await press("link", "Ashgrove");
  expect(location.hash).toBe("#/title/Ashgrove/s1e1");
});

test("a search leads to a title's schedule; the library's titles come from the text searched last", async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  // The answer has to repeat the text asked for, since the search hook drops titles whose query
  // isn't the settled text.
  const search = vi.fn(async (query: string) => ({ query, titles: [show, title("Glass City")], people: [] }));
  await open([episode(1, 2, { mine: true })], { source: { search } });
  const field = screen.getByTestId("calendar-search");
  const type = (value: string) => act(async () => void fireEvent.change(field, { target: { value } }));
  // One letter is below the least length of two, so the library isn't asked for it.
  await type("x");
  expect(screen.getByText("Nothing matching “x” on the calendar.")).toBeTruthy();
  await type("as");
  // As long as the hook's pause, after which the single search goes out.
  await act(() => vi.advanceTimersByTimeAsync(400));
  expect(search.mock.calls).toEqual([["as", "all"]]);
  // The library finds both titles, but Ashgrove has dates on the calendar and is listed once, from
  // there. Glass City has none and comes after it.
  const found = within(screen.getByTestId("calendar-suggestions")).getAllByRole("button");
  expect(found.map((row) => row.textContent)).toEqual(["Ashgrove1 UPCOMING · NEXT IN 2 DAYS", "Glass CityMOVIE"]);
  await act(async () => void fireEvent.click(found[1]!));
  expect(location.hash).toBe("#/calendar/Glass%20City");
  expect(screen.queryByTestId("calendar-suggestions")).toBeNull();
  vi.useRealTimers();
});

test.each([
  ["a release that has gone from the list", "coming:film:9", "That title isn't on the release calendar any more."],
  ["a title that the library has lost", "gone", "That title isn't in the library."],
  ["a title without dates", "Held", "No upcoming release date listed for Held yet."],
])("the schedule of %s", async (_, titleId, text) => {
  const getTitle = async (id: string) => {
    if (id !== "Held") throw new Error("404");
    return title(id);
  };
  await open([coming], { titleId, source: { getTitle } });
  expect(screen.getByText(new RegExp(`^${text}`))).toBeTruthy();
});

test("a calendar that can't be read says why, and can be asked again", async () => {
  // Only the first read fails, with the TypeError that fetch throws when no connection is made;
  // the retry gets the list.
  const getReleaseCalendar = vi.fn<() => Promise<CalendarEntry[]>>().mockRejectedValueOnce(new TypeError("fetch"));
  getReleaseCalendar.mockResolvedValue([coming]);
  await open([], { source: { getReleaseCalendar } });
  expect(screen.getByText("The server can't be reached.")).toBeTruthy();
  await press("button", "Try again");
  expect(summary()).toBe("1 coming up · 0 just released");
});
