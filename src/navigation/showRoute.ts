import { startTransition } from "react";
import { ROUTES_AT_HAND } from "./routes/atHand";
import type { Route, RouteName } from "./routes/Route";

/**
 * Changes what is on screen. While a screen's code is on its way, the page before stays. One that is at hand is drawn at
 * one go: in steps a television takes twice as long, and begins anew when the key that was pressed comes up.
 */
export const showRoute = ({ name }: Route, change: () => void) =>
  (ROUTES_AT_HAND as readonly RouteName[]).includes(name) ? change() : startTransition(change);
