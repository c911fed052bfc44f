import type { Settings } from "../../source/contract/settings";
import {
  BRAND_WIDTH,
  LEVELS,
  type Level,
  type NavMode,
  navGroupWidth,
  type RightGroup,
  rightGroupWidth,
  spacingFor,
} from "./barWidths";

type NavDisplay = {
  mode: NavMode;
  /** In the middle of the whole bar, not of the room that the other parts leave. */
  centred: boolean;
  compact: Level;
  /** The logo stands at the bar's beginning. */
  branded: boolean;
};

type Bar = {
  style?: Settings["navStyle"];
  labels: readonly string[];
  width: number;
  gutter: number;
  /** What the labels take beyond their known widths. */
  longerLabels?: number;
  right: RightGroup;
  /** False keeps every button at its full width. */
  compact: boolean;
};

const placement = (
  { labels, width, gutter, right, longerLabels = 0 }: Bar,
  mode: NavMode,
  level: Level,
  branded = true,
) => {
  const { barGap } = spacingFor(level);
  const group = navGroupWidth(labels, mode, level) + (mode === "icons" ? 0 : longerLabels);
  const from = gutter + (branded ? BRAND_WIDTH + barGap : 0);
  const to = width - gutter - rightGroupWidth(right, level) - barGap;
  if (width / 2 - group / 2 >= from && width / 2 + group / 2 <= to) return "centred";
  return group <= to - from ? "beside" : undefined;
};

const labelledModes = (style: Bar["style"]): NavMode[] => {
  if (style === "icons") return [];
  return style === "text" ? ["text"] : ["both", "text"];
};

/**
 * How the bar shows its sections: labels before icons alone, and a centred group before full-width buttons. In the
 * narrowest bars the logo gives way; home has a button there, too.
 */
export const navDisplay = (bar: Bar): NavDisplay => {
  const levels: readonly Level[] = bar.compact ? LEVELS : ["full"];

  for (const mode of labelledModes(bar.style)) {
    const centred = levels.find((level) => placement(bar, mode, level) === "centred");
    if (centred) return { mode, centred: true, compact: centred, branded: true };
    const beside = levels.find((level) => placement(bar, mode, level));
    if (beside) return { mode, centred: false, compact: beside, branded: true };
  }
  const branded = levels.some((level) => placement(bar, "icons", level));
  const compact = levels.find((level) => placement(bar, "icons", level, branded)) ?? levels.at(-1)!;
  return { mode: "icons", centred: placement(bar, "icons", compact, branded) === "centred", compact, branded };
};
