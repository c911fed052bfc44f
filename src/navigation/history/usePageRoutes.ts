import { useEffect, useMemo, useState } from "react";
import { listenToPage, page } from "../../platform/page";
import type { Router } from "../Router";
import { legacyHashRedirect } from "../routes/addresses";
import { addressOf } from "../routes/addressOf";
import { parseRoute } from "../routes/parseRoute";
import { type Entry, HOME, type Route } from "../routes/Route";
import { showRoute } from "./showRoute";

/** How many routes lie behind this one in the page's history. */
export const historyDepth = () => Number(page.history?.state?.depth) || 0;

const latest = () => parseRoute(page.location?.hash ?? "");

const readEntry = (): Entry => {
  const moved = legacyHashRedirect(page.location?.hash ?? "");
  if (moved) page.history?.replaceState(page.history.state, "", moved);
  return { route: whereItWas(latest()), depth: historyDepth() };
};

/**
 * Only a press in the app plays from the start. A link from outside, a reload or a way back with the same address would
 * take the place that the title has got to since.
 */
const whereItWas = (route: Route): Route => {
  if (route.name !== "play") return route;
  const { fromStart: _fromStart, ...play } = route;
  return play;
};

/** Routes that live in the page's address and move through its history. */
export const usePageRoutes = () => {
  const [entry, setEntry] = useState(readEntry);

  useEffect(() => {
    const follow = () => {
      const next = readEntry();
      showRoute(next.route, () => setEntry(next));
    };
    return listenToPage("hashchange", follow);
  }, []);

  const moves = useMemo(() => {
    const navigate: Router["navigate"] = (route, { replace = false } = {}) => {
      const address = addressOf(route);
      // Home in another page's place is a new beginning, as for whoever has just come in: from there, Back ends the app.
      const depth = replace ? (route.name === "home" ? 0 : historyDepth()) : historyDepth() + 1;
      if (replace) page.history?.replaceState({ depth }, "", address);
      else page.history?.pushState({ depth }, "", address);
      showRoute(route, () => setEntry({ route, depth }));
    };
    const back: Router["back"] = (fallback = HOME) => {
      if (historyDepth() > 0) page.history?.back();
      else navigate(fallback, { replace: true });
    };
    return { navigate, back };
  }, []);

  return { entry, latest, ...moves };
};
