import { startTransition } from "react";
import { isAtHand } from "./routes/atHand";
import type { Route } from "./routes/Route";

/**
 * Changes what is on screen. While a screen's code is on its way, the page before stays. One that is at hand is drawn at
 * one go: in steps a television takes twice as long, and begins anew when the key that was pressed comes up.
 */
export const showRoute = ({ name }: Route, change: () => void) => (isAtHand(name) ? change() : startTransition(change));
