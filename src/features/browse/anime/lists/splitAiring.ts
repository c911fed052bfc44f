import { DAY_MS, localDay } from "../../../../lib/days";
import { parseAirTime } from "../../../../lib/parseRelease";
import type { AnimeEpisode } from "../../../../source/contract/library";
import type { Title } from "../../../../source/contract/titles";
import { type AnimeSeason, animeSeason } from "./animeSeason";

export const UPCOMING_DAYS = 7;

type AiringSplit = {
  /** Series of which a season began in the broadcast season. */
  fresh: Title[];
  airing: Title[];
  upcoming: { episode: AnimeEpisode; title: Title }[];
};

type Airing = { episode: AnimeEpisode; title: Title; instant: number };

export const splitAiring = (
  episodes: readonly AnimeEpisode[],
  titles: readonly Title[],
  now: number,
  season: AnimeSeason = animeSeason(localDay(now)),
): AiringSplit => {
  const all = airings(episodes, titles);
  const inSeason = all.filter(({ instant }) => {
    const day = localDay(instant);
    return day >= season.start && day <= season.end;
  });
  const premieres = latest(
    seasonOpeners(inSeason).filter(({ episode }) => episode.number <= 1),
    now,
  );
  const lastAirings = latest(inSeason, now);
  const series = [...new Set(inSeason.map(({ title }) => title))];
  return {
    fresh: [...premieres.keys()].sort(latestFirst(premieres)),
    airing: series.filter((title) => !premieres.has(title)).sort(latestFirst(lastAirings)),
    upcoming: all
      .filter(({ instant }) => instant > now && instant <= now + UPCOMING_DAYS * DAY_MS)
      .sort(earliestFirst)
      .map(({ episode, title }) => ({ episode, title })),
  };
};

/** The episodes of known series with a readable time; specials have no place in a broadcast season. */
const airings = (episodes: readonly AnimeEpisode[], titles: readonly Title[]): Airing[] => {
  const series = new Map(titles.filter((title) => title.kind === "series").map((title) => [title.id, title]));
  return episodes.flatMap((episode) => {
    const title = series.get(episode.seriesId);
    const instant = parseAirTime(episode.at);
    return title && instant !== undefined && episode.seasonNumber > 0 ? { episode, title, instant } : [];
  });
};

/** The first episode aired of each season of each series. */
const seasonOpeners = (list: Airing[]) => {
  const openers = new Map<string, Airing>();
  for (const airing of list) {
    const key = `${airing.title.id}|${airing.episode.seasonNumber}`;
    const held = openers.get(key);
    if (!held || earliestFirst(airing, held) < 0) openers.set(key, airing);
  }
  return [...openers.values()];
};

/** When each series last aired, of what has aired by now. */
const latest = (list: Airing[], now: number) => {
  const times = new Map<Title, number>();
  for (const { title, instant } of list) {
    if (instant <= now) times.set(title, Math.max(instant, times.get(title) ?? instant));
  }
  return times;
};

const earliestFirst = (a: Airing, b: Airing) => a.instant - b.instant || a.episode.number - b.episode.number;

const latestFirst = (times: Map<Title, number>) => (a: Title, b: Title) =>
  (times.get(b) ?? 0) - (times.get(a) ?? 0) || a.name.localeCompare(b.name);
