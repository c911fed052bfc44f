/** Broken off this close to its end, there is nothing left to see or hear. */
const LAST_SEC = 1;
/** Who has come no further since it was taken up stands before something that won't play as it is. */
const STUCK_SEC = 2;

/** Where a film or a song has stopped that plays, and how. */
export type Break = {
  sec: number;
  /** Where it was last taken up. */
  fromSec: number;
  /** Absent as long as nobody knows it. */
  durationSec?: number;
  /** The device has got it and can't decode it: it isn't the connection. */
  undecodable: boolean;
  /** The server converts both picture and sound already. */
  converted: boolean;
};

/**
 * What to do about it: take it for the end, ask for it again from there, or ask for it converted from there, picture and
 * sound. How often the same may be asked for again is up to the player.
 */
export const afterBreak = (broken: Break): "ended" | "again" | "convert" => {
  const { sec, fromSec, durationSec = 0, undecodable, converted } = broken;
  if (durationSec > LAST_SEC && sec > durationSec - LAST_SEC) return "ended";
  const isStuck = Math.abs(sec - fromSec) < STUCK_SEC;
  return undecodable && isStuck && !converted ? "convert" : "again";
};
