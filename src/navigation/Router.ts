import { createContext, useContext } from "react";
import type { Route } from "./routes/Route";

export type Router = {
  route: Route;
  /** What is drawn behind the quick details; the route itself everywhere else. */
  background: Route;
  /** How many entries of the history lie behind the background. */
  depth: number;
  /** The route that was asked for last. The page before may still be on screen. */
  latest: () => Route;
  /** Stays the same function, as does `back`, so that a change of route redraws no card that was given it. */
  navigate: (route: Route, options?: { replace?: boolean }) => void;
  /** Returns to where the user came from, or to `fallback` (home) when the app opened here. */
  back: (fallback?: Route) => void;
};

export const RouterContext = createContext<Router | null>(null);

export const useRouter = () => {
  const router = useContext(RouterContext);
  if (!router) throw new Error("useRouter must be used inside <AppProvider>");
  return router;
};
