import type { FC, ReactNode } from "react";
import { unstable_createElement } from "react-native-web";
import type {
  GradientProps,
  GroupProps,
  MaskProps,
  PathProps,
  PictureProps,
  RectProps,
  StopProps,
  VectorProps,
} from "./vectorProps";

/** A drawing, hidden from assistive technology: the element around it carries the name. */
export const Vector = (props: VectorProps) =>
  unstable_createElement("svg", { ...props, "aria-hidden": true, focusable: undefined });

// The page draws these itself: a name is all that an element needs.
const element = <Props,>(name: string) => name as unknown as FC<Props>;

export const Path = element<PathProps>("path");
export const Rect = element<RectProps>("rect");
export const Group = element<GroupProps>("g");
export const Picture = element<PictureProps>("image");
export const Definitions = element<{ children?: ReactNode }>("defs");
export const LinearGradient = element<GradientProps>("linearGradient");
export const Stop = element<StopProps>("stop");
export const Mask = element<MaskProps>("mask");
