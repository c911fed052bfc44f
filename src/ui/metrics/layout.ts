import { breakpoints } from "../theme/tokens";

export type Layout = {
  /** The window's width without the television's side bar, and without the bar that a page scrolls by. */
  width: number;
  height: number;
  phone: boolean;
  wide: boolean;
  /** A phone held sideways, or a window as low as that. */
  low: boolean;
  /** A page's words stand below its picture, as on a phone held upright, and not beside it. */
  stacked: boolean;
  tv: boolean;
  /** The page's margin at each side. */
  gutter: number;
};

type Screen = {
  window: { width: number; height: number };
  /** What bars take of the window's width. */
  bars: number;
  /** What a device's rounded corners take at its sides, as on a phone that is held sideways. */
  sideInset?: number;
  /** The margin at each side of a television's picture; absent elsewhere. */
  tvEdge?: number;
};

const LOW = 500;

const gutterFor = (width: number, phone: boolean) => {
  if (phone) return 18;
  return width < 1100 ? 32 : 56;
};

export const layoutFor = ({ window, bars, sideInset = 0, tvEdge }: Screen): Layout => {
  const width = window.width - bars;
  const tv = tvEdge !== undefined;
  const phone = window.width < breakpoints.phone;
  // An open keyboard takes of the height, too, but no phone held upright is wider than high.
  const low = !tv && window.height < LOW && window.width > window.height;
  return {
    width,
    height: window.height,
    phone,
    wide: width >= breakpoints.wide,
    low,
    stacked: phone && !low,
    tv,
    gutter: tvEdge ?? Math.max(gutterFor(width, phone), sideInset),
  };
};
