/*
 * Gathers what the window, bars, safe area, stored edge and theme say, and hands it to the plain
 * functions of `layout` and `cardGrid`. Those do the arithmetic; the hooks here only make a
 * component draw again when an input changes.
 */
import { useMemo } from "react";
import { useTheme } from "../theme/appearance";
import { type CardGrid, cardGrid, type Density, tvRowCardWidth } from "./cardGrid";
import { type Layout, layoutFor } from "./layout";
import { onTV } from "./platform";
import { useSafeArea } from "./safeArea";
import { scrollBarWidth } from "./scrollBarWidth";
import { usePageLeft } from "./sideBarWidth";
import { useTvEdgeStore } from "./tvEdge";
import { type CardKind, tvSafeArea } from "./tvMetrics";
import { useWindowSize } from "./useWindowSize";

export type { CardGrid } from "./cardGrid";
export type { Layout } from "./layout";
export { usePageLeft } from "./sideBarWidth";

/** How far a television's pages keep from the edges of its picture. */
export const useTvSafeArea = () => tvSafeArea(useTvEdgeStore((store) => store.edge));

export const useLayout = (): Layout => {
  const { width, height } = useWindowSize();
  const bars = usePageLeft() + scrollBarWidth();
  const { x: edge } = useTvSafeArea();
  const { left, right } = useSafeArea();
  const sideInset = Math.max(left, right);
  // The dependencies are plain numbers, so the same layout object is returned until one of them
  // changes.
  return useMemo(
    () =>
      layoutFor({
        window: { width, height },
        bars,
        sideInset,
        tvEdge: onTV() ? edge : undefined,
      }),
    [width, height, bars, sideInset, edge],
  );
};

const useDensity = (): Density => {
  const { density, densityName } = useTheme();
  return { name: densityName, factor: density };
};

export const useGrid = (kind: CardKind = "poster", extraInset = 0): CardGrid =>
  cardGrid(useLayout(), useDensity(), kind, extraInset);

/** The card width of a television's row, and `fallback` everywhere else. */
export const useRowCardWidth = (kind: CardKind, fallback: number) => {
  const layout = useLayout();
  // Read before the choice below, since React needs the same hooks in each render.
  const density = useDensity();
  return layout.tv ? tvRowCardWidth(layout, density, kind) : fallback;
};
