import type { JellyfinItem } from "../../../jellyfin/items";
import { clamp } from "../../../lib/clamp";

/** So many ticks are a whole book that is read. */
export const BOOK_TICKS = 10_000_000;

/** A share of a book, from whatever was stored. */
export const toShare = (value: unknown) => (Number.isFinite(value) ? clamp(value as number, 0, 1) : 0);

export type PlacedItem = Pick<JellyfinItem, "Type" | "Path" | "RunTimeTicks" | "UserData">;

/** Recordings count in time, and comics and PDFs in pages; what all of it is, the run time says. */
const wholeOf = ({ Type, Path = "", RunTimeTicks }: PlacedItem) =>
  (Type === "AudioBook" || /\.(pdf|cb[rzt7])$/i.test(Path)) && RunTimeTicks ? RunTimeTicks : BOOK_TICKS;

/** How far a book was read or heard by what the server knows, and when that was. */
export const serverPlace = (item: PlacedItem): { progress: number; at: number } | null => {
  const { Type, UserData } = item;
  if (!UserData) return null;
  const { PlaybackPositionTicks: ticks = 0, PlayedPercentage = 0, LastPlayedDate = "" } = UserData;
  const isPlayed = UserData.Played ?? UserData.IsPlayed ?? false;
  const at = Date.parse(LastPlayedDate) || 0;
  if (Type === "AudioBook" && PlayedPercentage > 0) return { progress: toShare(PlayedPercentage / 100), at };
  if (ticks > 0) return { progress: toShare(ticks / wholeOf(item)), at };
  return isPlayed ? { progress: 1, at } : null;
};
