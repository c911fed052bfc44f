import type { Title } from "../../../../source/contract/titles";
import type { Insets } from "../../../../ui/metrics/insets";

type Window = { width: number; height: number; insets: Insets };

/** In a narrower dialog the poster would leave no room for names beside it. */
const LEAST_WITH_POSTER = 860;

export const hasPosterRoom = ({ width }: { width: number }) => width >= LEAST_WITH_POSTER;

/** A series fills its room from the start, so that the dialog doesn't grow while episodes come in. */
export const quickSize = (window: Window, phone: boolean, kind: Title["kind"] | undefined) => {
  if (!phone) {
    const maxHeight = Math.min(800, window.height - 60);
    return {
      width: Math.min(1140, window.width - 80),
      maxHeight,
      height: kind === "series" ? maxHeight : undefined,
      borderRadius: 30,
    };
  }
  const { top, bottom } = window.insets;
  return kind === "series"
    ? { width: window.width, height: window.height, borderRadius: 0, paddingTop: top, paddingBottom: bottom }
    : { width: window.width - 24, maxHeight: window.height - 48 - 2 * top, borderRadius: 28 };
};
