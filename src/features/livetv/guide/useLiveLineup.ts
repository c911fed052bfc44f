/*
 * Combines two queries, a start that can bring the first channels with a total, and the whole
 * lineup, into one view of what is known. The whole lineup wins as soon as it has data, and until
 * then the start fills in. An error shows only when neither has data and neither is loading.
 */
import type { Channel } from "../../../source/contract/livetv";
import { useNoteOpened } from "../../../source/hooks/useNoteOpened";
import { useQuery } from "../../../source/query/useQuery";
import { lineupQuery, liveStartQuery } from "./liveQueries";

/**
 * One shared array, so the empty result keeps its identity between renders.
 */
const NONE: Channel[] = [];

/** The channels that are known so far: the first ones at once, then all. */
export const useLiveLineup = () => {
  useNoteOpened("live");
  const start = useQuery(liveStartQuery());
  // A failed start counts as well, or the whole lineup would wait for good.
  const hasBegun = start.data !== undefined || start.error !== undefined;
  const all = useQuery(lineupQuery(hasBegun));

  const lineup = all.data ?? undefined;
  const first = start.data;
  return {
    everyChannel: lineup ?? first?.channels ?? NONE,
    total: lineup?.length ?? first?.total ?? 0,
    complete: lineup !== undefined || (first !== undefined && first.channels.length >= first.total),
    isKnown: lineup !== undefined || first !== undefined,
    /** Why there is nothing to show. */
    error: lineup || first || start.loading || all.loading ? undefined : (all.error ?? start.error),
    reload: () => {
      start.reload();
      all.reload();
    },
  };
};
