import { startTransition, useEffect, useState } from "react";
import { legacyHashRedirect } from "./addresses";
import { parseRoute } from "./parseRoute";
import { HOME, type Route } from "./Route";
import type { Router } from "./Router";
import { routePath } from "./routePath";

/** How many routes lie behind this one in the page's history. */
export const historyDepth = () => Number(globalThis.history?.state?.depth) || 0;

const readAddress = (): Route => {
  const moved = legacyHashRedirect(location.hash);
  if (moved) history.replaceState(history.state, "", moved);
  return parseRoute(location.hash);
};

/** Routes that live in the page's address and move through its history. */
export const usePageRoutes = (): Omit<Router, "background"> => {
  const [route, setRoute] = useState(readAddress);

  useEffect(() => {
    const follow = () => startTransition(() => setRoute(readAddress()));
    addEventListener("hashchange", follow);
    return () => removeEventListener("hashchange", follow);
  }, []);

  const navigate: Router["navigate"] = (next, { replace = false } = {}) => {
    const address = `#${routePath(next)}`;
    const depth = historyDepth();
    if (replace) history.replaceState({ depth }, "", address);
    else history.pushState({ depth: depth + 1 }, "", address);
    startTransition(() => setRoute(next));
  };

  const back: Router["back"] = (fallback = HOME) => {
    if (historyDepth() > 0) history.back();
    else navigate(fallback, { replace: true });
  };

  return { route, navigate, back };
};
