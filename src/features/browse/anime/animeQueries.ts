/*
 * Holds the loaders of the anime page and the queries that give them their keys and lifetimes. The
 * first rows, the catalogue, the begun titles and the season are persisted; the trending, similar
 * and overview answers are not. Where a list of ids or a title may be missing, the query still
 * exists and answers with an empty value without asking the source, so hooks can use it
 * unconditionally.
 */
import { addDays } from "../../../lib/days";
import { unique } from "../../../lib/lists";
import type { RowItem } from "../../../source/contract/home";
import type { AnimeEpisode, LibraryOperations } from "../../../source/contract/library";
import type { Title } from "../../../source/contract/titles";
import { query } from "../../../source/query/query";
import { loadAnimeCatalog } from "./lists/loadAnimeCatalog";
import { loadAnimeQuick } from "./lists/loadAnimeQuick";
import { UPCOMING_DAYS } from "./lists/splitAiring";

/** The anime episodes that premiere between two days, with their series. */
export const loadAnimeSeason = async (
  source: Pick<LibraryOperations, "getAnimeEpisodes" | "getAnimeAmong">,
  from: string,
  to: string,
): Promise<{ episodes: AnimeEpisode[]; series: Title[] }> => {
  const episodes = await source.getAnimeEpisodes(from, to);
  // Specials have season 0 and can't bring a series in by themselves, and a series with several
  // episodes is asked for once.
  const ids = unique(episodes.filter((episode) => episode.seasonNumber > 0).map((episode) => episode.seriesId));
  // With no series to look up, the second request is spared.
  if (ids.length === 0) return { episodes: [], series: [] };
  const series = (await source.getAnimeAmong(ids)).filter((title) => title.kind === "series");
  const known = new Set(series.map((title) => title.id));
  // This filters the full list again, so the specials of a series that is kept are still in it;
  // whoever reads the episodes has to sort them out.
  return { episodes: episodes.filter((episode) => known.has(episode.seriesId)), series };
};

/** The anime among what the user is in the middle of. */
export const loadAnimeContinue = async (
  source: Pick<LibraryOperations, "getResume" | "getAnimeAmong">,
): Promise<{ item: RowItem; title: Title }[]> => {
  const items = await source.getResume();
  if (items.length === 0) return [];
  const anime = await source.getAnimeAmong(items.map((item) => item.titleId));
  const titles = new Map(anime.map((title) => [title.id, title]));
  // Walks the begun items and not the anime, which keeps their order and gives two items of one
  // title an entry each. Items whose title isn't among the anime drop out.
  return items.flatMap((item) => {
    const title = titles.get(item.titleId);
    return title ? [{ item, title }] : [];
  });
};

const TEN_MINUTES = 600_000;

export const animeQuickQuery = query({
  key: "anime:quick",
  persist: true,
  staleTime: TEN_MINUTES,
  load: loadAnimeQuick,
});

/** All anime. It takes many requests, which wait until `mayLoad` for those of the first rows. */
export const animeCatalogQuery = (mayLoad: Promise<void>) =>
  query({
    key: "anime:catalog",
    persist: true,
    staleTime: TEN_MINUTES,
    load: async (source) => {
      // The wait is part of the load, so the query counts as loading meanwhile. The promise has to
      // settle at some point, or the catalogue never arrives, and if it rejects the load fails
      // with it.
      await mayLoad;
      return loadAnimeCatalog(source);
    },
  });

export const animeContinueQuery = query({
  key: "anime:continue",
  persist: true,
  staleTime: 30_000,
  load: loadAnimeContinue,
});

/** What airs from a day on until a week from today. */
export const animeSeasonQuery = (from: string, today: string) =>
  query({
    key: "anime:season",
    deps: [from, today],
    persist: true,
    staleTime: TEN_MINUTES,
    // The end is counted from today and not from the first day, so both are dependencies: a new
    // day needs a new answer even within the same season.
    load: (source) => loadAnimeSeason(source, from, addDays(today, UPCOMING_DAYS)),
  });

/**
 * The ids are joined into one text, so equal lists give equal dependencies: "a" and "b" become
 * "a,b". The same ids in another order count as another list.
 */
export const animeTrendingQuery = (ids: readonly string[]) =>
  query<Title[]>({
    key: "anime:trending",
    deps: [ids.join(",")],
    staleTime: TEN_MINUTES,
    load: async (source) => (ids.length ? source.getTitles(ids) : []),
  });

/** Titles like the one that the user is in the middle of. */
export const animeBecauseQuery = (titleId?: string) =>
  query<Title[]>({
    key: "anime:because",
    deps: [titleId],
    staleTime: TEN_MINUTES,
    load: async (source) => (titleId ? source.getSimilar(titleId) : []),
  });

/** Lists carry no overviews. */
export const animeOverviewQuery = (titleId?: string) =>
  query({
    key: "anime:overview",
    deps: [titleId],
    topics: titleId ? [`title:${titleId}`] : [],
    ownAnswerOnly: true,
    staleTime: 60_000,
    // A single title is asked for just to get its overview, and without an id the answer is an
    // empty text.
    load: async (source) => (titleId ? (await source.getTitle(titleId, { quick: true })).overview : ""),
  });
