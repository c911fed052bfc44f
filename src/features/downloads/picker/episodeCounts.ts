/*
 * Counts the episodes of a season or a show as far as the seasons tell them.
 */
import type { Season, Title } from "../../../source/contract/titles";

/** Undefined where nothing tells it. */
export const seasonEpisodeCount = ({ episodeCount, episodes }: Season) =>
  episodeCount ?? (episodes.length || undefined);

/** Without the specials. */
export const showSeasons = ({ seasons }: Pick<Title, "seasons">) => seasons.filter(({ number }) => number > 0);

export const showEpisodeCount = (title: Pick<Title, "seasons">) =>
  showSeasons(title).reduce<number | undefined>((sum, season) => {
    const count = seasonEpisodeCount(season);
    // One season of unknown length makes the whole sum unknown, so a partial total can't pass for
    // the full one.
    return sum === undefined || count === undefined ? undefined : sum + count;
  }, 0);
