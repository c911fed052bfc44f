import { startTransition, useCallback, useContext, useEffect, useLayoutEffect, useRef, useState } from "react";
import type { View } from "react-native";
import { idle } from "../../platform/idle";
import { isWeb, onTV } from "../metrics/platform";
import { useLayout } from "../metrics/useLayout";
import { measureAnchorThen } from "../overlays/anchor";
import type { TapNode } from "../press/types";
import { ScrolledContext } from "../scroll/scrolled";
import { useKept } from "../visit/useKept";
import { type GridPlace, nextRows, rowsInView, shiftFor } from "./gridRows";
import { scrollAround } from "./scrollAround";

/** From here on the end counts as near. */
const END_PX = 1400;

type GridRowsOptions = {
  /** Tells the grid from others of its screen. */
  name: string;
  /** A row's height before one has been drawn. */
  estimate: number;
  gap: number;
  columns: number;
  count: number;
  onNearEnd?: () => void;
};

/** Finds out which rows of a grid to draw, as the page around it scrolls. */
export const useGridRows = ({ name, estimate, gap, columns, count, onNearEnd }: GridRowsOptions) => {
  const { height } = useLayout();
  const ref = useRef<View & TapNode>(null);
  const [measured, setMeasured] = useKept(`${name}/row`, { estimate, height: estimate });
  const pitch = (measured.estimate === estimate ? measured.height : estimate) + gap;
  const [rows, setRows] = useState(() => rowsInView({ top: 0, height, pitch }));
  const [focused, setFocused] = useState(-1);

  /** Where the grid stood when it was last looked at. */
  const seen = useRef<GridPlace>({ top: 0, pitch, columns });

  const look = (pace?: "resting") =>
    measureAnchorThen(ref.current, (place) => {
      if (!place) return;
      const shift = shiftFor(seen.current, { top: place.top, pitch, columns });
      if (shift) scrollAround(ref.current, shift);
      const top = place.top - shift;
      seen.current = { top, pitch, columns };
      // A list that is hidden has no height at all.
      const extra = place.height && place.height - (count * pitch - gap);
      const next = nextRows(rows, { top, height, pitch, extra }, pace);
      if (next?.urgent) setRows(next.rows);
      else if (next) startTransition(() => setRows(next.rows));
      if (top + count * pitch - height < END_PX) onNearEnd?.();
    });

  // Whatever has changed may have moved the grid, or brought its end nearer.
  const latest = useRef(look);
  useLayoutEffect(() => {
    latest.current = look;
    look();
  });

  const scrolled = useContext(ScrolledContext);
  useEffect(() => scrolled.listen(() => latest.current()), [scrolled]);

  // Tab, screen readers and the browser's own search reach only what is drawn.
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked once more after each change
  useEffect(() => {
    if (isWeb && !onTV()) return idle(() => latest.current("resting"));
  }, [rows, count]);

  return {
    ref,
    rows,
    pitch,
    /** The row that had the focus last; -1 for none. */
    focused,
    onFocus: setFocused as (row: number) => void,
    onHeight: useCallback(
      (height: number) =>
        setMeasured((now) => (now.estimate === estimate && now.height === height ? now : { estimate, height })),
      [estimate, setMeasured],
    ),
  };
};
