import { addDays } from "../../../lib/days";
import type { Title } from "../../../source/contract/titles";
import { query } from "../../../source/query/query";
import { loadAnimeCatalog } from "./lists/loadAnimeCatalog";
import { loadAnimeContinue } from "./lists/loadAnimeContinue";
import { loadAnimeQuick } from "./lists/loadAnimeQuick";
import { loadAnimeSeason } from "./lists/loadAnimeSeason";
import { UPCOMING_DAYS } from "./lists/splitAiring";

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
    load: (source) => loadAnimeSeason(source, from, addDays(today, UPCOMING_DAYS)),
  });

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
    load: async (source) => (titleId ? (await source.getTitle(titleId, { quick: true })).overview : ""),
  });
