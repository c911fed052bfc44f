import { useEffect, useState } from "react";
import { nextEpisode } from "../../../../cards/titleRules";
import type { Episode, Season, Title } from "../../../../source/contract/titles";
import { useSeasonEpisodes } from "../../../../source/hooks/useSeasonEpisodes";
import { openingSeason } from "../../../../source/seasons";
import { versionWarming } from "../../../../source/warming/instances";
import { selectedEpisode } from "./quickChoice";

/** Has the versions of the selected episode read ahead, since Play is the likely next step. */
const useWarmEpisode = (titleId: string | undefined, episodeId: string | undefined) => {
  useEffect(() => {
    if (!titleId || !episodeId) return;
    const target = { titleId, episodeId };
    versionWarming.hint(target);
    return () => versionWarming.cancel(target);
  }, [titleId, episodeId]);
};

/** The season and the episode that the dialog shows as chosen, from the start or by the user. */
export const useQuickEpisodes = (title: Title | undefined) => {
  const [picked, setPicked] = useState<{ seasonId?: string; episodeId?: string }>({});
  const series = title?.kind === "series" ? title : undefined;
  const next = series && nextEpisode(series);
  const season = series?.seasons.find(({ id }) => id === picked.seasonId) ?? (series && openingSeason(series, next));
  const { episodes, loading } = useSeasonEpisodes(series, season);
  const selected = series && selectedEpisode(episodes, picked.episodeId, next);
  useWarmEpisode(series?.id, selected?.id);

  return {
    season,
    episodes,
    loading,
    selected,
    pickSeason: ({ id }: Season) => setPicked({ seasonId: id }),
    pickEpisode: ({ id }: Episode) => setPicked((before) => ({ ...before, episodeId: id })),
  };
};

export type QuickEpisodes = ReturnType<typeof useQuickEpisodes>;
