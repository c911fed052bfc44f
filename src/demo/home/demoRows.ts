/*
 * Fills the rows listed in `HOME_ROWS` from the given titles and from fixed lists of ids. Items
 * and special names are looked up by row id, so the order and kind of rows come from `HOME_ROWS`
 * alone. Nothing is filtered by release here: `northlight3` stays among the latest movies, and
 * leaving it out is up to the caller.
 */
import { watchedShare } from "../../cards/titleRules";
import type { HomeRow, RowItem } from "../../source/contract/home";
import type { Title } from "../../source/contract/titles";
import { HOME_ROWS, type HomeRowId } from "../../source/homeRows";
import { byScore, isBegun } from "../library/order";

export const HEROES = ["emberline", "northlight", "quietfloor", "mistvale", "glasscity"];

const TOP_RATED = 12;

const cards = (titleIds: string): RowItem[] => titleIds.split(" ").map((titleId) => ({ titleId }));

const cardsOf = (titles: readonly Title[]): RowItem[] => titles.map(({ id }) => ({ titleId: id }));

/** All rows that the demo knows, with all that they could show. */
export const demoRows = (titles: readonly Title[]): HomeRow[] => {
  // Largest watched share first. `filter` has made a new array, so sorting in place leaves the
  // caller's list as it was.
  const begun = titles.filter(isBegun).sort((a, b) => watchedShare(b.progress) - watchedShare(a.progress));
  const topRated = (kind: Title["kind"]) =>
    cardsOf(
      titles
        .filter((title) => title.kind === kind)
        .sort(byScore)
        .slice(0, TOP_RATED),
    );

  // Keys are optional: a row of `HOME_ROWS` without an entry here still comes out, with no items.
  const items: { [Id in HomeRowId]?: RowItem[] } = {
    continue: begun.map(({ id, progress }) => ({ titleId: id, progress })),
    nextup: cards("quietfloor emberline mistvale"),
    mylist: cardsOf(titles.filter(({ inMyList, favorite }) => inMyList || favorite)),
    because: cards("northlight2 glasscity saltmarsh coldspring dryriver"),
    trending: cards("brightwater redcedar tallgrass mistvale whitecliff ironbay kettlehill willowgate"),
    top10movies: cards(
      "northlight2 brightwater northlight tallgrass coldspring ironbay glasscity whitecliff saltmarsh dryriver",
    ),
    top10shows: cards("emberline quietfloor mistvale redcedar ashgrove farreach kettlehill stonebridge"),
    latestmovies: cards("northlight3 northlight2 tallgrass whitecliff brightwater ironbay"),
    latestshows: cards("redcedar quietfloor ashgrove mistvale kettlehill"),
    topratedmovies: topRated("movie"),
    topratedshows: topRated("series"),
    latestnetflix: cards("emberline farreach"),
  };
  // These replace the title from `HOME_ROWS`; rows without an entry keep theirs.
  const names: { [Id in HomeRowId]?: string } = {
    because: `Because you watched ${titles.find(({ id }) => id === "northlight")?.name}`,
    top10movies: "Top 10 movies this week",
    top10shows: "Top 10 shows this week",
  };
  return HOME_ROWS.map(({ id, title, kind }) => ({ id, title: names[id] ?? title, kind, items: items[id] ?? [] }));
};
