import type { ReactNode } from "react";

export type PulseProps = {
  /** How long one breath takes. */
  ms: number;
  active?: boolean;
  children?: ReactNode;
};
