/*
 * Maps a server item to an episode in two depths. The plain form suits lists; the detailed one
 * starts from it and adds cast, rating and the position to resume from.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import { plainText } from "../../lib/plainText";
import { ticksToSeconds } from "../../lib/ticks";
import { withKnown } from "../../lib/withKnown";
import type { Episode } from "../../source/contract/titles";
import { getResumeState } from "../../source/resumeState";
import { episodeNumbers } from "./episodeNumbers";
import { mapPeople } from "./mapPeople";
import { communityRating } from "./mapTitle";
import { IMAGE, type Pictures } from "./pictures";
import { isReleased, premiereOf } from "./release";
import { isFavorite, isWatched, minutes } from "./userData";

/**
 * The first object holds fields with a fallback, the second those that may be undefined. If an
 * item names both a season it airs after and one it airs before, the former wins. Upcoming takes
 * three things at once: a virtual item, a premiere date and no release yet.
 */
export const mapEpisode = (item: JellyfinItem, pictures: Pictures): Episode =>
  withKnown<Episode>(
    {
      id: item.Id,
      seriesId: item.SeriesId ?? "",
      ...episodeNumbers(item),
      name: item.Name ?? "",
      runtimeMin: minutes(item.RunTimeTicks) ?? 0,
      overview: plainText(item.Overview),
      still: pictures.primary(item, IMAGE.still),
      watched: isWatched(item),
      favorite: isFavorite(item),
    },
    {
      seasonId: item.SeasonId,
      airsInSeason: item.AirsAfterSeasonNumber ?? item.AirsBeforeSeasonNumber,
      // Some have their file days before their date.
      upcoming: item.LocationType === "Virtual" && premiereOf(item) && !isReleased(item) ? true : undefined,
    },
  );

/** An episode with what its own page shows. */
export const mapEpisodeDetails = (item: JellyfinItem, pictures: Pictures): Episode => {
  // The position is passed on only if the item can be resumed.
  const { isResumable, playbackPositionTicks } = getResumeState(item);
  return withKnown(mapEpisode(item, pictures), {
    cast: mapPeople(item, pictures).cast,
    rating: communityRating(item),
    progressSec: isResumable ? ticksToSeconds(playbackPositionTicks) : undefined,
  });
};
