import type { SkipSegment } from "../../../source/contract/playback";

/** A segment that is all but over is no longer worth skipping. */
const END_MARGIN_SEC = 0.5;

/** The segment under the playhead. */
export const activeSegment = (segments: readonly SkipSegment[] | undefined, positionSec: number) =>
  segments?.find(({ startSec, endSec }) => startSec <= positionSec && positionSec < endSec - END_MARGIN_SEC);

/** Credits in the first half are those of an opening. */
export const hasReachedCredits = (
  segments: readonly SkipSegment[] | undefined,
  positionSec: number,
  durationSec: number,
): boolean => {
  const closing = segments?.find(({ kind, startSec }) => kind === "credits" && startSec > durationSec / 2);
  return durationSec > 0 && closing !== undefined && positionSec >= closing.startSec;
};
