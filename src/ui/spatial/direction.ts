/**
 * Gives the arrow keys their directions and tells sideways from upright; other keys yield
 * undefined.
 */
export type Direction = "up" | "down" | "left" | "right";

export const isSideways = (direction: Direction) => direction === "left" || direction === "right";

export const arrowKeys: Record<string, Direction | undefined> = {
  ArrowUp: "up",
  ArrowDown: "down",
  ArrowLeft: "left",
  ArrowRight: "right",
};
