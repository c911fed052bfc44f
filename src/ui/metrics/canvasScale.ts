import { Dimensions } from "react-native";
import { onTV } from "./platform";
import { TV_CANVAS } from "./tvMetrics";

/**
 * How many pixels of the window one of the app's takes. Television layouts are made for a canvas 960 pixels wide, and
 * most televisions tell their apps of a window like that, but browsers of one up to twice as wide. So the whole app is
 * laid out on the canvas, and drawn as large as the window (`TvCanvas`). Nothing else has to know of it, but what
 * counts in pixels of the window divides them by this where they are read.
 */
export const canvasScale = () =>
  // Some windows are a pixel wider, which is no reason to draw everything anew.
  onTV() ? Math.round((100 * Dimensions.get("window").width) / TV_CANVAS.width) / 100 : 1;
