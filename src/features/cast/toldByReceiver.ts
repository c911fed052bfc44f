import type { CastPlaybackState } from "../../source/contract/cast";
import type { CastState, Steered } from "./CastState";

/** Receivers report every ten seconds. */
const UNTIL_REPORTED_MS = 12_000;
const SAME_SEC = 5;

type Shown = CastPlaybackState & Pick<CastState, "askedAt">;

/**
 * What to show once a receiver has told how it stands. What the user has just asked for stays until the receiver says
 * the same, or has had the time for its next report.
 */
export const toldByReceiver = (shown: Shown, told: CastPlaybackState, now: number): CastPlaybackState => {
  const isKnown = (name: keyof Steered) => now - (shown.askedAt[name] ?? Number.NEGATIVE_INFINITY) > UNTIL_REPORTED_MS;
  const hasMoved = Math.abs(told.positionSec - shown.positionSec) < SAME_SEC;
  return {
    positionSec: hasMoved || isKnown("positionSec") ? told.positionSec : shown.positionSec,
    durationSec: told.durationSec || shown.durationSec,
    playing: isKnown("playing") ? told.playing : shown.playing,
    volume: isKnown("volume") ? told.volume : shown.volume,
  };
};
