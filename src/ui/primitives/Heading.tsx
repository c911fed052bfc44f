/*
 * Draws a heading through T. Role, level and weight follow the spread, so nothing in the remaining
 * props can replace them.
 */
import { T } from "./T";
import type { TextProps } from "./textProps";

type HeadingProps = Pick<TextProps, "children" | "size" | "shadow" | "style" | "lines" | "nativeID" | "testID"> & {
  /** 1 for the page's own title. */
  level?: number;
};

export const Heading = ({ size = 26, shadow = true, level = 2, ...rest }: HeadingProps) => (
  <T {...rest} role="heading" aria-level={level} weight="700" size={size} shadow={shadow} />
);
