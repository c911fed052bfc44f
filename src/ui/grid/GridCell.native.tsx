import type { GridCellProps } from "./gridCellProps";

/** Native lists don't tell places. */
export const GridCell = ({ children }: GridCellProps) => children;
