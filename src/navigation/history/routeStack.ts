import { HOME, type Route } from "../routes/Route";

/** The routes behind the shown one, newest last. */
export type RouteStack = { route: Route; behind: readonly Route[] };

export const startOfStack: RouteStack = { route: HOME, behind: [] };

export const pushRoute = ({ route, behind }: RouteStack, next: Route, replace = false): RouteStack => {
  if (next.name === "login" || (replace && next.name === "home")) return { route: next, behind: [] };
  return { route: next, behind: replace ? behind : [...behind, route] };
};

export const popRoute = ({ behind }: RouteStack, fallback: Route = HOME): RouteStack => ({
  route: behind.at(-1) ?? fallback,
  behind: behind.slice(0, -1),
});

/** Whether a press on the device's Back leaves the app. */
export const backLeavesStack = ({ route, behind }: RouteStack) =>
  route.name === "login" || (route.name === "home" && behind.length === 0);
