import type { Route } from "./Route";
import { routePath } from "./routePath";

/** The route as an address within the page. */
export const addressOf = (route: Route) => `#${routePath(route)}`;
