import { useMemo, useState } from "react";
import { isGone } from "../../../lib/isGone";
import { useRetry } from "../../../source/hooks/useRetry";
import { useQuery } from "../../../source/query/useQuery";
import { titleQuery } from "../../../source/titleQuery";

/** A page's title. Once all of it has come, nothing keeps room for parts that it lacks while it is read anew. */
export const useTitleOfPage = (id: string) => {
  const answer = useQuery(titleQuery(id));
  useRetry(answer);
  const { data } = answer;
  const [hasCome, setHasCome] = useState(false);
  if (data && !data.loading && !hasCome) setHasCome(true);
  const title = useMemo(() => (data?.loading && hasCome ? { ...data, loading: false } : data), [data, hasCome]);
  return { title, isGone: isGone(answer.error) };
};
