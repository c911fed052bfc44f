import type { DimensionValue, StyleProp, ViewStyle } from "react-native";

export type ArtProps = {
  uri?: string;
  /** Read out by assistive technology; none for pictures that only decorate. */
  alt?: string;
  width?: DimensionValue;
  /** "auto" takes the picture's own height in browsers and 120 on native devices. */
  height?: DimensionValue;
  fit?: "cover" | "contain" | "fill";
  /** Where the picture sits inside its box, as CSS places it. */
  position?: string;
  radius?: number;
  /** Browsers only: a CSS filter. */
  filter?: string;
  /** Native devices only: a blur radius. */
  blur?: number;
  opacity?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Browsers only: a faint fill until the picture has come. */
  placeholder?: boolean;
  /** Browsers only: there at once when it has come. */
  sudden?: boolean;
  /** Browsers only: fetched at once and before others. */
  priority?: boolean;
  onLoad?: () => void;
  onError?: () => void;
};
