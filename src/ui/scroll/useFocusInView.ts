import { useEffect, useRef } from "react";
import { isTizenBuild } from "../metrics/platform";
import { focusedElement } from "../spatial/scope";

/** A television's focus stays in view when `layout` changes what stands above it. Elsewhere browsers see to that. */
export const useFocusInView = (layout: unknown) => {
  const seen = useRef(layout);
  useEffect(() => {
    if (seen.current === layout) return;
    seen.current = layout;
    if (isTizenBuild()) focusedElement()?.scrollIntoView({ block: "center" });
  }, [layout]);
};
