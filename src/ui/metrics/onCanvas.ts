import type { ViewStyle } from "react-native";

/**
 * Scales what is drawn in a television's canvas pixels to the screen, from its upper left corner. Keys and text of the
 * kit have fixed sizes, and some televisions give their page more pixels than the canvas has.
 */
export const onCanvas = (tvUnit: number): ViewStyle | undefined =>
  tvUnit === 1 ? undefined : { transform: [{ scale: tvUnit }], transformOrigin: "0 0" };
