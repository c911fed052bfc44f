import { runtimeLabel } from "../../../../cards/titleRules";
import type { Episode, Title } from "../../../../source/contract/titles";
import { formatDate } from "../parts/formatDate";

export const episodeFacts = (episode: Episode, series: Pick<Title, "certification">) =>
  [
    episode.airDate && formatDate(episode.airDate),
    runtimeLabel(episode),
    episode.rating && `★ ${episode.rating}`,
    series.certification,
  ]
    .filter((fact) => fact !== undefined && fact !== "")
    .map((fact) => String(fact).toUpperCase());

/** From 0 to 1; 0 also for an episode whose length isn't known. */
export const stoppedAt = ({ progressSec = 0, runtimeMin }: Episode) =>
  runtimeMin > 0 ? Math.min(1, progressSec / (runtimeMin * 60)) : 0;

/** What comes before and after an episode in its season. */
export const neighbours = (episodes: readonly Episode[], episodeId: string) => {
  const place = episodes.findIndex(({ id }) => id === episodeId);
  return place < 0 ? {} : { previous: episodes[place - 1], next: episodes[place + 1] };
};
