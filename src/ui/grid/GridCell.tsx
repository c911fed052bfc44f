import { element } from "../primitives/element";
import type { GridCellProps } from "./gridCellProps";

/** Tells assistive technology where a card stands among those that aren't drawn. */
export const GridCell = ({ place, total, children }: GridCellProps) =>
  element("div", { role: "listitem", "aria-posinset": place, "aria-setsize": total, children });
