/** The parts of every film that an app offers to skip, in seconds. */
export const SKIPPABLE = [
  { type: "Recap", kind: "recap", from: 5, to: 15 },
  { type: "Intro", kind: "intro", from: 15, to: 45 },
  { type: "Outro", kind: "credits", from: 350, to: 380 },
] as const;
