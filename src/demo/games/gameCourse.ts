import type { GameJob } from "../../source/contract/games";

/** What becomes of a request that somebody works on, and how long each step takes. */
export const GAME_COURSE: readonly (readonly [ms: number, step: Partial<GameJob>])[] = [
  [500, { state: "downloading", progress: 0.1, message: "Ready at once" }],
  [450, { progress: 0.45, message: "Downloading" }],
  [450, { progress: 0.85, message: "Saving to the library" }],
  [400, { state: "importing", progress: 1, message: "Adding to the ROM library" }],
  [400, { state: "done", message: "In your library" }],
];

/** A game is in the library a while after it has come. */
export const LIBRARY_LAG_MS = 3000;
