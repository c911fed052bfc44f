/*
 * Answers library queries from the frame's titles, with no index or cache: each call lists the
 * catalogue anew, filters it, and sorts where an order is promised. Sorting in place is harmless
 * because it works on these fresh arrays.
 */
import { counted } from "../../lib/counted";
import { hasGenreNamed, isAnimeItem } from "../../source/anime/isAnimeItem";
import type { LibraryOperations } from "../../source/contract/library";
import type { Title } from "../../source/contract/titles";
import type { DemoFrame } from "../frame/DemoFrame";
import { unknown } from "../frame/known";
import { byName, isBegun, ORDERS } from "./order";
import { searchCatalog } from "./searchCatalog";

const RECENT_SEARCHES = ["emberline", "the salt road", "the quiet floor", "mistvale"];

const isAnime = ({ genres }: Title) => isAnimeItem(genres);

export const createMockLibrary = ({
  showcase,
  respond,
  emit,
  titles,
}: DemoFrame): Omit<LibraryOperations, "getAnimeEpisodes"> => {
  const all = () => Object.values(titles);

  return {
    getLibrary: async (kind) =>
      respond(
        all()
          .filter((title) => title.kind === kind)
          .sort(byName),
      ),

    async getLibraryPage(kind, { sort, genres = [], anime, start, limit }) {
      // One matching genre is enough, and an empty list lets every genre through. Without `anime`
      // both sorts of title pass; "only" keeps anime, and any other value keeps the rest.
      const found = all().filter(
        (title) =>
          title.kind === kind &&
          (genres.length === 0 || genres.some((genre) => hasGenreNamed(title.genres, genre))) &&
          (!anime || isAnime(title) === (anime === "only")),
      );
      found.sort(ORDERS[sort] ?? byName);
      // `total` counts all matches, not the page, so a start beyond the end gives no items but the
      // same total.
      return respond({ items: found.slice(start, start + limit), total: found.length });
    },

    getResume: async () =>
      respond(
        all()
          .filter(isBegun)
          .map(({ id, progress }) => ({ titleId: id, progress })),
      ),
    // Comes back in catalogue order, whatever the order of `ids`, and a repeated id yields its
    // title once.
    getAnimeAmong: async (ids) => respond(all().filter((title) => ids.includes(title.id) && isAnime(title))),

    search: async (query, scope) => respond(searchCatalog(all(), query, scope)),
    // Copied, so that a caller can't change the shared list.
    getRecentSearches: async () => respond([...(showcase?.recentSearches ?? RECENT_SEARCHES)]),

    async getPerson(personId) {
      const roleIn = ({ cast }: Title) => cast.find(({ id }) => id === personId);
      // People have no list of their own: they exist through the casts, and their details come
      // from the first title that has them. Someone in no cast is unknown.
      const found = all().filter(roleIn);
      const [first] = found;
      const person = first && roleIn(first);
      if (!person) throw unknown("person", personId);
      const overview = `${person.name} appears in ${counted(found.length, "title")} in your library.`;
      return respond({ person: { ...person, overview }, titles: found });
    },

    refresh: async () => emit(),
  };
};
