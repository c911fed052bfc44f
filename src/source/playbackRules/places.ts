import { isRecent } from "../../lib/isRecent";

/*
 * Whose word about a place is newer? The server's, but for what this device said a moment ago, and for what the server
 * hasn't taken yet. Dates don't tell: they come from several clocks, and a server dates a place by when playing began.
 */

/** For so long the server may answer as if it hadn't heard yet. */
const TAKEN_IN_MS = 30_000;

export const isJustSaid = (at: number | undefined) => at !== undefined && isRecent(at, TAKEN_IN_MS);

/** What the server knows of an item: how far somebody got, and when they last began. */
export type ServerPlace = { place: number; begunAt?: number };

/** Further than any place. */
export const SEEN_TO_ITS_END = Number.MAX_SAFE_INTEGER;

/**
 * Whether a place still counts that the server hears of late. `former` is what the server had when this device last knew.
 * While nobody else has begun, all that moved there is the server's own: it counts on for minutes after a player has
 * fallen silent. If somebody has, the further place counts.
 */
export const outlasts = (place: number, former: ServerPlace | undefined, present: ServerPlace) =>
  place > present.place ||
  // A page may close before it hears that its last word was taken.
  (place !== present.place &&
    former !== undefined &&
    (former.place === present.place || (former.begunAt !== undefined && former.begunAt === present.begunAt)));

/** By then, the server has taken in a pause. */
const PAUSE_TOLD_MS = 5000;
/** Behind this, the stop itself tells that a title was seen to its end. */
const SEEN_SHARE = 0.9;

/**
 * Whether a player has stood where it was paused since that was told. Its place told once more as it ends would replace
 * whatever another device has said meanwhile.
 */
export const isToldPause = (
  { positionSec, paused, durationSec = 0 }: { positionSec: number; paused: boolean; durationSec?: number },
  toldAt: number,
) => paused && Date.now() - toldAt > PAUSE_TOLD_MS && positionSec < SEEN_SHARE * durationSec;
