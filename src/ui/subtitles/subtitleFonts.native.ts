import { Platform } from "react-native";
import { fonts } from "../theme/tokens";
import type { SubtitleStyle } from "./subtitleStyle";

const isApple = Platform.OS === "ios";

/** Devices take the name of one font, and know different ones. */
export const SUBTITLE_FONTS: Record<SubtitleStyle["font"], string> = {
  default: fonts.display,
  sans: isApple ? "System" : "sans-serif",
  serif: isApple ? "Georgia" : "serif",
  mono: isApple ? "Menlo" : "monospace",
};
