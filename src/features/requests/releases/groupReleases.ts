/*
 * Turns single calendar entries into the rows that the calendar shows. Episodes of one title on
 * one day are folded into a row with a combined label; films and new series keep a row each. All
 * rows are then sorted together.
 */
import { groupBy } from "../../../lib/lists";
import type { CalendarEntry } from "../../../source/contract/calendar";
import { byDay } from "./schedule";

/** What the calendar shows as one line: a film, a new series, or a series' episodes of one day. */
export type ReleaseGroup = {
  key: string;
  date: string;
  kind: CalendarEntry["kind"];
  title: CalendarEntry["title"];
  image: string;
  label: string;
  /** Set when the row holds exactly one episode. */
  episodeId?: string;
  /** 0 for a film or a new series. */
  episodes: number;
  mine: boolean;
  anime: boolean;
  external?: CalendarEntry["external"];
};

export const groupReleases = (entries: readonly CalendarEntry[]): ReleaseGroup[] => {
  const episodes = entries.filter((entry) => entry.kind === "episode");
  // Title and date form the key, so two days of the same series stay two rows.
  const groups = groupBy(episodes, (entry) => `${entry.title.id}|${entry.date}`);
  const rows = [
    ...entries.filter((entry) => entry.kind !== "episode").map(titleRow),
    ...Array.from(groups, ([key, group]) => episodesRow(key, group)),
  ];
  // Within a day the user's own titles come first, then names in alphabetical order.
  return rows.sort(
    (a, b) => byDay(a, b) || Number(b.mine) - Number(a.mine) || a.title.name.localeCompare(b.title.name),
  );
};

const titleRow = (entry: CalendarEntry): ReleaseGroup => ({
  key: entry.id,
  date: entry.date,
  kind: entry.kind,
  title: entry.title,
  image: entry.image,
  label: entry.kind === "movie" ? "MOVIE" : "SERIES PREMIERE",
  episodes: 0,
  mine: entry.mine,
  anime: entry.anime === true,
  ...(entry.external && { external: entry.external }),
});

const episodesRow = (key: string, group: CalendarEntry[]): ReleaseGroup => {
  const first = group[0]!;
  // Only a lone episode keeps its own picture and episodeId. Several share the title's thumb, as
  // no one episode stands for the row.
  const single = group.length === 1;
  return {
    key,
    date: first.date,
    kind: "episode",
    title: first.title,
    image: single ? first.image : first.title.thumb || first.image,
    label: episodesLabel(group),
    ...(single && first.episodeId && { episodeId: first.episodeId }),
    episodes: group.length,
    mine: group.some((entry) => entry.mine),
    anime: group.some((entry) => entry.anime),
    ...(first.external && { external: first.external }),
  };
};

/**
 * Episodes 4 to 6 of season 1 give "S1 · E4–E6 · 3 EPISODES". A missing season counts as 0, while
 * missing episode numbers are left out.
 */
const episodesLabel = (group: CalendarEntry[]) => {
  const seasons = group.map((entry) => entry.seasonNumber ?? 0);
  const numbers = group.flatMap((entry) => entry.episodeNumber ?? []);
  return [span("S", seasons), span("E", numbers), groupNote(group)].filter(Boolean).join(" · ");
};

/** "E4", "E4–E6", or nothing without numbers. */
const span = (letter: string, numbers: number[]) => {
  if (numbers.length === 0) return "";
  const lowest = Math.min(...numbers);
  const highest = Math.max(...numbers);
  // Only the ends are shown: episodes 4 and 6 also read "E4–E6", and the count beside it says two.
  return lowest === highest ? letter + lowest : `${letter}${lowest}–${letter}${highest}`;
};

/**
 * A lone episode shows its name. Without a real one, episode 1 is called a premiere and others get
 * no note.
 */
const groupNote = (group: CalendarEntry[]) => {
  if (group.length > 1) return `${group.length} EPISODES`;
  const { episodeName, episodeNumber } = group[0]!;
  if (episodeName?.trim() && !PLACEHOLDER_NAME.test(episodeName)) return episodeName.toUpperCase();
  return episodeNumber === 1 ? "PREMIERE" : "";
};

/**
 * Matches whole names only: "Episode 4" is a placeholder, "Episode 4: Home" is not.
 */
const PLACEHOLDER_NAME = /^(tba|episode \d+)$/i;
