import { startTransition, useEffect } from "react";
import { idle } from "../../../../platform/idle";
import { useKept } from "../../../../ui/visit/useKept";

const FIRST = 10;
const STEP = 16;

/** How many of a long list's rows to draw: what fills the view and `least` at once, the rest while the page rests. */
export const useDrawnRows = (rows: number, least: number) => {
  const [drawn, setDrawn] = useKept("rows", FIRST);
  useEffect(() => {
    if (drawn < rows) return idle(() => startTransition(() => setDrawn((now) => now + STEP)));
  }, [drawn, rows, setDrawn]);
  return Math.max(drawn, least);
};
