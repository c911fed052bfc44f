/*
 * Gives each subtitle font choice its CSS family list; a choice without a list fails to compile.
 */
import type { SubtitleStyle } from "./subtitleStyle";

export const SUBTITLE_FONTS: Record<SubtitleStyle["font"], string> = {
  default: "'Chakra Petch', system-ui, sans-serif",
  sans: "system-ui, -apple-system, 'Segoe UI', Roboto, Arial, sans-serif",
  serif: "'Literata', Georgia, 'Times New Roman', serif",
  mono: "'JetBrains Mono', ui-monospace, monospace",
};
