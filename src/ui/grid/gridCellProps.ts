import type { ReactNode } from "react";

export type GridCellProps = {
  /** The card's place among all, from 1, and how many there are. */
  place: number;
  total: number;
  children: ReactNode;
};
