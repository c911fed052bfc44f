import { isSeenAt } from "../resumeState";

/*
 * Whose word about a place counts? The server's, but for what it hasn't taken yet: that is kept on the device before it is
 * sent, and told late unless it is over by then. No two clocks are ever compared, and a server dates a place by when playing
 * began.
 */

/** What the server knows of an item: how far somebody got, and when they last began. */
export type ServerPlace = { place: number; begunAt?: number };

/** Further than any place. */
export const SEEN_TO_ITS_END = Number.MAX_SAFE_INTEGER;

/** So far a server counts on by itself, at most, after a player has fallen silent. */
const COUNTED_ON_MINUTES = 11;

/**
 * Whether a place still counts that the server hears of late. `former` is what the server had when this device last knew,
 * and `minute` how far somebody gets in one, by the same measure.
 */
export const outlasts = (place: number, former: ServerPlace | undefined, present: ServerPlace, minute: number) => {
  if (place === present.place) return false;
  if (!former) return place > present.place;
  const nobodyBegan = former.begunAt !== undefined && former.begunAt === present.begunAt;
  const hasCountedOn = nobodyBegan && present.place <= former.place + COUNTED_ON_MINUTES * minute;
  if (present.place === former.place || hasCountedOn) return true;
  // The server may have heard of it, and somebody may have gone back since.
  return place > present.place && Math.abs(place - former.place) > minute;
};

/** By then, the server has taken in a pause. */
const PAUSE_TOLD_MS = 5000;

/**
 * Whether a player has stood where it was paused since that was told. Its place told once more as it ends would replace
 * whatever another device has said meanwhile. Only the stop tells that a title was seen to its end.
 */
export const isToldPause = (
  { positionSec, paused, durationSec }: { positionSec: number; paused: boolean; durationSec?: number },
  toldAt: number,
) => paused && Date.now() - toldAt > PAUSE_TOLD_MS && !isSeenAt(positionSec, durationSec);
