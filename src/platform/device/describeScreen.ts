/*
 * Reads the browser's screen size and pixel ratio anew at each call.
 */
import type { Screen } from "./types";

export const describeScreen = (): Screen | undefined => ({
  width: screen.width,
  height: screen.height,
  pixelRatio: devicePixelRatio,
});
