import type { TextStyle } from "react-native";
import { isWeb } from "../metrics/platform";
import { web } from "../theme/web";
import type { SubtitleStyle } from "./subtitleStyle";

/** Text of a fixed size, in pixels. */
const PIXEL_SIZES = { small: 22, medium: 28, large: 34, xlarge: 42 };

/** Text that grows with the picture, as a share of its height. */
const SIZE_FACTORS = { small: 0.04, medium: 0.05, large: 0.06, xlarge: 0.072 };

/** The room below the lowest line, as a share of the picture's height. */
const BOTTOM_FACTORS = { low: 0.03, default: 0.06, raised: 0.14 };

const EDGE_SHADOWS = {
  none: undefined,
  shadow: "0 2px 6px rgba(0,0,0,0.9), 0 0 2px #000",
  outline: "-1.5px -1.5px 0 #000, 1.5px -1.5px 0 #000, -1.5px 1.5px 0 #000, 1.5px 1.5px 0 #000, 0 0 3px #000",
  raised: "0 2px 0 rgba(0,0,0,0.95), 0 3px 2px rgba(0,0,0,0.6)",
};

export const subtitlePixelSize = (size: SubtitleStyle["size"]) => PIXEL_SIZES[size];
export const subtitleSizeFactor = (size: SubtitleStyle["size"]) => SIZE_FACTORS[size];
export const subtitleBottomFactor = (position: SubtitleStyle["position"]) => BOTTOM_FACTORS[position];
const subtitleEdgeShadow = (edge: SubtitleStyle["edge"]) => EDGE_SHADOWS[edge];

export const subtitleBackdropColor = ({ background, opacity }: SubtitleStyle) => {
  if (background === "box") return `rgba(0,0,0,${opacity})`;
  if (background === "glass") return `rgba(16,19,26,${Math.min(0.9, opacity)})`;
  return "transparent";
};

/** Devices draw one shadow a text, so that every edge is the same soft one there. */
const deviceEdge: TextStyle = {
  textShadowColor: "rgba(0,0,0,0.95)",
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 4,
};

/** What sets the text off from a bright picture. */
export const subtitleEdge = (edge: SubtitleStyle["edge"]): TextStyle | undefined => {
  if (edge === "none") return undefined;
  return isWeb ? web({ textShadow: subtitleEdgeShadow(edge) }) : deviceEdge;
};

/** Breaks a long line into parts of one length. A backdrop would keep the width of the whole. */
export const evenLines = web({ textWrap: "balance" });
