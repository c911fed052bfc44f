import { foldName } from "../../../lib/foldName";
import { groupBy } from "../../../lib/lists";
import type { CalendarEntry } from "../../../source/contract/calendar";
import { byDay } from "./schedule";

export type CalendarMatch = {
  title: CalendarEntry["title"];
  /** The title's next release, or its last one when none is ahead. */
  next: CalendarEntry;
  /** How many releases are ahead, today's included. */
  upcoming: number;
  mine: boolean;
};

export const searchCalendar = (
  entries: readonly CalendarEntry[],
  query: string,
  today: string,
  limit = 8,
): CalendarMatch[] => {
  const wanted = foldName(query);
  if (!wanted) return [];
  const matches: (CalendarMatch & { rank: number })[] = [];
  for (const [, releases] of groupBy(entries, (entry) => entry.title.id)) {
    const rank = matchRank(foldName(releases[0]!.title.name), wanted);
    if (rank !== null) matches.push({ ...toMatch(releases, today), rank });
  }
  return matches
    .sort(
      (a, b) =>
        a.rank - b.rank ||
        Number(b.mine) - Number(a.mine) ||
        Number(b.upcoming > 0) - Number(a.upcoming > 0) ||
        byDay(a.next, b.next) ||
        a.title.name.localeCompare(b.title.name),
    )
    .slice(0, limit)
    .map(({ rank, ...match }) => match);
};

const toMatch = (releases: CalendarEntry[], today: string): CalendarMatch => {
  const ordered = [...releases].sort(byDay);
  const ahead = ordered.filter((entry) => entry.date >= today);
  return {
    title: releases[0]!.title,
    next: ahead[0] ?? ordered.at(-1)!,
    upcoming: ahead.length,
    mine: releases.some((entry) => entry.mine),
  };
};

/** 0 at the start of the name, 1 at the start of a later word, 2 within a word. */
const matchRank = (name: string, wanted: string) => {
  if (name.startsWith(wanted)) return 0;
  if (name.includes(` ${wanted}`)) return 1;
  return name.includes(wanted) ? 2 : null;
};
