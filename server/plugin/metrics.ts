/*
 * Makes up viewing figures for a number of days up to today. Plays per day follow from the date
 * alone, and hours, shares and top titles are derived from those plays, so the same day gives the
 * same figures on each call. Only the titles come from the library.
 */
import type { AdminMetrics, MetricsDay, MetricsRow } from "../../src/source/contract/administration";
import type { State } from "../state";

const DAY_MS = 86_400_000;

/** A household's habits: more on Fridays and at the weekend, and never quite the same. */
const playsOn = (time: number) => {
  // Counts from Sunday as 0, so 11 is Saturday's.
  const weekday = new Date(time).getUTCDay();
  const usual = [9, 3, 4, 4, 5, 8, 11][weekday]!;
  // Day 20,000 is a Friday: 8 + 0 - 2 = 6 plays. Each 11th day loses 9 more, which is why the
  // result is held at 0 or above.
  const day = Math.floor(time / DAY_MS);
  return Math.max(0, usual + ((day * 7919) % 5) - 2 - (day % 11 === 0 ? 9 : 0));
};

const hoursOf = (plays: number) => Math.round(plays * 7.3) / 10;

const shares = (plays: number, parts: Readonly<Record<string, number>>): MetricsRow[] =>
  Object.entries(parts).map(([name, share]) => {
    // Each part is rounded by itself, so the parts needn't add up to the total: 5 plays split
    // 0.71, 0.19 and 0.1 give 4, 1 and 1.
    const own = Math.round(plays * share);
    return { name, plays: own, hours: hoursOf(own) };
  });

const dateOf = (time: number) => new Date(time).toISOString().slice(0, 10);

/** What was watched in the last days. */
export const metricsOf = ({ library }: State, days: number): AdminMetrics => {
  const today = Date.now();
  const daily: MetricsDay[] = Array.from({ length: days }, (_, index) => {
    // Oldest first: with 3 days, index 0 is two days ago and index 2 is today.
    const time = today - (days - 1 - index) * DAY_MS;
    return { date: dateOf(time), plays: playsOn(time), hours: hoursOf(playsOn(time)) };
  });
  const plays = daily.reduce((sum, day) => sum + day.plays, 0);
  const titles = [...library.items.values()].filter(({ Type }) => Type === "Movie" || Type === "Series").slice(0, 8);
  // Needs at least one day, as reduce without a start value throws on an empty list. Of equal days
  // the earliest wins.
  const busiest = daily.reduce((most, day) => (day.plays > most.plays ? day : most));
  return {
    available: true,
    days,
    from: daily[0]!.date,
    to: daily.at(-1)!.date,
    totals: { plays, hours: hoursOf(plays), users: 3, velmoriaShare: 0.71 },
    peak: { viewers: 3, at: `${busiest.date}T20:41:00` },
    daily,
    byApp: shares(plays, { Velmoria: 0.71, "Jellyfin Web": 0.19, Infuse: 0.1 }),
    byUser: shares(plays, { Ada: 0.46, Ben: 0.33, Cleo: 0.21 }),
    byPlatform: shares(plays, { Television: 0.58, Phone: 0.24, Browser: 0.18 }),
    byMethod: shares(plays, { "Direct play": 0.82, Transcode: 0.18 }),
    topTitles: titles.map(({ Name, Type }, index) => {
      // With 100 plays the titles get 14, 12, 10 and so on; the eighth would reach 0 and is held
      // at 1.
      const own = Math.max(1, Math.round(plays * 0.14) - index * 2);
      return { name: Name ?? "", type: Type, plays: own, hours: hoursOf(own) };
    }),
  };
};
