import type { FC, ReactNode } from "react";
import { element } from "../primitives/element";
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

/** A drawing, hidden from assistive technology: the drawn around it carries the name. */
export const Vector = (props: VectorProps) => element("svg", { ...props, "aria-hidden": true, focusable: undefined });

// The page draws these itself: a name is all that an drawn needs.
const drawn = <Props,>(name: string) => name as unknown as FC<Props>;

export const Path = drawn<PathProps>("path");
export const Rect = drawn<RectProps>("rect");
export const Group = drawn<GroupProps>("g");
export const Picture = drawn<PictureProps>("image");
export const Definitions = drawn<{ children?: ReactNode }>("defs");
export const LinearGradient = drawn<GradientProps>("linearGradient");
export const Stop = drawn<StopProps>("stop");
export const Mask = drawn<MaskProps>("mask");
