/*
 * Builds the demo's home rows in a fixed order, each with its own title and kind. Continue
 * watching, My List and the two top rated rows are worked out from the given titles; the others
 * are fixed lists of ids that aren't checked against those titles. Neither user settings nor
 * release state is applied here, so a caller gets rows that may be empty or name titles that
 * aren't out.
 */
import { watchedShare } from "../../cards/titleRules";
import type { HomeRow, HomeRowKind } from "../../source/contract/home";
import type { Title } from "../../source/contract/titles";
import { byScore, isBegun } from "../library/order";

export const HEROES = ["emberline", "northlight", "quietfloor", "mistvale", "glasscity"];

const TOP_RATED = 12;

/**
 * Makes items that hold an id and nothing else. The continue row is written out by hand below
 * because its items also carry progress.
 */
const row = (id: string, title: string, kind: HomeRowKind, titleIds: readonly string[]): HomeRow => ({
  id,
  title,
  kind,
  items: titleIds.map((titleId) => ({ titleId })),
});

/**
 * Splits at every single space, so a doubled space in a list would yield an empty id.
 */
const words = (text: string) => text.split(" ");

/** All rows that the demo knows, with all that they could show. */
export const homeRows = (titles: readonly Title[]): HomeRow[] => {
  // Sorting happens on the array that `filter` made, so the order of `titles` stays untouched. The
  // most watched comes first.
  const begun = titles.filter(isBegun).sort((a, b) => watchedShare(b.progress) - watchedShare(a.progress));
  // Sorting comes before the cut, so these are the 12 best of their kind and not the first 12
  // found; fewer titles simply give a shorter row.
  const topRated = (kind: Title["kind"]) =>
    titles
      .filter((title) => title.kind === kind)
      .sort(byScore)
      .slice(0, TOP_RATED)
      .map(({ id }) => id);
  // A title with both flags still appears once, in catalogue order.
  const mine = titles.filter(({ inMyList, favorite }) => inMyList || favorite).map(({ id }) => id);
  const northlight = titles.find(({ id }) => id === "northlight");

  return [
    {
      id: "continue",
      title: "Continue watching",
      kind: "continue",
      items: begun.map(({ id, progress }) => ({ titleId: id, progress })),
    },
    row("nextup", "Next up", "landscape", words("quietfloor emberline mistvale")),
    row("mylist", "My List", "posters", mine),
    row(
      "because",
      `Because you watched ${northlight?.name}`,
      "landscape",
      words("northlight2 glasscity saltmarsh coldspring dryriver"),
    ),
    row(
      "trending",
      "Trending now",
      "posters",
      words("brightwater redcedar tallgrass mistvale whitecliff ironbay kettlehill willowgate"),
    ),
    row(
      "top10movies",
      "Top 10 movies this week",
      "top10",
      words("northlight2 brightwater northlight tallgrass coldspring ironbay glasscity whitecliff saltmarsh dryriver"),
    ),
    row(
      "top10shows",
      "Top 10 shows this week",
      "top10",
      words("emberline quietfloor mistvale redcedar ashgrove farreach kettlehill stonebridge"),
    ),
    row(
      "latestmovies",
      "Latest movies",
      "posters",
      words("northlight3 northlight2 tallgrass whitecliff brightwater ironbay"),
    ),
    row("latestshows", "Latest shows", "posters", words("redcedar quietfloor ashgrove mistvale kettlehill")),
    row("topratedmovies", "Top rated movies", "posters", topRated("movie")),
    row("topratedshows", "Top rated shows", "posters", topRated("series")),
    row("latestnetflix", "Latest on Netflix", "posters", words("emberline farreach")),
  ];
};
