import type { JellyfinItem } from "../../jellyfin/items";
import { parseInstant } from "../../lib/instant";
import { TICKS_PER_MINUTE, ticksToSeconds } from "../../lib/ticks";
import { withKnown } from "../../lib/withKnown";
import type { Progress } from "../../source/contract/titles";
import { SEEN_TO_ITS_END, type ServerPlace } from "../../source/playbackRules/places";
import { getResumeState } from "../../source/resumeState";
import { episodeNumbers, numbersLabel } from "./episodeNumbers";

export const isWatched = ({ UserData }: JellyfinItem) => Boolean(UserData?.Played ?? UserData?.IsPlayed);

export const isFavorite = ({ UserData }: JellyfinItem) => Boolean(UserData?.IsFavorite);

/** When somebody last began to play the item, in milliseconds since the epoch. */
export const savedAtOf = ({ UserData }: Pick<JellyfinItem, "UserData">) => parseInstant(UserData?.LastPlayedDate);

/** Which of several somebody went to last; the first where that is unknown. */
export const lastPlayed = <Item extends Pick<JellyfinItem, "UserData">>(items: readonly Item[]): Item =>
  items.reduce((last, item) => ((savedAtOf(item) ?? 0) > (savedAtOf(last) ?? 0) ? item : last));

/** How far the server has somebody, in ticks. */
export const serverPlaceOf = ({ UserData }: Pick<JellyfinItem, "UserData">): ServerPlace => ({
  place: UserData?.PlaybackPositionTicks || (UserData?.Played ? SEEN_TO_ITS_END : 0),
  begunAt: savedAtOf({ UserData }),
});

/** Whole minutes, or nothing for an unknown length. */
export const minutes = (ticks: number | undefined) => (ticks ? Math.round(ticks / TICKS_PER_MINUTE) : undefined);

/** "S2 · E5", with its name where an episode has neither number nor date, or what it is that is no episode. */
const placeLabel = (item: JellyfinItem) => {
  const { daily, airDate } = episodeNumbers(item);
  if (item.Type === "Episode" && daily && !airDate && item.Name)
    return `${numbersLabel(item)} · ${item.Name.toUpperCase()}`;
  const others: Record<string, string> = { MusicVideo: "MUSIC VIDEO", Video: "VIDEO" };
  return item.Type === "Episode" ? numbersLabel(item) : (others[item.Type ?? ""] ?? "MOVIE");
};

/** Where to go on from, if there is anything to go on with. */
export const progressOf = (item: JellyfinItem): Progress | undefined => {
  if (!item.UserData?.PlaybackPositionTicks) return undefined;
  const state = getResumeState(item);
  if (!state.isResumable) return undefined;
  return withKnown<Progress>(
    {
      positionSec: ticksToSeconds(state.playbackPositionTicks),
      durationSec: ticksToSeconds(state.runtimeTicks),
      label: placeLabel(item),
    },
    { episodeId: item.Type === "Episode" ? item.Id : undefined, savedAt: savedAtOf(item) },
  );
};
