import type { ReactNode, Ref } from "react";

export type StripHandle = {
  /** Scrolls by so many pixels, smoothly. */
  scrollBy(x: number): void;
};

export type CardStripProps = {
  ref?: Ref<StripHandle>;
  /** Tells the strip from the others of its screen. */
  name: string;
  /** Every card has the same width. */
  itemWidth: number;
  gap: number;
  /** The width of the whole strip on screen. */
  width: number;
  /** Room around the cards, into which a lit one grows and glows. */
  inset: { side: number; top: number; bottom: number };
  /** The strip is known to be in view, and is drawn at once as far as it is seen. */
  inView?: boolean;
  /** Told where the strip stands now, a few times a second while it scrolls. */
  onScrolled?: (x: number) => void;
  /** Called again and again while the last cards are near. */
  onNearEnd?: () => void;
  testID?: string;
  /** The cards, each with its own key. */
  children: ReactNode;
};
