import { StyleSheet, type TextStyle } from "react-native";
import { colors, fonts } from "../theme/tokens";
import { element } from "./element";
import type { TextProps } from "./textProps";

/** All text of the app. It stands on the style engine alone, since every card of a page holds several. */
export const T = ({
  size = 15,
  weight = "600",
  color = colors.text,
  mono = false,
  lines,
  shadow = false,
  style,
  ...attributes
}: TextProps) =>
  element("span", {
    // Safari cuts off the start of what is too long, and not its end, where only the style tells its direction.
    ...(lines !== undefined && { dir: "auto" }),
    ...attributes,
    style: [
      mono ? styles.mono$raw : styles.display$raw,
      { fontSize: size, fontWeight: weight, color },
      lines === 1 && styles.oneLine,
      lines !== undefined && lines > 1 && [styles.severalLines, { WebkitLineClamp: lines }],
      shadow && styles.shadow,
      style,
    ],
  });

const base = {
  boxSizing: "border-box",
  flexShrink: 0,
  margin: 0,
  minWidth: 0,
  overflowWrap: "break-word",
  padding: 0,
  position: "relative",
  // Names in languages written from the right start at the right, as with dir="auto".
  unicodeBidi: "plaintext",
  whiteSpace: "pre-wrap",
};

// "$raw" makes one class of all its properties. A text inside a text stays in its line, so there is no display here.
const styles = StyleSheet.create({
  display$raw: { ...base, fontFamily: fonts.display } as TextStyle,
  mono$raw: { ...base, fontFamily: fonts.mono } as TextStyle,
  oneLine: { maxWidth: "100%", overflow: "hidden", textOverflow: "ellipsis", whiteSpace: "nowrap" } as TextStyle,
  severalLines: {
    display: "-webkit-box",
    maxWidth: "100%",
    overflow: "hidden",
    WebkitBoxOrient: "vertical",
  } as unknown as TextStyle,
  shadow: { textShadow: "0 1px 14px rgba(0,0,0,0.65)" } as TextStyle,
});
