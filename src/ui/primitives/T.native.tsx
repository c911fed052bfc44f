import { Text } from "react-native";
import { colors, fonts } from "../theme/tokens";
import { liveRegion } from "./liveRegion";
import type { TextProps } from "./textProps";

/** All text of the app. */
export const T = ({
  size = 15,
  weight = "600",
  color = colors.text,
  mono = false,
  lines,
  shadow: _page,
  "aria-level": _level,
  style,
  ...rest
}: TextProps) => (
  <Text
    {...rest}
    accessibilityLiveRegion={liveRegion(rest)}
    numberOfLines={lines}
    style={[{ fontFamily: mono ? fonts.mono : fonts.display, fontSize: size, fontWeight: weight, color }, style]}
  />
);
