import { StyleSheet } from "react-native";
import { T } from "./T";
import type { TextProps } from "./textProps";

type HeadingProps = Pick<TextProps, "children" | "size" | "shadow" | "style" | "lines" | "nativeID" | "testID"> & {
  /** 1 for the page's own title. */
  level?: number;
  /** Heard by screen readers alone, where a page tells by its looks what it is. */
  hidden?: boolean;
};

export const Heading = ({ size = 26, shadow = true, level = 2, hidden, style, ...rest }: HeadingProps) => (
  <T
    {...rest}
    role="heading"
    aria-level={level}
    weight="700"
    size={size}
    shadow={shadow}
    style={[style, hidden && styles.hidden]}
  />
);

const styles = StyleSheet.create({
  hidden: { position: "absolute", width: 1, height: 1, overflow: "hidden", opacity: 0 },
});
