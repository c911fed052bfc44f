import type { JellyfinItem } from "../../jellyfin/items";
import type { HomeRow } from "../../source/contract/home";
import type { HomeRowSetting } from "../../source/contract/settings";
import { HOME_ROWS, type LibraryRowId, PLATFORM_ROWS } from "../../source/homeRows";
import { getResumeState } from "../../source/resumeState";
import { uniqueTitles } from "../uniqueTitles";
import type { HomeLists } from "./HomeLists";
import { bestRated, newestFirst, trending } from "./ranking";
import { isEpisode } from "./rowItems";

/** The lists as rows may show them, and titles like the one watched last. */
export type RowLists = HomeLists & { similar: JellyfinItem[] };

type RowRecipe = {
  /** What fills the row unless the companion plugin has found something for it. */
  pick(lists: RowLists): JellyfinItem[];
  most?: number;
  /** Completes the title. */
  subject?(lists: RowLists): string | undefined;
};

const MOST_BEGUN = 12;

const recipes: Record<LibraryRowId, RowRecipe> = {
  continue: { pick: ({ resume }) => resume, most: MOST_BEGUN },
  nextup: { pick: ({ nextUp }) => nextUp },
  mylist: { pick: ({ favorites }) => favorites },
  because: {
    pick: ({ similar }) => similar,
    most: 18,
    subject: ({ resume: [last] }) => last && (isEpisode(last) ? last.SeriesName : last.Name),
  },
  trending: { pick: trending, most: 18 },
  top10movies: { pick: ({ latestMovies }) => bestRated(latestMovies), most: 10 },
  top10shows: { pick: ({ latestShows }) => bestRated(latestShows), most: 10 },
  latestmovies: { pick: ({ latestMovies }) => newestFirst(latestMovies), most: 24 },
  latestshows: { pick: ({ latestShows }) => newestFirst(latestShows), most: 24 },
  topratedmovies: { pick: ({ topMovies }) => topMovies, most: 24 },
  topratedshows: { pick: ({ topShows }) => topShows, most: 24 },
};

const FROM_PLUGIN: RowRecipe = { pick: () => [], most: 24 };

/** A row with the server's items, not yet turned into cards. */
type ItemRow = Omit<HomeRow, "items"> & { items: JellyfinItem[] };

/** The server counts a half-watched episode among the next ones, too. Where both rows show, once is enough. */
const withoutBegun = (lists: RowLists): RowLists => {
  const begun = new Set(lists.resume.slice(0, MOST_BEGUN).map(({ Id }) => Id));
  return { ...lists, nextUp: lists.nextUp.filter(({ Id }) => !begun.has(Id)) };
};

/** The rows that the user has chosen, but for those with nothing to show. */
export const composeRows = (
  settings: readonly HomeRowSetting[],
  allLists: RowLists,
  discovered: (rowId: string) => JellyfinItem[],
): ItemRow[] => {
  const showsBegun = settings.some(({ id, enabled }) => id === "continue" && enabled);
  const lists = showsBegun ? withoutBegun(allLists) : allLists;
  return settings.flatMap(({ id, enabled }) => {
    const row = HOME_ROWS.find((known) => known.id === id);
    if (!row || !enabled) return [];
    const { pick, most, subject } = "fromPlugin" in row ? FROM_PLUGIN : recipes[row.id];
    const found = discovered(id);
    const items = (found.length > 0 ? found : pick(lists)).slice(0, most);
    const title = [row.title, subject?.(lists)].filter(Boolean).join(" ");
    return items.length > 0 ? [{ id, title, kind: row.kind, items }] : [];
  });
};

/** What the server may take long to find. */
const LATE_ROWS: ReadonlySet<string> = new Set(["because", ...PLATFORM_ROWS.map(({ id }) => id)]);

/** Until it has found them, such rows stay in their places as they were `before`. */
export const withLateRows = (settings: readonly HomeRowSetting[], rows: HomeRow[], before: readonly HomeRow[]) =>
  settings.flatMap(({ id, enabled }) => {
    const held = enabled && LATE_ROWS.has(id) ? before : [];
    return rows.find((row) => row.id === id) ?? held.find((row) => row.id === id) ?? [];
  });

/** Books and songs keep a place, too. */
const isVideo = ({ MediaType = "Video" }: JellyfinItem) => MediaType === "Video";

/** Leaves out what rows don't show. The user's own list stays whole. */
export const shownLists = (lists: HomeLists, isShown: (item: JellyfinItem) => boolean): HomeLists => {
  const titles = (items: JellyfinItem[]) => uniqueTitles(items.filter((item) => !isEpisode(item) && isShown(item)));
  return {
    resume: lists.resume.filter((item) => isVideo(item) && getResumeState(item).isResumable && isShown(item)),
    nextUp: lists.nextUp.filter((item) => isEpisode(item) && isShown(item)),
    favorites: lists.favorites,
    latestMovies: titles(lists.latestMovies),
    latestShows: titles(lists.latestShows),
    topMovies: titles(lists.topMovies),
    topShows: titles(lists.topShows),
  };
};
