import { useState } from "react";
import { seasonOfEpisode } from "../../../cards/titleRules";
import { useRouter } from "../../../navigation/Router";
import type { Season, Title } from "../../../source/contract/titles";
import { useDownloadFor } from "../../../source/deviceDownloads/DownloadsProvider";
import { useEpisode } from "../../../source/hooks/useEpisode";
import { useOnline } from "../../../source/hooks/useOnline";
import { useSeasonEpisodes } from "../../../source/hooks/useSeasonEpisodes";

/** Specials follow no season. */
const nextSeason = ({ seasons }: Title, current: Season | undefined): Season | undefined =>
  seasons.filter(({ number }) => number > (current?.number ?? 0)).sort((a, b) => a.number - b.number)[0];

/** The episode that plays, those of its season, and the one that follows. */
export const useNextEpisode = (title: Title, episodeId: string | undefined) => {
  const { navigate } = useRouter();
  const [upNextHidden, setUpNextHidden] = useState(false);

  const known = title.seasons.flatMap(({ episodes }) => episodes).find(({ id }) => id === episodeId);
  const loaded = useEpisode(known ? undefined : episodeId);
  const episode = known ?? loaded ?? undefined;

  const season = episode && seasonOfEpisode(title, episode);
  const { episodes: seasonEpisodes } = useSeasonEpisodes(title, season);
  const at = seasonEpisodes.findIndex(({ id }) => id === episodeId);
  const isLast = at >= 0 && at === seasonEpisodes.length - 1;
  const following = useSeasonEpisodes(title, isLast ? nextSeason(title, season) : undefined);
  const next = isLast ? following.episodes[0] : at >= 0 ? seasonEpisodes[at + 1] : undefined;
  // One that hasn't been released can't be played, nor one that is only on a server out of reach.
  const online = useOnline();
  const isSaved = useDownloadFor(title.id, next?.id)?.state === "done";
  const upNext = next?.upcoming || !(online || isSaved) ? undefined : next;

  return {
    episode,
    seasonEpisodes,
    upNext,
    upNextHidden,
    hideUpNext: () => setUpNextHidden(true),
    playNext() {
      if (upNext) navigate({ name: "play", id: title.id, episodeId: upNext.id }, { replace: true });
    },
  };
};
