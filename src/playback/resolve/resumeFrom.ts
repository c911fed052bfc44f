import type { JellyfinItem } from "../../jellyfin/items";
import { secondsToTicks, TICKS_PER_MINUTE, ticksToSeconds } from "../../lib/ticks";
import type { Playback } from "../../source/contract/playback";
import type { Title } from "../../source/contract/titles";
import { getResumeState } from "../../source/resumeState";

/**
 * Where to go on: at the beginning, if the server says so. Without the item itself, its title's progress tells, if that is
 * about this very item.
 */
export const resumeFrom = (
  item: JellyfinItem | undefined,
  { progress, runtimeMin = 0 }: Title,
  episodeId: string | undefined,
): Pick<Playback, "startSec"> => {
  const known = progress && (!episodeId || progress.episodeId === episodeId) ? progress : undefined;
  const { isResumable, playbackPositionTicks } = getResumeState(
    item ?? {
      RunTimeTicks: runtimeMin * TICKS_PER_MINUTE,
      UserData: { PlaybackPositionTicks: secondsToTicks(known?.positionSec) },
    },
  );
  return item || isResumable ? { startSec: isResumable ? ticksToSeconds(playbackPositionTicks) : 0 } : {};
};
