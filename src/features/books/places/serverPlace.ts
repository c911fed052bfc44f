import { savedAtOf } from "../../../catalog/mapping/userData";
import type { JellyfinItem } from "../../../jellyfin/items";
import { clamp } from "../../../lib/clamp";
import type { ServerPlace } from "../../../source/playbackRules/places";

/** So many ticks are a whole book that is read. */
export const BOOK_TICKS = 10_000_000;

/** A share of a book, from whatever was stored. */
export const toShare = (value: unknown) => (Number.isFinite(value) ? clamp(value as number, 0, 1) : 0);

export type PlacedItem = Pick<JellyfinItem, "Type" | "Path" | "RunTimeTicks" | "UserData">;

/** Recordings count in time, and comics and PDFs in pages; what all of it is, the run time says. */
const wholeOf = ({ Type, Path = "", RunTimeTicks }: PlacedItem) =>
  (Type === "AudioBook" || /\.(pdf|cb[rzt7])$/i.test(Path)) && RunTimeTicks ? RunTimeTicks : BOOK_TICKS;

const shareOf = (item: PlacedItem) => {
  const { PlaybackPositionTicks: ticks = 0, PlayedPercentage = 0, Played, IsPlayed } = item.UserData ?? {};
  if (item.Type === "AudioBook" && PlayedPercentage > 0) return toShare(PlayedPercentage / 100);
  if (ticks > 0) return toShare(ticks / wholeOf(item));
  return (Played ?? IsPlayed) ? 1 : 0;
};

/** How much of a book was read or heard by what the server knows: a share, 1 for all of it. */
export const serverPlace = (item: PlacedItem): ServerPlace => ({ place: shareOf(item), begunAt: savedAtOf(item) });
