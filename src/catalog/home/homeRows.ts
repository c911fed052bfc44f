import type { JellyfinItem } from "../../jellyfin/items";
import type { HomeRow, HomeRowKind } from "../../source/contract/home";
import type { HomeRowSetting } from "../../source/contract/settings";
import { getResumeState } from "../../source/resumeState";
import { PLATFORM_ROWS } from "./discoveryRows";
import type { HomeLists } from "./HomeLists";
import { bestRated, newestFirst, trending } from "./ranking";
import { isEpisode } from "./rowItems";

/** The lists as rows may show them, and titles like the one watched last. */
export type RowLists = HomeLists & { similar: JellyfinItem[] };

type PickItems = (lists: RowLists) => JellyfinItem[];

type RowRecipe = {
  title: string;
  /** Completes the title. */
  subject?(lists: RowLists): string | undefined;
  kind: HomeRowKind;
  most?: number;
  /** What fills the row unless the companion plugin has found something for it. */
  pick: PickItems;
};

const posters = (title: string, most: number, pick: PickItems): RowRecipe => ({ title, kind: "posters", most, pick });
const top10 = (title: string, pick: PickItems): RowRecipe => ({ title, kind: "top10", most: 10, pick });

const recipes = new Map<string, RowRecipe>([
  ["continue", { title: "Continue watching", kind: "continue", most: 12, pick: ({ resume }) => resume }],
  ["nextup", { title: "Next up", kind: "landscape", pick: ({ nextUp }) => nextUp }],
  ["mylist", { title: "My List", kind: "posters", pick: ({ favorites }) => favorites }],
  [
    "because",
    {
      title: "Because you watched",
      subject: ({ resume: [last] }) => last && (isEpisode(last) ? last.SeriesName : last.Name),
      kind: "landscape",
      most: 18,
      pick: ({ similar }) => similar,
    },
  ],
  ["trending", posters("Trending now", 18, trending)],
  ["top10movies", top10("Top 10 movies", ({ latestMovies }) => bestRated(latestMovies))],
  ["top10shows", top10("Top 10 shows", ({ latestShows }) => bestRated(latestShows))],
  ["latestmovies", posters("Latest movies", 24, ({ latestMovies }) => newestFirst(latestMovies))],
  ["latestshows", posters("Latest shows", 24, ({ latestShows }) => newestFirst(latestShows))],
  ["topratedmovies", posters("Top rated movies", 24, ({ topMovies }) => topMovies)],
  ["topratedshows", posters("Top rated shows", 24, ({ topShows }) => topShows)],
  ...PLATFORM_ROWS.map(({ id, title }) => [id, posters(title, 24, () => [])] satisfies [string, RowRecipe]),
]);

/** A row with the server's items, not yet turned into cards. */
type ItemRow = Omit<HomeRow, "items"> & { items: JellyfinItem[] };

/** The server counts a half-watched episode among the next ones, too. Where both rows show, once is enough. */
const withoutBegun = (lists: RowLists): RowLists => {
  const begun = new Set(lists.resume.slice(0, recipes.get("continue")?.most).map(({ Id }) => Id));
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
    const recipe = recipes.get(id);
    if (!recipe || !enabled) return [];
    const found = discovered(id);
    const items = (found.length > 0 ? found : recipe.pick(lists)).slice(0, recipe.most);
    const title = [recipe.title, recipe.subject?.(lists)].filter(Boolean).join(" ");
    return items.length > 0 ? [{ id, title, kind: recipe.kind, items }] : [];
  });
};

/** Books and songs keep a place, too. */
const isVideo = ({ MediaType = "Video" }: JellyfinItem) => MediaType === "Video";

/** Leaves out what rows don't show. The user's own list stays whole. */
export const shownLists = (lists: HomeLists, isShown: (item: JellyfinItem) => boolean): HomeLists => {
  const titles = (items: JellyfinItem[]) => items.filter((item) => !isEpisode(item) && isShown(item));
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
