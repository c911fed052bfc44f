import { useEffect } from "react";
import type { Recording } from "../../../source/contract/livetv";
import { useQuery } from "../../../source/query/useQuery";
import { recordingsQuery } from "./liveQueries";

/** One that finds no free tuner begins when there is one, and nobody tells the app. */
const LOOK_AGAIN_MS = 20_000;
const NOTHING: readonly Recording[] = [];

/** What is recorded, or will be. */
export const useRecordings = (): readonly Recording[] => {
  const { data = NOTHING, reload } = useQuery(recordingsQuery);
  const hasAny = data.length > 0;
  useEffect(() => {
    if (!hasAny) return;
    const timer = setInterval(reload, LOOK_AGAIN_MS);
    return () => clearInterval(timer);
  }, [hasAny, reload]);
  return data;
};
