// The build reads this file, too, and asks for whole names.
import { ADMIN_TABS, extensionOf, REQUESTS_ADMIN_TAB } from "./adminTabs.ts";
import { HOME, type Route, type RouteName, type RouteOf } from "./Route.ts";

/**
 * `pieces` are decoded and never empty; the first is the word that picks the reader.
 */
type Address = { pieces: string[]; query: URLSearchParams };

const decoded = (piece: string) => {
  try {
    return decodeURIComponent(piece);
  } catch {
    return piece; // a broken escape stays as written
  }
};

/**
 * Splits before it decodes, so an escaped slash stays inside its piece: "#/title/a%2Fb?x=1" gives
 * the pieces "title" and "a/b" and the query "x=1". Empty pieces are dropped, so doubled or
 * trailing slashes make no difference.
 */
const readAddress = (hash: string): Address => {
  const [path = "", query = ""] = hash.replace(/^#/, "").replace(/^\//, "").split("?");
  return { pieces: path.split("/").filter(Boolean).map(decoded), query: new URLSearchParams(query) };
};

/**
 * Lets a reader pass undefined for any field. `routeTo` then leaves the field out but still claims
 * a whole route, so a reader must check the required fields, such as an id, before it calls.
 */
type Named<Name extends RouteName> = { [Field in keyof RouteOf<Name>]: RouteOf<Name>[Field] | undefined };

/** A route without the fields that the address leaves empty. */
const routeTo = <Name extends RouteName>(fields: Named<Name> & { name: Name }) =>
  Object.fromEntries(
    Object.entries<unknown>(fields).filter(([, value]) => value !== undefined && value !== ""),
  ) as RouteOf<Name>;

const renamedSections: Record<string, string> = { mediaBar: "mediabar", policy: "admin", integrations: "ratings" };

/**
 * The id is a plain number for `tmdbId` or has "tvdb-" before it for `tvdbId`, which only a show
 * may have: "film/tvdb-5" is home.
 */
const readRequest = (kind?: string, id?: string): Route => {
  // The first digit can't be 0, so "0" and "0123" don't match, and ten digits at most stay exact
  // as a number.
  const match = /^(tvdb-)?([1-9]\d{0,9})$/.exec(id ?? "");
  if (!match || (kind !== "film" && kind !== "show")) return HOME;
  if (!match[1]) return { name: "request-title", kind, tmdbId: Number(match[2]) };
  return kind === "show" ? { name: "request-title", kind, tvdbId: Number(match[2]) } : HOME;
};

/**
 * The first three tabs are older names that are led to where their content is now, so they have to
 * come before the check for known tabs.
 */
const readAdmin = (tab: string | undefined, query: URLSearchParams): Route => {
  if (tab === "watching") return { name: "admin", tab: "live" };
  if (tab === "games") return { name: "admin", tab: "settings", section: "sources:requests" };
  if (tab === "requests") return { name: "admin", tab: REQUESTS_ADMIN_TAB };
  // A bare "ext:" has an empty id and so counts as unknown, which opens the admin page without a
  // tab.
  if (!tab || !(extensionOf(tab) || ADMIN_TABS.includes(tab))) return { name: "admin" };
  // Only the settings tab keeps its section: "admin/live?section=x" gives just the tab "live".
  return routeTo({ name: "admin", tab, section: (tab === "settings" && query.get("section")) || undefined });
};

/**
 * "artist", "playlist" and "now" are tried first, since any other piece is taken for an album's
 * id.
 */
const readMusic = (first?: string, second?: string): Route => {
  if (!first) return { name: "music" };
  if (first === "artist" && second) return { name: "artist", id: second };
  if (first === "playlist" && second) return { name: "playlist", id: second };
  if (first === "now") return routeTo({ name: "now-playing", tab: second });
  return { name: "album", id: first };
};

/**
 * Gets the pieces after "games". For a title the second of them, here called `kind`, is the id.
 */
const readGames = ([what, kind, id, mode, slot]: string[]): Route => {
  if (what === "title" && kind) return { name: "game-title", id: kind };
  if (what !== "play" || (kind !== "rom" && kind !== "web") || !id) return { name: "games" };
  // A missing or unreadable slot becomes NaN, which fails the comparison like 0 does, so the game
  // opens without a state.
  const state = kind === "rom" && mode === "state" && Number(slot) >= 1 ? Number(slot) : undefined;
  return routeTo({ name: "game", kind, id, state, resume: kind === "rom" && mode === "resume" ? true : undefined });
};

// Addresses of earlier releases, still in people's bookmarks.
const readOldDetails = (query: URLSearchParams): Route => {
  const item = query.get("itemId");
  const series = query.get("seriesId");
  if (!item) return HOME;
  // An item that names another item as its series is itself the episode: itemId=E1 with
  // seriesId=S1 gives title S1 and episode E1. When both are the same, it is the series and there
  // is no episode.
  const episodeId = query.get("episodeId") || (series && series !== item ? item : undefined);
  return routeTo({ name: "title", id: series || item, episodeId });
};

/**
 * The id may stand in the path or in the query. It counts as an episode if the type says so or an
 * `episodeId` is given; then the series becomes the `id`, or the item itself where no series is
 * named.
 */
const readOldPlayer = (piece: string | undefined, query: URLSearchParams): Route => {
  const id = piece || query.get("itemId");
  const episodeId = query.get("episodeId");
  if (!id) return HOME;
  if (query.get("itemType") !== "Episode" && !episodeId) return { name: "play", id };
  return { name: "play", id: query.get("seriesId") || id, episodeId: episodeId || id };
};

/** By what an address begins with. `second` and `third` are its next pieces. */
const readers: Record<string, (second: string | undefined, third: string | undefined, address: Address) => Route> = {
  login: () => ({ name: "login" }),
  profiles: (what, id) => {
    if (what === "add") return { name: "add-profile" };
    return what === "sign-in" && id ? { name: "profile-sign-in", id } : { name: "profiles" };
  },
  movies: () => ({ name: "library", kind: "movie" }),
  shows: (what, genre) => (what === "anime" ? routeTo({ name: "anime", genre }) : { name: "library", kind: "series" }),
  title: (id, episodeId) => (id ? routeTo({ name: "title", id, episodeId }) : HOME),
  episode: (id, episodeId) => (id && episodeId ? { name: "episode", id, episodeId } : HOME),
  request: readRequest,
  quick: (id) => (id ? { name: "quick", id } : HOME),
  play: (id, episodeId, { query }) =>
    id
      ? routeTo({
          name: "play",
          id,
          episodeId,
          trailerId: query.get("trailer") ?? undefined,
          fromStart: query.get("from") === "start" ? true : undefined,
        })
      : HOME,
  // Built without `routeTo`, which would drop an empty `query` although the route must have one.
  search: (_second, _third, { query }) => ({ name: "search", query: query.get("q") ?? "" }),
  anime: (genre) => routeTo({ name: "anime", genre }),
  person: (id) => (id ? { name: "person", id } : HOME),
  genre: (genre) => (genre ? { name: "genre", genre } : { name: "search", query: "" }),
  settings: (piece, _third, { query }) => {
    // The path goes before the query, and with neither the section is "interface". An older name
    // is then swapped for its present one, as "mediaBar" for "mediabar".
    const section = piece || query.get("section") || "interface";
    return { name: "settings", section: renamedSections[section] ?? section };
  },
  details: (_second, _third, { query }) => readOldDetails(query),
  player: (id, _third, { query }) => readOldPlayer(id, query),
  offline: () => ({ name: "downloads" }),
  downloads: () => ({ name: "downloads" }),
  calendar: (titleId) => routeTo({ name: "calendar", titleId }),
  upcoming: (titleId) => routeTo({ name: "calendar", titleId }),
  live: (channelId) => (channelId ? { name: "watch-live", channelId } : { name: "live" }),
  jam: (jam) => routeTo({ name: "music", jam }),
  music: readMusic,
  admin: (tab, _third, { query }) => readAdmin(tab, query),
  // A game's address goes deeper than the two pieces that readers get, as in
  // "games/play/rom/9/state/2".
  games: (_second, _third, { pieces }) => readGames(pieces.slice(1)),
  books: (id) => (id ? { name: "book", id } : { name: "books" }),
  read: (id, _third, { query }) =>
    id ? routeTo({ name: "read", id, at: query.get("at") ?? undefined }) : { name: "books" },
  // A path reads the same whether its slashes were escaped or not: "Films%2F2020" and "Films/2020"
  // both give "Films/2020". Without one, the empty text is dropped by `routeTo`.
  files: (place, _third, { pieces }) => routeTo({ name: "files", place, path: pieces.slice(2).join("/") }),
  "play-file": (key) => (key ? { name: "play-file", key } : { name: "files" }),
};

/** What the address of a route can begin with, old ones included. */
export const ROUTE_WORDS = Object.keys(readers);

/** Reads an address; whatever makes no sense there is home. */
export const parseRoute = (hash: string): Route => {
  const address = readAddress(hash);
  const [first = "", second, third] = address.pieces;
  // Asks for own keys only, as a plain lookup of "constructor" would find what every object
  // inherits. An empty address has "" as its first word, which is no key either.
  return Object.hasOwn(readers, first) ? readers[first]!(second, third, address) : HOME;
};
