import { FILM_SECONDS } from "./filmLength";

/** The parts of every film that an app offers to skip, in seconds. */
export const SKIPPABLE = [
  { type: "Recap", kind: "recap", from: 5, to: 15 },
  { type: "Intro", kind: "intro", from: 15, to: 45 },
  { type: "Outro", kind: "credits", from: FILM_SECONDS - 30, to: FILM_SECONDS },
] as const;
