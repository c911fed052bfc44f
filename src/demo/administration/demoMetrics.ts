/*
 * Makes up viewing figures for any number of days from a fixed pattern, so the same number gives
 * the same counts whatever the date. Daily plays come first, totals are their sums, and the tables
 * by app, user, platform and method are shares of those totals.
 */
import { addDays } from "../../lib/days";
import type { AdminMetrics, MetricsRow } from "../../source/contract/administration";

const HOURS_A_PLAY = 1.6;

const tenths = (value: number) => Math.round(value * 10) / 10;

/** Of all plays, and of all hours. */
type Share = readonly [name: string, plays: number, hours: number];

const APPS: readonly Share[] = [
  ["Velmoria", 0.38, 0.4],
  ["Jellyfin Android TV", 0.42, 0.45],
  ["Jellyfin Web", 0.2, 0.15],
];
const USERS: readonly Share[] = [
  ["Ada", 0.4, 0.4],
  ["Ben", 0.35, 0.35],
  ["Cleo", 0.25, 0.25],
];
const PLATFORMS: readonly Share[] = [
  ["TV", 0.5, 0.55],
  ["Web", 0.4, 0.35],
  ["Phone or tablet", 0.1, 0.1],
];
const METHODS: readonly Share[] = [
  ["Direct play", 0.8, 0.8],
  ["Transcode", 0.2, 0.2],
];

const TOP_TITLES: readonly MetricsRow[] = [
  { name: "The Paper Lighthouse", type: "Movie", plays: 14, hours: 2.3 },
  { name: "A Lamp for Ostry", type: "Movie", plays: 11, hours: 2.7 },
  { name: "Seven Quiet Winters", type: "Movie", plays: 9, hours: 1.8 },
];

/** What a household watched in the last days. */
export const demoMetrics = (days: number): AdminMetrics => {
  // Cuts off the milliseconds and the zone, leaving date and time in UTC.
  const now = new Date().toISOString().slice(0, "2026-01-01T00:00:00".length);
  const [today = "", time] = now.split("T");
  const daily = Array.from({ length: days }, (_, index) => {
    // Runs through 2 to 10 and repeats after nine days: index 1 gives 2 + 7 = 9, index 2 gives 2 +
    // 14 % 9 = 7.
    const plays = 2 + ((index * 7) % 9);
    // For 30 days the first entry lies 29 days back and the last is today.
    return { date: addDays(today, index + 1 - days), plays, hours: tenths(plays * HOURS_A_PLAY) };
  });
  const plays = daily.reduce((sum, day) => sum + day.plays, 0);
  // Rounded again, because adding tenths leaves small floating-point errors.
  const hours = tenths(daily.reduce((sum, day) => sum + day.hours, 0));
  const rows = (shares: readonly Share[]): MetricsRow[] =>
    shares.map(([name, ofPlays, ofHours]) => ({
      name,
      plays: Math.round(plays * ofPlays),
      hours: Math.round(hours * ofHours),
    }));
  // Needs at least one day, since the start is read from the first entry.
  return {
    available: true,
    days,
    from: daily[0]!.date,
    to: today,
    totals: { plays, hours, users: 6, velmoriaShare: 0.38 },
    peak: { viewers: 4, at: `${addDays(today, -2)}T${time}` },
    daily,
    byApp: rows(APPS),
    byUser: rows(USERS),
    byPlatform: rows(PLATFORMS),
    byMethod: rows(METHODS),
    topTitles: [...TOP_TITLES],
  };
};
