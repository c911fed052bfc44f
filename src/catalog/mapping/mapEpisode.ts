import type { JellyfinItem } from "../../jellyfin/items";
import { ticksToSeconds } from "../../lib/ticks";
import { withKnown } from "../../lib/withKnown";
import type { Episode, Season, Title } from "../../source/contract/titles";
import { getResumeState } from "../../source/resumeState";
import { mapPeople } from "./mapPeople";
import { communityRating } from "./mapTitle";
import { IMAGE, type Pictures } from "./pictures";
import { isReleased } from "./release";
import { seriesImages } from "./titleImages";
import { isFavorite, isWatched, minutes, progressOf } from "./userData";

export const mapSeason = (item: JellyfinItem, pictures: Pictures): Season =>
  withKnown<Season>(
    {
      id: item.Id,
      number: item.IndexNumber ?? 0,
      name: item.Name ?? "",
      image: pictures.primary(item, IMAGE.season),
      episodes: [],
    },
    { episodeCount: item.ChildCount },
  );

export const mapEpisode = (item: JellyfinItem, pictures: Pictures): Episode =>
  withKnown<Episode>(
    {
      id: item.Id,
      seriesId: item.SeriesId ?? "",
      seasonNumber: item.ParentIndexNumber ?? 1,
      number: item.IndexNumber ?? 0,
      name: item.Name ?? "",
      runtimeMin: minutes(item.RunTimeTicks) ?? 0,
      overview: item.Overview ?? "",
      still: pictures.primary(item, IMAGE.still),
      watched: isWatched(item),
      favorite: isFavorite(item),
    },
    {
      seasonId: item.SeasonId,
      airDate: item.PremiereDate?.slice(0, 10),
      upcoming: item.PremiereDate && !isReleased(item) ? true : undefined,
    },
  );

/** An episode with what its own page shows. */
export const mapEpisodeDetails = (item: JellyfinItem, pictures: Pictures): Episode => {
  const { isResumable, playbackPositionTicks } = getResumeState(item);
  return withKnown(mapEpisode(item, pictures), {
    cast: mapPeople(item, pictures).cast,
    rating: communityRating(item),
    progressSec: isResumable ? ticksToSeconds(playbackPositionTicks) : undefined,
  });
};

/** The series of an episode, so far as the episode tells, for rows that show one under the other. */
export const seriesFromEpisode = (episode: JellyfinItem, pictures: Pictures): Title =>
  withKnown<Title>(
    {
      id: episode.SeriesId || episode.Id,
      kind: "series",
      name: episode.SeriesName || episode.Name || "",
      year: episode.ProductionYear ?? 0,
      certification: episode.OfficialRating ?? "",
      genres: episode.Genres ?? [],
      overview: "",
      ...seriesImages(episode, pictures),
      thumb: pictures.primary(episode, IMAGE.thumb),
      scores: {},
      cast: [],
      versions: [],
      seasons: [],
      trailers: [],
      similarIds: [],
      nextEpisode: mapEpisode(episode, pictures),
      favorite: false,
      watched: false,
      inMyList: false,
    },
    { progress: progressOf(episode) },
  );
