import type { JellyfinItem } from "../items";
import type { ItemsQuery } from "./ItemsQuery";

const KINDS: Readonly<Record<string, string>> = {
  Movie: "movies",
  Series: "tvshows",
  Season: "tvshows",
  Episode: "tvshows",
  MusicAlbum: "music",
  Audio: "music",
  Book: "books",
  AudioBook: "books",
};

/** A library without a kind may hold anything. */
const mayHold =
  (kind: string) =>
  ({ CollectionType }: JellyfinItem) =>
    !CollectionType || CollectionType.toLowerCase() === kind;

/**
 * The one library that can hold what is asked for. A server that isn't told of it reads all collections and playlists of
 * the house for each question. What a user sees as one may be several: only a library itself is named.
 */
export const onlyLibrary = (views: readonly JellyfinItem[], query: ItemsQuery): string | undefined => {
  if (query.parentId || query.ids || query.recursive === false) return undefined;
  const [kind, ...others] = new Set(query.includeItemTypes?.split(",").map((type) => KINDS[type]));
  if (!kind || others.length > 0) return undefined;
  const [library, ...more] = views.filter(mayHold(kind));
  return library?.Type === "CollectionFolder" && more.length === 0 ? library.Id : undefined;
};
