/*
 * Lays down the stages that a request passes through, and picks one by the number of steps taken.
 */
import type { Requestable } from "../../src/demo/requests/requestableTitles";

export type Stage = {
  state: "requested" | "approved" | "downloading" | "available" | "declined" | "failed";
  progress?: number;
};

const COURSE: readonly Stage[] = [
  { state: "requested" },
  { state: "approved" },
  { state: "downloading", progress: 4 },
  { state: "downloading", progress: 37.5 },
  { state: "downloading", progress: 82 },
  { state: "available" },
];

const REFUSED: readonly Stage[] = [{ state: "requested" }, { state: "declined" }];

/** Where a request stands after so many steps. */
export const stageAfter = (steps: number, { isRefused }: Requestable): Stage => {
  const course = isRefused ? REFUSED : COURSE;
  // Stays on the last stage once the course is over: 9 steps give "available", or "declined" for a
  // refused title.
  return course[Math.min(steps, course.length - 1)]!;
};
