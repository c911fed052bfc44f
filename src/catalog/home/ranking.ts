import type { JellyfinItem } from "../../jellyfin/items";
import { DAY_MS } from "../../lib/days";
import { parseInstant } from "../../lib/instant";
import { releaseTime } from "../mapping/release";
import type { HomeLists } from "./HomeLists";

type Items = readonly JellyfinItem[];

const LONG_AGO = Date.UTC(2000, 0, 1);

/** Items with the same score keep their order. */
const highestFirst = (items: Items, scoreOf: (item: JellyfinItem) => number) =>
  items
    .map((item) => ({ item, score: scoreOf(item) }))
    .sort((one, other) => other.score - one.score)
    .map(({ item }) => item);

export const newestFirst = (items: Items) => highestFirst(items, releaseTime);

export const bestRated = (items: Items) =>
  highestFirst(
    items.filter(({ CommunityRating = 0 }) => CommunityRating > 0),
    ({ CommunityRating = 0 }) => CommunityRating,
  );

/** What came into the library lately and is well liked: a point of its rating outweighs ten days. */
export const trending = ({ latestMovies, latestShows }: Pick<HomeLists, "latestMovies" | "latestShows">) => {
  const now = Date.now();
  const ageInDays = ({ DateCreated }: JellyfinItem) => (now - (parseInstant(DateCreated) ?? LONG_AGO)) / DAY_MS;
  const recent = [...latestMovies.slice(0, 40), ...latestShows.slice(0, 40)];
  return highestFirst(recent, (item) => (item.CommunityRating ?? 6) * 10 - ageInDays(item)).slice(0, 12);
};

/** The newest films and series that can fill the top of the page, those with a logo first. */
export const featured = ({ latestMovies, latestShows }: Pick<HomeLists, "latestMovies" | "latestShows">) => {
  const newest = [latestMovies, latestShows].flatMap((items) => newestFirst(items).slice(0, 8));
  const withBackdrop = newest.filter(({ BackdropImageTags }) => BackdropImageTags?.length);
  return highestFirst(withBackdrop, ({ ImageTags }) => (ImageTags?.Logo ? 1 : 0)).slice(0, 6);
};
