import { UP_NEXT_SEC } from "../controls/UpNextCard";

const SHORT_SEC = 120;

/** Whether a video is near enough to its end to offer the next one. */
export const showsUpNext = (at: { duration: number; remainingSec: number; inCredits: boolean }): boolean =>
  at.duration > SHORT_SEC && at.remainingSec >= 0 && (at.remainingSec <= UP_NEXT_SEC || at.inCredits);
