import { useRetry } from "../../../source/hooks/useRetry";
import { useSettled } from "../../../source/hooks/useSettled";
import { useQuery } from "../../../source/query/useQuery";
import { useKept } from "../../../ui/visit/useKept";
import { musicSearchQuery } from "../musicQueries";

const PAUSE_MS = 200;

/** Searches at a pause in typing. The last answer stays until there is another. */
export const useMusicSearch = () => {
  const [typed, setTyped] = useKept("search", "");
  const text = useSettled(typed, PAUSE_MS);
  const answer = useQuery(musicSearchQuery(text));
  const { data } = answer;
  // While the next text is searched for, the answer is still the last one's.
  useRetry({ ...answer, data: data?.query === text ? data : undefined });
  const isActive = text !== "";
  return { typed, setTyped, isActive, results: isActive && data?.query !== "" ? data : undefined };
};
