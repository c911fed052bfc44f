import type { Stage } from "./createStage";

export type Result = {
  what: string;
  value: number;
  /** What the value is held against, measured in the same run wherever time is concerned. */
  beside: string;
  base: number;
  unit: string;
  /** The highest ratio of the two that is good enough. */
  most: number;
};

/** A file of `measures/` exports one under the name `measure`. */
export type Measure = (stage: Stage) => Promise<Result[]>;
