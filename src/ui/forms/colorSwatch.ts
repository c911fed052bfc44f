/*
 * Gives the props of a color picker and the look of a bordered square swatch.
 */
import type { ViewStyle } from "react-native";
import { colors, radii } from "../theme/tokens";

export type ColorPickerProps = { label: string; value: string; onChange: (color: string) => void };

export const colorSwatch: ViewStyle = {
  width: 52,
  height: 52,
  borderWidth: 1,
  borderRadius: radii.md,
  borderColor: colors.lineStrong,
};
