import type { AnchorRect } from "../overlays/anchor";

/** Only pages have it: there is nothing to find other controls by. */
export const flyToMark = (_from: AnchorRect, _color: string, _marks: readonly string[]) => {};
