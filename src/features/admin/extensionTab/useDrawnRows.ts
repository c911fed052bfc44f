import { useEffect } from "react";
import type { createSignal } from "../../../lib/createSignal";
import { useKept } from "../../../ui/visit/useKept";

/** Tells that the user has scrolled near the page's end. */
export type PageEnd = ReturnType<typeof createSignal>;

/** Some window heights of rows. */
const STEP = 60;

/** A plugin may list thousands of rows: how many to draw, more each time that the user comes near the last. */
export const useDrawnRows = (pageEnd: PageEnd, count: number) => {
  const [drawn, setDrawn] = useKept("extension rows", STEP);
  useEffect(
    () => pageEnd.listen(() => setDrawn((now) => (now < count ? now + STEP : now))),
    [pageEnd, count, setDrawn],
  );
  return drawn;
};
