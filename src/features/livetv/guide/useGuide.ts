import { useEffect, useEffectEvent } from "react";
import type { Channel } from "../../../source/contract/livetv";
import type { Query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";

/** Reads a guide, and one that failed again with each change of `now`: the server may be back by then. */
export const useGuide = (query: Query<Channel[]>, now: number) => {
  const { data, error, reload } = useQuery(query);
  const hasFailed = error !== undefined && !data;
  const retry = useEffectEvent(() => hasFailed && reload());
  // biome-ignore lint/correctness/useExhaustiveDependencies: the time sets the pace
  useEffect(() => void retry(), [now]);
  return { data, hasFailed };
};
