import type { RouteName } from "./Route";

const atHand = new Set<RouteName>(["home"]);

/** Tells that the code of these routes' screens has arrived. */
export const putAtHand = (...names: RouteName[]) => {
  for (const name of names) atHand.add(name);
};

export const isAtHand = (name: RouteName) => atHand.has(name);
