/*
 * Checks both calendars of the demo, releases and anime broadcasts, against a clock that stands
 * still. The demo counts its dates from today, so the fixed day is what makes exact dates possible
 * here. Each case opens a new demo with empty storage.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openDemo } from "../testing/openDemo";

beforeEach(() => {
  localStorage.clear();
  // Months count from 0, so this is noon on 10 February 2026, local time. Only `Date` is faked;
  // real timers go on running, so code that waits still finishes.
  vi.useFakeTimers({ now: new Date(2026, 1, 10, 12), toFake: ["Date"] });
});
afterEach(() => vi.useRealTimers());

test("releases lie around today, whole seasons on one day", async () => {
  const entries = await openDemo().getReleaseCalendar();
  const days = (seriesId: string) => entries.filter(({ title }) => title.id === seriesId).map(({ date }) => date);
  expect(days("tallgrass")).toEqual(["2026-02-07"]);
  // The first comes two days after today and the rest a week apart: 10 + 2 is the 12th, and the
  // fourth falls on 5 March.
  expect(days("quietfloor")).toEqual(["2026-02-12", "2026-02-19", "2026-02-26", "2026-03-05"]);
  // Six entries but a single date: the season is released at once.
  expect([days("emberline").length, new Set(days("emberline"))]).toEqual([6, new Set(["2026-02-20"])]);
  expect(entries.find(({ title }) => title.id === "emberline")).toMatchObject({ seasonNumber: 2, episodeNumber: 1 });
});

test("this season's anime comes weekly, newest first, within the days asked for", async () => {
  const source = openDemo();
  const all = await source.getAnimeEpisodes("2026-01-01", "2026-12-31");
  const numbers = (id: string) => all.filter(({ seriesId }) => seriesId === id).map(({ number }) => number);
  // Weekly from 1 January up to a week after today gives seven, the last on 12 February.
  expect(numbers("tideracers")).toEqual([7, 6, 5, 4, 3, 2, 1]);
  // Episode 12 is three days away, on 13 February. Counting back, episode 6 falls on 2 January,
  // and episode 5 would belong to the season before.
  expect(numbers("moonlitkitchen")).toEqual([12, 11, 10, 9, 8, 7, 6]);
  // The times share one format, so sorting them as text sorts them by time.
  expect(all.map(({ at }) => at)).toEqual(
    all
      .map(({ at }) => at)
      .sort()
      .reverse(),
  );
  // The same day as both ends still finds its episode, so both ends belong to the range.
  expect((await source.getAnimeEpisodes("2026-01-03", "2026-01-03")).map(({ at }) => at)).toEqual([
    "2026-01-03T16:30:00.0000000Z",
  ]);
  expect(await source.getAnimeEpisodes("2025-10-01", "2025-12-31")).toEqual([]);
});
