import type { JellyfinItem, JellyfinTrickplay } from "../../jellyfin/items";
import type { TrickplayLayout } from "../../source/contract/playback";

export type Trickplay = {
  layout: TrickplayLayout;
  /** The version that the pictures were made from. */
  mediaSourceId: string;
};

/** The pictures of a version, or of another one of the same film, in about the width wanted. */
export const pickTrickplay = (
  held: JellyfinItem["Trickplay"] = {},
  mediaSourceId: string,
  width = 320,
): Trickplay | null => {
  const madeFrom = [mediaSourceId, mediaSourceId.replaceAll("-", "")].find((id) => held[id]) ?? Object.keys(held)[0];
  if (madeFrom === undefined) return null;
  const distance = (layout: TrickplayLayout) => Math.abs(layout.width - width);
  const [layout] = Object.values(held[madeFrom] ?? {})
    .map(toLayout)
    .filter((made) => Object.values(made).every((value) => Number.isFinite(value) && value > 0))
    .sort((a, b) => distance(a) - distance(b) || a.width - b.width);
  return layout ? { layout, mediaSourceId: madeFrom } : null;
};

const toLayout = (made: JellyfinTrickplay): TrickplayLayout => ({
  width: Number(made.Width),
  height: Number(made.Height),
  columns: Number(made.TileWidth),
  rows: Number(made.TileHeight),
  count: Number(made.ThumbnailCount),
  intervalMs: Number(made.Interval),
});
