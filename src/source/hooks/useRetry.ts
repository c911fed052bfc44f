import { useEffect, useRef } from "react";
import { isGone } from "../../lib/isGone";
import type { QueryResult } from "../query/useQuery";
import { useOnline } from "./useOnline";

const FIRST_WAIT_MS = 3000;
const LONGEST_WAIT_MS = 60_000;

/** Asks again, ever less often, while a query has failed and its screen has nothing to show. */
export const useRetry = ({ data, error, loading, reload }: QueryResult<unknown>) => {
  const online = useOnline();
  const waited = useRef(0);
  const failed = data === undefined && error !== undefined && !loading && !isGone(error);

  useEffect(() => {
    if (!online) waited.current = 0;
    if (!failed || !online) return;
    const wait = Math.min(LONGEST_WAIT_MS, waited.current * 2 || FIRST_WAIT_MS);
    const timer = setTimeout(() => {
      waited.current = wait;
      reload();
    }, wait);
    return () => clearTimeout(timer);
  }, [failed, online, reload]);
};
