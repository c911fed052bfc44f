import { useRetry } from "../../../source/hooks/useRetry";
import type { Query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { useKept } from "../../../ui/visit/useKept";

/** A list of which the home has the beginning: the whole is read once somebody comes near its end. */
export const useWholeList = <List>(
  name: string,
  beginning: List,
  whole: (isWanted: boolean) => Query<List | undefined>,
) => {
  const [isWanted, setWanted] = useKept(name, false);
  const answer = useQuery(whole(isWanted));
  useRetry(answer);
  return { list: answer.data ?? beginning, readOn: () => setWanted(true) };
};
