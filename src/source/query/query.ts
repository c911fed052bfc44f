import type { Source } from "../contract/Source";
import type { Topic } from "../contract/topics";

/** What an answer depends on, as it can stand in a key. */
export type QueryDependency = string | number | boolean | null | undefined | readonly QueryDependency[];

export type Query<T> = {
  /** Queries with the same key and dependencies share one answer. */
  key: string;
  deps: readonly QueryDependency[];
  load(source: Source): Promise<T>;
  /** What the Source can tell at once. It is on screen until there is an answer. */
  known?(source: Source): T | undefined;
  /** Changes that the answer follows, beside those announced under its own key. */
  topics?: readonly Topic[];
  /** For how many milliseconds an answer counts as fresh. Without it, every use asks again. */
  staleTime?: number;
  /** Keeps answers on the device, to show them at the next start: for all dependencies, or only the latest of all. */
  persist?: boolean | "latest";
  /** Never shows the answer for other dependencies while the one for these loads. */
  ownAnswerOnly?: boolean;
  /** False asks each time anew, shares nothing and follows no change. */
  live?: boolean;
};

/** One question to the Source: its key, what it follows and how it loads, in one place. */
export const query = <T>({
  deps = [],
  ...rest
}: Omit<Query<T>, "deps"> & Partial<Pick<Query<T>, "deps">>): Query<T> => ({
  deps,
  ...rest,
});
