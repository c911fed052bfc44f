import { isWeb } from "../metrics/platform";

const SELECTABLE = new Set(["tab", "option", "row", "gridcell"]);

/** Pages tell a pressed button, a selected tab and a checked radio apart; native devices know one "selected". */
export const selectedState = (role: string, selected: boolean | undefined) => {
  if (selected === undefined) return undefined;
  if (!isWeb || SELECTABLE.has(role)) return { "aria-selected": selected };
  return role === "button" ? { "aria-pressed": selected } : undefined;
};
