import type { Route } from "./Route";

/** A route in the app's history, and how many lie behind it. */
export type Entry = { route: Route; depth: number };
