import { useEffect, useEffectEvent, useState } from "react";
import type { Channel } from "../../../source/contract/livetv";
import type { Query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";

/**
 * Reads a guide, and one that failed again with each change of `now`: the server may be back by then. `latest` is the one
 * before for as long as there is no other.
 */
export const useGuide = (query: Query<Channel[]>, now: number) => {
  const { data, error, reload } = useQuery(query);
  const [latest, setLatest] = useState(data);
  if (data && data !== latest) setLatest(data);
  const hasFailed = error !== undefined && !data;
  const retry = useEffectEvent(() => hasFailed && reload());
  // biome-ignore lint/correctness/useExhaustiveDependencies: the time sets the pace
  useEffect(() => void retry(), [now]);
  return { data, latest, hasFailed };
};
