import { type Entry, HOME } from "../routes/Route";

/** The entries of the history up to the shown one, as far as this run of the app has seen them. */
export type Trail = readonly Entry[];

/** A television may run for months. Browsers keep as many entries, too. */
export const REMEMBERED = 50;

export const follow = (trail: Trail, entry: Entry): Trail => [
  ...trail.filter(({ depth }) => depth < entry.depth && depth > entry.depth - REMEMBERED),
  entry,
];

const UNSEEN: Entry = { route: HOME, depth: 0 };

/** What is drawn: the shown entry or, behind quick details, the one that they opened over. */
export const backgroundOf = (trail: Trail): Entry =>
  [...trail].reverse().find(({ route }) => route.name !== "quick") ?? UNSEEN;
