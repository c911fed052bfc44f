import { StyleSheet, type ViewStyle } from "react-native";
import type { BoxProps } from "./boxProps";
import { element } from "./element";

/**
 * A plain box, for what stands on every card. It stands on the style engine alone: what measures itself or follows
 * touches takes the toolkit's own view.
 */
export const Box = ({ style, ...attributes }: BoxProps) =>
  element("div", { ...attributes, style: [styles.base$raw, style] });

const styles = StyleSheet.create({
  // "$raw" makes one class of it all, instead of one for each property.
  base$raw: {
    alignItems: "stretch",
    border: "0 solid black",
    boxSizing: "border-box",
    display: "flex",
    flexDirection: "column",
    flexShrink: 0,
    listStyle: "none",
    margin: 0,
    minHeight: 0,
    minWidth: 0,
    padding: 0,
    position: "relative",
    zIndex: 0,
  } as ViewStyle,
});
