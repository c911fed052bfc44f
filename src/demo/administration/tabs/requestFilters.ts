/** What a tab of requests can be narrowed to, and what it says when nothing is left. */
export type RequestFilter<State extends string> = {
  id: string;
  label: string;
  /** Without them, all. */
  states?: readonly State[];
  empty: string;
};

/** A tab tells how many requests wait for an administrator, and then opens on them. */
export const requestsTab = <State extends string>(filters: readonly RequestFilter<State>[], waiting: number) => ({
  view: "list",
  filters: filters.map(({ id, label }) => ({ id, label })),
  defaultFilter: waiting > 0 ? "waiting" : "all",
  ...(waiting > 0 && { badge: waiting > 999 ? "999+" : String(waiting) }),
});

/** The rows that a filter leaves. Whatever isn't a filter shows all. */
export const filtered = <State extends string, Entry extends { state: State }>(
  filters: readonly RequestFilter<State>[],
  wanted: string | undefined,
  entries: readonly Entry[],
  rowOf: (entry: Entry) => object,
) => {
  const { states, empty } = filters.find(({ id }) => id === wanted) ?? filters.at(-1)!;
  return { rows: entries.filter(({ state }) => !states || states.includes(state)).map(rowOf), empty };
};
