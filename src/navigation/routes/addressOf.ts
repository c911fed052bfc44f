/*
 * Prints a route as the text behind "#", the reverse of `parseRoute`. A table holds a printer for
 * each route name; `routePath` picks one by the route's name and gives an empty string where there
 * is none. A change to a printer needs the same change in its reader, or the address no longer
 * opens the route it was made from.
 */
import { extensionOf, extensionTab } from "./adminTabs";
import type { Route, RouteName, RouteOf } from "./Route";

/**
 * Escapes "/", "?" and "&" too, so an id such as "a/b" becomes "a%2Fb" and stays one piece when
 * the address is split again.
 */
const part = encodeURIComponent;

/** "/first/second", up to the first that is absent. */
const parts = (...texts: (string | undefined)[]) => {
  // -1 means that all are there. An empty text counts as absent, and what follows a gap is
  // dropped, since it would move up into the wrong place: a `path` without a `place` prints just
  // "/files".
  const end = texts.findIndex((text) => !text);
  return (end < 0 ? texts : texts.slice(0, end)).map((text) => `/${part(text as string)}`).join("");
};

/**
 * The mapped type hands each printer its own route's fields, and a name left out fails to compile.
 */
const paths: { [Name in RouteName]: (route: RouteOf<Name>) => string } = {
  login: () => "/login",
  profiles: () => "/profiles",
  "add-profile": () => "/profiles/add",
  "profile-sign-in": ({ id }) => `/profiles/sign-in/${part(id)}`,
  home: () => "/home",
  library: ({ kind }) => (kind === "movie" ? "/movies" : "/shows"),
  anime: ({ genre }) => `/anime${parts(genre)}`,
  title: ({ id, episodeId }) => `/title/${part(id)}${parts(episodeId)}`,
  episode: ({ id, episodeId }) => `/episode/${part(id)}/${part(episodeId)}`,
  "request-title": ({ kind, tmdbId, tvdbId }) => `/request/${kind}/${tmdbId ?? `tvdb-${tvdbId}`}`,
  quick: ({ id }) => `/quick/${part(id)}`,
  // A trailer goes before `fromStart`: with both set, only "?trailer=" is printed.
  play: ({ id, episodeId, trailerId, fromStart }) =>
    `/play/${part(id)}${parts(episodeId)}${trailerId ? `?trailer=${part(trailerId)}` : fromStart ? "?from=start" : ""}`,
  search: ({ query }) => (query ? `/search?q=${part(query)}` : "/search"),
  genre: ({ genre }) => `/genre/${part(genre)}`,
  person: ({ id }) => `/person/${part(id)}`,
  settings: ({ section }) => `/settings/${section}`,
  downloads: () => "/downloads",
  calendar: ({ titleId }) => `/calendar${parts(titleId)}`,
  live: () => "/live",
  "watch-live": ({ channelId }) => `/live/${part(channelId)}`,
  music: ({ jam }) => (jam ? `/jam/${part(jam)}` : "/music"),
  album: ({ id }) => `/music/${part(id)}`,
  artist: ({ id }) => `/music/artist/${part(id)}`,
  playlist: ({ id }) => `/music/playlist/${part(id)}`,
  "now-playing": ({ tab }) => (tab ? `/music/now/${tab}` : "/music/now"),
  games: () => "/games",
  // `resume` goes before `state`, and a state of 0 prints nothing.
  game: ({ kind, id, state, resume }) =>
    `/games/play/${kind}/${part(id)}${resume ? "/resume" : state ? `/state/${state}` : ""}`,
  "game-title": ({ id }) => `/games/title/${part(id)}`,
  admin: ({ tab, section }) => {
    // The id is escaped without its "ext:" and gets it back afterwards, as the colon would
    // otherwise be printed as "%3A".
    const extension = tab && extensionOf(tab);
    if (extension) return `/admin/${extensionTab(part(extension))}`;
    if (!tab || tab === "overview") return "/admin";
    return `/admin/${tab}${section ? `?section=${part(section)}` : ""}`;
  },
  books: () => "/books",
  book: ({ id }) => `/books/${part(id)}`,
  read: ({ id, at }) => `/read/${part(id)}${at ? `?at=${part(at)}` : ""}`,
  files: ({ place, path }) => `/files${parts(place, path)}`,
  "play-file": ({ key }) => `/play-file/${part(key)}`,
};

/** The route as it stands in the address, behind "#". */
export const routePath = (route: Route) => (paths[route.name] as ((route: Route) => string) | undefined)?.(route) ?? "";

/** The same as an address within the page. */
export const addressOf = (route: Route) => `#${routePath(route)}`;
