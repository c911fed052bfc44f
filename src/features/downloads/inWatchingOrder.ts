import { groupBy } from "../../lib/lists";

type Downloaded = { titleId: string; episodeLabel?: string };

/** Titles in the order given, each with its episodes as they are watched. */
export const inWatchingOrder = <Item extends Downloaded>(items: readonly Item[]): Item[] =>
  [...groupBy(items, ({ titleId }) => titleId).values()].flatMap((ofTitle) =>
    ofTitle.sort(({ episodeLabel: one = "" }, { episodeLabel: other = "" }) =>
      one.localeCompare(other, undefined, { numeric: true }),
    ),
  );
