import { useCallback, useEffect, useEffectEvent, useRef, useState } from "react";
import type { Source } from "../contract/Source";
import type { Topic } from "../contract/topics";
import { useSource } from "../SourceProvider";
import { touches } from "./createQueryCache";
import { keepEqual } from "./keepEqual";
import { askQuery, interestsOf, peekQuery, queriesOf, queryKey } from "./queriesOf";
import type { Query } from "./query";

export type QueryResult<T> = {
  /** The last answer. It stays while another loads, and after a failure. */
  data: T | undefined;
  error: unknown;
  loading: boolean;
  reload(): void;
};

/** What stands on screen, and the key of the question that it answers or waits for. */
type Shown<T> = Omit<QueryResult<T>, "reload"> & { key: string };

/** The same record while it tells the same, so that nothing is drawn again for it. */
const withChanges = <T>(before: Shown<T>, changes: Partial<Shown<T>>): Shown<T> => {
  const after = { ...before, ...changes };
  const { key, data, error, loading } = before;
  const isSame = after.key === key && after.data === data && after.error === error && after.loading === loading;
  return isSame ? before : after;
};

/** Asks the Source, and again whenever something changes that the answer depends on. */
export const useQuery = <T>(query: Query<T>): QueryResult<T> => {
  const live = query.live !== false;
  const source = useSource();
  const key = queryKey(source, query.key, query.deps);
  const held = () => (live ? peekQuery(source, query) : undefined);
  /** What may stay on screen while this question is open: the answer to the one before, but never its failure. */
  const carried = ({ data, error, ...before }: Shown<T>) =>
    before.key === key ? { data, error } : { data: query.ownAnswerOnly ? undefined : data, error: undefined };
  const isFresh = (from: Source, key: string) => live && queriesOf(from).fresh(key, query.staleTime ?? 0);

  const [shown, setShown] = useState<Shown<T>>(() => ({
    key,
    data: held(),
    error: undefined,
    loading: !isFresh(source, key),
  }));
  const [round, setRound] = useState(0);
  const askedRound = useRef(0);
  const reload = useCallback(() => setRound((count) => count + 1), []);

  const follow = useEffectEvent((topics: readonly Topic[]) => {
    if (touches(topics, interestsOf(query))) reload();
  });
  useEffect(() => (live ? source.subscribe((topics) => follow(topics)) : undefined), [source, live]);

  const ask = useEffectEvent(async (from: Source, key: string, forced: boolean, isCurrent: () => boolean) => {
    const show = (data: T, loading: boolean) =>
      setShown((before) => {
        const error = loading ? carried(before).error : undefined;
        return withChanges(before, { key, data: keepEqual(before.data, data), error, loading });
      });

    const known = held();
    if (known !== undefined && !forced && isFresh(from, key)) return show(known, false);
    if (known !== undefined) show(known, true);
    else setShown((before) => withChanges(before, { key, ...carried(before), loading: true }));

    try {
      const data = await askQuery(from, query, (kept) => isCurrent() && show(kept, true));
      if (isCurrent()) show(data, false);
    } catch (error) {
      if (isCurrent()) setShown((before) => withChanges(before, { error, loading: false }));
    }
  });

  useEffect(() => {
    let current = true;
    const forced = askedRound.current !== round;
    askedRound.current = round;
    void ask(source, key, forced, () => current);
    return () => {
      current = false;
    };
  }, [source, key, round]);

  // Between a change of what is asked and the effect above, the state still tells of the question before.
  const { data, error, loading } =
    shown.key === key ? shown : { data: held() ?? carried(shown).data, error: undefined, loading: true };
  return { data, error, loading, reload };
};
