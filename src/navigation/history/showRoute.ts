import { startTransition } from "react";
import type { Route, RouteName } from "../routes/Route";

const atHand = new Set<RouteName>(["home"]);

/** Tells that the code of these routes' screens has arrived. */
export const putAtHand = (...names: RouteName[]) => {
  for (const name of names) atHand.add(name);
};

/**
 * Changes what is on screen. While a screen's code is on its way, the page before stays. One that is at hand is drawn at
 * one go: in steps a television takes twice as long, and begins anew when the key that was pressed comes up.
 */
export const showRoute = ({ name }: Route, change: () => void) =>
  atHand.has(name) ? change() : startTransition(change);
