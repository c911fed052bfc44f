import type { ReactNode } from "react";
import { unstable_createElement } from "react-native-web";

type SvgProps = {
  accessibilityElementsHidden?: boolean;
  importantForAccessibility?: string;
  children?: ReactNode;
  [attribute: string]: unknown;
};

/** The library's drawings, drawn by the page. */
const Svg = ({ accessibilityElementsHidden, importantForAccessibility, ...props }: SvgProps) =>
  unstable_createElement("svg", {
    ...props,
    "aria-hidden": accessibilityElementsHidden || importantForAccessibility === "no-hide-descendants",
  });

export default Svg;

// Their attributes are named alike, so a name is all that an element needs.
export const Circle = "circle";
export const Defs = "defs";
export const G = "g";
export const LinearGradient = "linearGradient";
export const Mask = "mask";
export const Path = "path";
export const Rect = "rect";
export const Stop = "stop";

type ImageProps = { href?: unknown; preserveAspectRatio?: string; [attribute: string]: unknown };

/** Chromium stretches no drawing to cover its place, and the sample server's pictures are drawings: a page's image does. */
export const Image = ({ href, preserveAspectRatio = "", ...props }: ImageProps) => {
  const source = typeof href === "object" ? (href as { uri?: string } | null)?.uri : (href as string);
  const objectFit = preserveAspectRatio.endsWith("slice") ? "cover" : "contain";
  return (
    <foreignObject {...props}>
      <img src={source} alt="" style={{ width: "100%", height: "100%", objectFit }} />
    </foreignObject>
  );
};
