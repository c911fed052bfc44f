import type { ReactNode } from "react";
import type { ScrollViewProps } from "react-native";

/** What a page needs to stand where the user left it. */
export type KeptScroll = {
  scrollProps?: Pick<ScrollViewProps, "contentOffset">;
  /** To be drawn first in what the page scrolls. */
  start?: ReactNode;
  /** To be told how far the page is scrolled. */
  scrolledTo?: (y: number) => void;
};

/** The name under which a screen keeps it. */
export const SCROLLED = "scrolled";
