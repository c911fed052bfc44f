import type { Title } from "../../../source/contract/titles";

type Size = { width: number; height: number };

/** A series fills its room from the start, so that the dialog doesn't grow while episodes come in. */
export const quickSize = (window: Size, phone: boolean, kind: Title["kind"] | undefined) => {
  if (!phone) {
    const maxHeight = Math.min(800, window.height - 60);
    return {
      width: Math.min(1140, window.width - 80),
      maxHeight,
      height: kind === "series" ? maxHeight : undefined,
      borderRadius: 30,
    };
  }
  return kind === "series"
    ? { width: window.width, height: window.height, borderRadius: 0 }
    : { width: window.width - 24, maxHeight: window.height - 48, borderRadius: 28 };
};
