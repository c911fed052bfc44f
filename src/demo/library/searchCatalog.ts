/*
 * Searches names, whole genres and casts in one pass over the given titles. People are matched
 * first, because a title also counts as found when a matched person is in its cast.
 */
import { hasGenreNamed } from "../../source/anime/isAnimeItem";
import type { SearchResults, SearchScope } from "../../source/contract/library";
import type { Person, Title } from "../../source/contract/titles";

/** Everybody in a cast, once, with the number of their titles. */
const peopleIn = (titles: readonly Title[]) => {
  const people = new Map<string, Person & { titleCount: number }>();
  for (const person of titles.flatMap(({ cast }) => cast)) {
    const known = people.get(person.id);
    // The counter sits on the copy made below, so the cast entries themselves don't change.
    if (known) known.titleCount++;
    else {
      const knownFor = person.role === "Director" ? "Director" : "Actor";
      people.set(person.id, { ...person, knownFor, titleCount: 1 });
    }
  }
  return [...people.values()];
};

const KINDS: Partial<Record<SearchScope, Title["kind"]>> = { movies: "movie", shows: "series" };

/** Titles by their name, their genre or somebody in them, and people by name. */
export const searchCatalog = (titles: readonly Title[], query: string, scope: SearchScope = "all"): SearchResults => {
  const wanted = query.trim().toLowerCase();
  // An empty string is part of every name, so without this a blank query would find everything.
  if (!wanted) return { query, titles: [], people: [] };

  const matches = ({ name }: { name: string }) => name.toLowerCase().includes(wanted);
  const people = peopleIn(titles).filter(matches);
  const ids = new Set(people.map(({ id }) => id));
  const kind = KINDS[scope];
  const found = titles.filter(
    (title) =>
      scope !== "people" &&
      (!kind || title.kind === kind) &&
      (matches(title) || hasGenreNamed(title.genres, wanted) || title.cast.some(({ id }) => ids.has(id))),
  );
  // A search for movies or shows still finds titles through their cast, but doesn't return the
  // people.
  if (kind) return { query, titles: found, people: [] };
  // Most titles first, so the first person is also `topPerson`; with nobody found, that key is
  // left out.
  people.sort((a, b) => b.titleCount - a.titleCount);
  return { query, titles: found, people, ...(people[0] && { topPerson: people[0] }) };
};
