/*
 * Answers a typed search with titles and people, and keeps a short list of recent texts for the
 * current owner. A new search first aborts the running one, stores its text, then asks for names,
 * genres and people side by side. Only when these bring nothing, and none of them failed, does a
 * looser search by pieces of the text follow. Titles found are remembered in the context before
 * the scope narrows them. The one state held here is the abort controller of the latest search;
 * recent texts live in the context's storage.
 */
import type { ItemPage, JellyfinItem } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import type { ItemSearchQuery } from "../../jellyfin/search/ItemSearchQuery";
import { findAlike } from "../../lib/findAlike";
import { isSearchable } from "../../lib/isSearchable";
import { uniqueBy } from "../../lib/lists";
import { broughtBy } from "../../lib/settled";
import { readEach, textOf } from "../../lib/valueReaders";
import type { LibraryOperations, SearchScope } from "../../source/contract/library";
import type { Title } from "../../source/contract/titles";
import { genreDef } from "../../source/genres";
import { ownedKey, RECENT_SEARCHES_KEY } from "../../source/ownedDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { mapTitle } from "../mapping/mapTitle";
import { personFromItem } from "../mapping/personFromItem";
import type { Pictures } from "../mapping/pictures";

/**
 * Serves both as the limit sent with a query and as the mark of a full answer, so the two have to
 * stay equal.
 */
const MOST = 120;
/** A piece of a word stands in many names. */
const MOST_WITH_PIECE = 300;
const RECENT = 8;

/** Whoever pauses while typing has searched for a part of the text. The whole takes its place. */
const withSearch = (recent: readonly string[], text: string) => {
  // Only the newest entry can be replaced as a beginning: with "dark" typed after "da", "da" goes,
  // but an older "da" further down stays. An equal text is dropped wherever it stands and so moves
  // to the front.
  const others = recent.filter((other, place) => other !== text && !(place === 0 && text.startsWith(other)));
  return [text, ...others].slice(0, RECENT);
};

export type SearchOperations = Pick<LibraryOperations, "search" | "getRecentSearches">;

export const createSearch = (context: SourceContext, pictures: () => Pictures): SearchOperations => {
  // Worked out at each call, because the owner can change while this object lives on.
  const recentKey = () => ownedKey(RECENT_SEARCHES_KEY, context.owner());

  const recentSearches = () => {
    return readEach(context.readJson(recentKey()), textOf);
  };

  const findByName = async (query: ItemSearchQuery) => {
    const client = context.client();
    if (context.gates().pluginPages) {
      try {
        const found = itemsOf(await client.searchPlugin({ ...query, includeItemTypes: "Movie,Series,Person" }));
        // Where it is full, people may have taken the places of films.
        if (found.length < MOST) return found.filter(isTitle);
      } catch (error) {
        // An aborted search must not go on to the server's own search.
        if (query.signal?.aborted) throw error;
        // The server has a search of its own.
      }
    }
    return itemsOf(await client.search(query));
  };

  /** What the text may have meant that nothing is named by. */
  const findMeant = async (query: ItemSearchQuery, wantsPeople: boolean) => {
    const client = context.client();
    // Runs one kind of search through the looser matching, which puts its own search terms in
    // place of the typed text.
    const findBy = (search: (query: ItemSearchQuery) => Promise<ItemPage>) =>
      findAlike(query.searchTerm, {
        ask: async (searchTerm) => itemsOf(await search({ ...query, searchTerm, limit: MOST_WITH_PIECE })),
        idOf: ({ Id }) => Id,
        nameOf: ({ Name = "" }) => Name,
        besideOf: ({ ProductionYear }) => ProductionYear ?? undefined,
      });
    const titles = await findBy((piece) => client.searchSingleType({ ...piece, includeItemTypes: "Movie,Series" }));
    const people = titles.length === 0 && wantsPeople ? await findBy(client.searchPeople) : [];
    return { titles, people, hasMore: false };
  };

  /** People come apart from titles: in a common list, servers put them first, and films may find no place. */
  const find = async (query: ItemSearchQuery, wantsPeople: boolean) => {
    const client = context.client();
    const ofTitles = { ...query, includeItemTypes: "Movie,Series" };
    // Settled rather than all, so one failing part doesn't discard what the others found.
    const answers = await Promise.allSettled([
      findByName(ofTitles),
      client.searchGenres(genreDef(query.searchTerm).names, ofTitles).then(itemsOf),
      wantsPeople ? client.searchPeople(query).then(itemsOf) : [],
    ]);
    const [named = [], ofGenre = [], people = []] = answers.map(broughtBy);
    const failed = answers.find((answer) => answer.status === "rejected");
    // Nothing was found only where all has been asked.
    const isEmpty = named.length + ofGenre.length + people.length === 0;
    // A failure is passed over while something was found, unless the search was aborted: then its
    // partial answer is of no use.
    if (failed && (isEmpty || query.signal?.aborted)) throw failed.reason;
    if (isEmpty) return findMeant(query, wantsPeople);
    const hasMore = [named, ofGenre, people].some(({ length }) => length >= MOST);
    return { titles: uniqueBy([...named, ...ofGenre], ({ Id }) => Id), people, hasMore };
  };

  /** Whoever types on waits for the latest search alone; a slow server is spared the others. */
  let latest = new AbortController();

  return {
    async search(query, scope = "all") {
      const { userId } = context.session();
      // Comes before the check of the text, so that shortening it to something unsearchable also
      // ends the running search.
      latest.abort();
      const searchTerm = query.normalize().trim();
      if (!isSearchable(searchTerm)) return { query, titles: [], people: [] };

      const text = searchTerm.toLowerCase();
      // Stored in lower case and before the request, so "TWO" replaces "two" and a search that
      // fails is remembered too.
      context.writeJson(recentKey(), withSearch(recentSearches(), text));

      latest = new AbortController();
      // Taken out here because a later search puts another controller into `latest`.
      const { signal } = latest;
      const read = context.startRead();
      const art = pictures();
      const found = await find({ searchTerm, userId, limit: MOST, signal }, SHOWS_PEOPLE[scope]);
      const titles = found.titles.map((item) => context.remember(mapTitle(item, art), read));
      const people = found.people.map((item) => personFromItem(item, art, 400));
      return {
        query,
        titles: titles.filter(IN_SCOPE[scope]),
        people,
        hasMore: found.hasMore,
        ...(people[0] && { topPerson: { ...people[0], knownFor: "Person", titleCount: 0 } }),
      };
    },

    getRecentSearches: async () => recentSearches(),
  };
};

/**
 * Where this is false, no request for people is sent.
 */
const SHOWS_PEOPLE: Record<SearchScope, boolean> = { all: true, people: true, movies: false, shows: false };

/**
 * Applied to the answer, not the request: titles are asked for in every scope, and finding some
 * prevents the looser search even where the scope hides them.
 */
const IN_SCOPE: Record<SearchScope, (title: Title) => boolean> = {
  all: () => true,
  people: () => false,
  movies: (title) => title.kind === "movie",
  shows: (title) => title.kind === "series",
};

const isTitle = ({ Type }: JellyfinItem) => Type === "Movie" || Type === "Series";
