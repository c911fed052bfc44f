/*
 * Works out a frame for every view by walking the tree once, parents handing down position and
 * room, children handing back their height. The result is keyed by tag, in window coordinates.
 */
import type { NativeView } from "./NativeView";

export type Frame = { x: number; y: number; width: number; height: number };

const TEXT_HEIGHT = 20;

/**
 * Of a whole of 390, "50%" gives 195; other strings, such as "auto", give undefined and leave the
 * choice to the caller.
 */
const lengthOf = (value: unknown, whole: number) => {
  if (typeof value === "number") return value;
  return typeof value === "string" && value.endsWith("%") ? (Number.parseFloat(value) / 100) * whole : undefined;
};

/** Stands all views below each other: enough for lists, which draw what they take to be in view. */
export const placeViews = (root: NativeView, window: { width: number; height: number }) => {
  const frames = new Map<number, Frame>();

  const place = ({ tag, props, children }: NativeView, { x, y, width, height }: Frame): Frame => {
    const ownWidth = lengthOf(props.width, width) ?? width;
    const ownHeight = lengthOf(props.height, height);
    let below = y;
    for (const child of children) {
      const frame = place(child, { x, y: below, width: ownWidth, height: ownHeight ?? height });
      // An absolute child gets a frame but pushes nothing down.
      if (child.props.position !== "absolute") below += frame.height;
    }
    // A set height wins, then flex takes all the height offered, then the children's sum counts:
    // two of 30 give 60. A sum of 0 becomes the height of a line of text.
    const frame = { x, y, width: ownWidth, height: ownHeight ?? (props.flex ? height : below - y || TEXT_HEIGHT) };
    frames.set(tag, frame);
    return frame;
  };

  place(root, { x: 0, y: 0, ...window });
  return frames;
};
