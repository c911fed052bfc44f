import type { JellyfinItem } from "../../jellyfin/items";
import { parseInstant } from "../../lib/instant";
import { TICKS_PER_MINUTE, ticksToSeconds } from "../../lib/ticks";
import { withKnown } from "../../lib/withKnown";
import type { Progress } from "../../source/contract/titles";
import { getResumeState } from "../../source/resumeState";

export const isWatched = ({ UserData }: JellyfinItem) => Boolean(UserData?.Played ?? UserData?.IsPlayed);

export const isFavorite = ({ UserData }: JellyfinItem) => Boolean(UserData?.IsFavorite);

/** When the item was last played, in milliseconds since the epoch. */
export const savedAtOf = ({ UserData }: JellyfinItem) => parseInstant(UserData?.LastPlayedDate);

/** Whole minutes, or nothing for an unknown length. */
export const minutes = (ticks: number | undefined) => (ticks ? Math.round(ticks / TICKS_PER_MINUTE) : undefined);

/** Where to go on from, if there is anything to go on with. */
export const progressOf = (item: JellyfinItem): Progress | undefined => {
  const state = getResumeState(item);
  if (!state.isResumable) return undefined;
  const isEpisode = item.Type === "Episode";
  return withKnown<Progress>(
    {
      positionSec: ticksToSeconds(state.playbackPositionTicks),
      durationSec: ticksToSeconds(state.runtimeTicks),
      label: isEpisode ? `S${item.ParentIndexNumber ?? 1} · E${item.IndexNumber ?? 1}` : "MOVIE",
    },
    { episodeId: isEpisode ? item.Id : undefined, savedAt: savedAtOf(item) },
  );
};
