import type { Source } from "../contract/Source";

/** What an answer depends on, as it can stand in a key. */
export type QueryDependency = string | number | boolean | null | undefined | readonly QueryDependency[];

export type QueryOptions = {
  /** Queries with the same key and dependencies share one answer. */
  key: string;
  /** Changes that the answer follows, beside those announced under its own key. */
  topics?: readonly string[];
  /** For how many milliseconds an answer counts as fresh. Without it, every use asks again. */
  staleTime?: number;
  /** Keeps answers on the device, to show them at the next start. */
  persist?: boolean;
  /** Never shows the answer for other dependencies while the one for these loads. */
  ownAnswerOnly?: boolean;
  /** False asks each time anew, shares nothing and follows no change. */
  live?: boolean;
};

export type Query<T> = QueryOptions & {
  deps: readonly QueryDependency[];
  load(source: Source): Promise<T>;
};

/** One question to the Source: its key, what it follows and how it loads, in one place. */
export const query = <T>({
  deps = [],
  ...rest
}: Omit<Query<T>, "deps"> & Partial<Pick<Query<T>, "deps">>): Query<T> => ({
  deps,
  ...rest,
});
