/*
 * Describes what the drawing elements take. In pages each element's type is tied to an SVG tag and
 * its props go to that tag by these very names, so renaming one here would lose the attribute.
 * Native devices share only the props of the drawing itself; the other elements come with the
 * types of react-native-svg.
 */
import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

type Length = number | string;

type Paint = {
  fill?: string;
  fillOpacity?: number;
  stroke?: string;
  strokeWidth?: number;
  strokeLinecap?: "butt" | "round" | "square";
  strokeLinejoin?: "miter" | "round" | "bevel";
  opacity?: number;
  transform?: string;
  /** "url(#id)" of a mask in the same drawing. */
  mask?: string;
};

export type VectorProps = {
  width: Length;
  height: Length;
  viewBox?: string;
  preserveAspectRatio?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

export type PathProps = Paint & { d: string };
export type RectProps = Paint & { x?: Length; y?: Length; width: Length; height: Length; rx?: number };
export type GroupProps = Paint & { children?: ReactNode };
export type PictureProps = Paint & {
  href: string;
  x?: Length;
  y?: Length;
  width: Length;
  height: Length;
  preserveAspectRatio?: string;
};
/**
 * A fill or stroke refers to the gradient by its id, as "url(#id)".
 */
export type GradientProps = { id: string; x1?: Length; y1?: Length; x2?: Length; y2?: Length; children?: ReactNode };
export type StopProps = { offset: Length; stopColor: string; stopOpacity?: number };
export type MaskProps = { id: string; children?: ReactNode };
