import { routePath } from "./addressOf";
import { parseRoute } from "./parseRoute";

/** The address that an old anime address has moved to. */
export const legacyHashRedirect = (hash: string) =>
  /^#?\/?shows\/anime(?=[/?]|$)/.test(hash) ? `#${routePath(parseRoute(hash))}` : null;

/** The address behind "#" for one that names its route as a path, as links from elsewhere may. */
export const pathLinkAddress = (location: { pathname: string; search: string; hash: string }, base: string) => {
  if (!/^#?\/?$/.test(location.hash) || !location.pathname.startsWith(base)) return null;
  const rest = location.pathname.slice(base.length).replace(/\/+$/, "");
  if (!rest || rest === "index.html") return null;
  const route = parseRoute(`#/${rest}${location.search}`);
  return route.name !== "home" || rest === "home" ? `${base}#${routePath(route)}` : null;
};
