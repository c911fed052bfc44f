/*
 * Keeps the shown route in React state and in step with the hash of the address. Navigating writes
 * the history entry and sets the state itself, since pushState and replaceState raise no
 * hashchange; the browser's own moves arrive through that event.
 */
import { startTransition, useEffect, useState } from "react";
import { listenToPage, page } from "../platform/page";
import { legacyHashRedirect } from "./addresses";
import { parseRoute } from "./parseRoute";
import { HOME, type Route } from "./Route";
import type { Router } from "./Router";
import { routePath } from "./routePath";

/** How many routes lie behind this one in the page's history. */
export const historyDepth = () => Number(page.history?.state?.depth) || 0;

const readAddress = (): Route => {
  const moved = legacyHashRedirect(page.location?.hash ?? "");
  // Passing the entry's state on keeps its depth, which going back relies on.
  if (moved) page.history?.replaceState(page.history.state, "", moved);
  return parseRoute(page.location?.hash ?? "");
};

/** Routes that live in the page's address and move through its history. */
export const usePageRoutes = (): Omit<Router, "background"> => {
  const [route, setRoute] = useState(readAddress);

  useEffect(() => listenToPage("hashchange", () => startTransition(() => setRoute(readAddress()))), []);

  const navigate: Router["navigate"] = (next, { replace = false } = {}) => {
    const address = `#${routePath(next)}`;
    // At depth 2 a push writes 3, while a replacement keeps 2.
    const depth = historyDepth();
    if (replace) page.history?.replaceState({ depth }, "", address);
    else page.history?.pushState({ depth: depth + 1 }, "", address);
    startTransition(() => setRoute(next));
  };

  const back: Router["back"] = (fallback = HOME) => {
    if (historyDepth() > 0) page.history?.back();
    else navigate(fallback, { replace: true });
  };

  return { route, navigate, back };
};
