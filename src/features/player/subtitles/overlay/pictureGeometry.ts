import { clamp } from "../../../../lib/clamp";
import type { PictureCue } from "../../../../source/contract/subtitles";

export type Size = { width: number; height: number };
export type Rect = Size & { top: number; left: number };

/** Where a picture lies in a view that shows all of it. Before its size is known, it has the whole view. */
export const fitContentRect = (view: Size, picture: Size): Rect => {
  if (!(view.width > 0 && view.height > 0)) return { top: 0, left: 0, width: 0, height: 0 };
  if (!(picture.width > 0 && picture.height > 0)) return { top: 0, left: 0, ...view };
  const width = Math.min(view.width, (view.height * picture.width) / picture.height);
  const height = Math.min(view.height, (view.width * picture.height) / picture.width);
  return { top: (view.height - height) / 2, left: (view.width - width) / 2, width, height };
};

const keepOnScreen = (box: Rect, view: Size): Rect => ({
  ...box,
  top: clamp(box.top, 0, Math.max(0, view.height - box.height)),
  left: clamp(box.left, 0, Math.max(0, view.width - box.width)),
});

/**
 * Where the parts of a picture cue go. Its canvas is as wide as the picture and may be higher, where a film's black bars
 * were cut off. What would lie in the `covered` part of the view, from below, moves up and takes the others along.
 */
export const placeParts = ({ w, h, i: parts }: PictureCue, picture: Rect, view: Size, covered: number): Rect[] => {
  const scale = w > 0 ? picture.width / w : 1;
  const top = picture.top + (picture.height - h * scale) / 2;
  const boxes = parts.map((part) =>
    keepOnScreen(
      {
        top: top + part.y * scale,
        left: picture.left + part.x * scale,
        width: part.w * scale,
        height: part.h * scale,
      },
      view,
    ),
  );
  const lowest = Math.max(...boxes.map((box) => box.top + box.height));
  const lift = covered > 0 ? Math.max(0, lowest - (view.height - covered)) : 0;
  return boxes.map((box) => ({ ...box, top: Math.max(0, box.top - lift) }));
};
