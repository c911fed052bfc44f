import type { ReactNode } from "react";

/** The parts of the sign-in screen, which each layout puts in its own place. */
export type SignInPieces = {
  intro: ReactNode;
  /** The form, or the code that stands in for it. */
  main: ReactNode;
  quickConnect?: ReactNode;
  keys: ReactNode;
};
