/*
 * Works out which part of a title the picker is about, and derives from it the season, the
 * episodes, their count and whether there is anything to download. The target sets the first scope
 * and setScope changes it; the rest is derived again on each render. Until the title has loaded,
 * title is undefined and seasons is empty, so callers have to cope with both.
 */
import { useState } from "react";
import type { Season, Title } from "../../../source/contract/titles";
import { useEpisode } from "../../../source/hooks/useEpisode";
import { useSeasonEpisodes } from "../../../source/hooks/useSeasonEpisodes";
import { useQuery } from "../../../source/query/useQuery";
import { seasonOfEpisode } from "../../../source/seasons";
import { titleQuery } from "../../../source/titleQuery";
import type { DownloadPickerTarget, DownloadScope } from "./DownloadPickerProvider";

/** Undefined where nothing tells it. */
const seasonEpisodeCount = ({ episodeCount, episodes }: Season) => episodeCount ?? (episodes.length || undefined);

/** Without the specials. */
const showSeasons = ({ seasons }: Pick<Title, "seasons">) => seasons.filter(({ number }) => number > 0);

const showEpisodeCount = (title: Pick<Title, "seasons">) =>
  showSeasons(title).reduce<number | undefined>((sum, season) => {
    const count = seasonEpisodeCount(season);
    // A season of 3 followed by one of unknown length gives undefined, not 3.
    return sum === undefined || count === undefined ? undefined : sum + count;
  }, 0);

/**
 * A season of unknown length passes as if it had one episode, as its list may still have to be
 * loaded. Only a known 0 is passed over.
 */
const firstWithEpisodes = (title: Title) => showSeasons(title).find((season) => (seasonEpisodeCount(season) ?? 1) > 0);

/** What of a title the picker is about: the film, one episode, a season or the whole show. */
export const usePickedScope = ({
  titleId,
  episodeId,
  seasonId,
  scope: firstScope = "episode",
}: DownloadPickerTarget) => {
  const { data: title } = useQuery(titleQuery(titleId));
  const episode = useEpisode(episodeId);
  const [picked, setScope] = useState<DownloadScope>(firstScope);

  // The target alone can tell a series, so this already holds before the title has loaded.
  const isSeries = title?.kind === "series" || Boolean(episodeId || seasonId) || firstScope !== "episode";
  // A series by itself is no file.
  const scope = isSeries && picked === "episode" && !episodeId ? "show" : picked;
  const isBatch = isSeries && scope !== "episode";

  // A season named by the target wins over the one of the episode.
  const season =
    title?.seasons.find(({ id }) => id === (seasonId ?? episode?.seasonId)) ??
    (title && episode ? seasonOfEpisode(title, episode) : undefined);
  // For a whole show its first season with episodes is listed, since the first episode there
  // decides which versions are offered.
  const listed = scope === "show" && title ? firstWithEpisodes(title) : season;
  const { episodes, loading } = useSeasonEpisodes(title, listed);

  const episodeCounts: Record<DownloadScope, () => number | undefined> = {
    episode: () => undefined,
    season: () => (loading ? season && seasonEpisodeCount(season) : episodes.length),
    show: () => title && showEpisodeCount(title),
  };
  const seasons = title ? showSeasons(title) : [];
  // While things load, nothing is called empty. A show of unknown length isn't either: it takes a
  // known 0 or no regular seasons.
  const isEmpty =
    isBatch &&
    title !== undefined &&
    !title.loading &&
    (scope === "show" ? seasons.length === 0 || showEpisodeCount(title) === 0 : !loading && episodes.length === 0);

  return {
    title,
    episode,
    isSeries,
    isBatch,
    scope,
    setScope,
    season,
    /** Without the specials. */
    seasons,
    /** Those of the season, or of the show's first one. */
    episodes,
    episodeCount: episodeCounts[scope](),
    /** There is nothing to download. */
    isEmpty,
    /** Whose versions are offered. */
    versionEpisodeId: isBatch ? episodes[0]?.id : episodeId,
  };
};

export type PickedScope = ReturnType<typeof usePickedScope>;
