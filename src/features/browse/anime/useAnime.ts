import { useEffect, useMemo, useState } from "react";
import { createGate } from "../../../lib/createGate";
import type { Title } from "../../../source/contract/titles";
import { useRetry } from "../../../source/hooks/useRetry";
import { useToday } from "../../../source/hooks/useToday";
import { useQuery } from "../../../source/query/useQuery";
import {
  animeBecauseQuery,
  animeCatalogQuery,
  animeContinueQuery,
  animeQuickQuery,
  animeSeasonQuery,
} from "./animeQueries";
import { animeRows, becauseAnime } from "./lists/animeRows";
import { animeSeason } from "./lists/animeSeason";
import { splitAiring } from "./lists/splitAiring";

/** A promise that resolves once `isOpen`, and after `latestMs` all the same. */
const useGate = (isOpen: boolean, latestMs: number) => {
  const [gate] = useState(createGate);
  useEffect(() => {
    if (isOpen) gate.open();
  }, [gate, isOpen]);
  useEffect(() => {
    const timer = setTimeout(gate.open, latestMs);
    return () => clearTimeout(timer);
  }, [gate, latestMs]);
  return gate.opened;
};

const CATALOG_WAIT_MS = 6000;
const NONE: readonly Title[] = [];

/** All that the anime section shows. The first rows come from a few small answers, the genres from the whole catalogue. */
export const useAnime = () => {
  const today = useToday();
  const { now, season } = useMemo(() => ({ now: Date.now(), season: animeSeason(today) }), [today]);

  const quick = useQuery(animeQuickQuery);
  const begun = useQuery(animeContinueQuery);
  const airing = useQuery(animeSeasonQuery(season.start, today));
  const mayLoadAll = useGate(!quick.loading && !begun.loading && !airing.loading, CATALOG_WAIT_MS);
  const catalog = useQuery(animeCatalogQuery(mayLoadAll));
  useRetry(quick);
  useRetry(begun);
  useRetry(airing);
  useRetry(catalog);

  const base = begun.data?.[0]?.title;
  const similar = useQuery(animeBecauseQuery(base?.id)).data;

  const titles = catalog.data?.titles;
  const pool = quick.data?.pool ?? titles ?? NONE;
  const rows = useMemo(() => animeRows(pool), [pool]);
  const ids = useMemo(() => new Set((titles ?? pool).map(({ id }) => id)), [titles, pool]);
  const split = useMemo(
    () => splitAiring(airing.data?.episodes ?? [], airing.data?.series ?? [], now, season),
    [airing.data, now, season],
  );
  const isCatalogPending = !titles && !catalog.error;
  const hasFailed = !quick.data && !titles && Boolean(quick.error) && Boolean(catalog.error);
  const state = quick.data || titles ? "ready" : hasFailed ? "failed" : "loading";

  const countOf = (kind: Title["kind"]) => titles?.filter((title) => title.kind === kind).length ?? 0;

  return {
    state,
    quick,
    catalog,
    isCatalogPending,
    ids,
    isEmpty: pool.length === 0,
    added: quick.data?.added.length ? quick.data.added : rows.added,
    rows,
    season,
    airing: split,
    begun: begun.data ?? [],
    because: { base, titles: base && similar ? becauseAnime(similar, ids, base.id) : NONE },
    totals: {
      movies: quick.data?.movieTotal ?? countOf("movie"),
      shows: quick.data?.showTotal ?? countOf("series"),
    },
  } as const;
};

export type Anime = ReturnType<typeof useAnime>;
