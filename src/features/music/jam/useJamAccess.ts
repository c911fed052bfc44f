import { useFeatures } from "../../../source/hooks/useFeatures";
import { useQuery } from "../../../source/query/useQuery";
import { jamAccessQuery } from "../musicQueries";

/** Whether this account may start Jams, and join them. Most may, so that nothing waits for the answer. */
export const useJamAccess = () => {
  const { jams } = useFeatures();
  const { start = true, join = true } = useQuery(jamAccessQuery).data ?? {};
  return { start: jams && start, join: jams && join };
};
