import { useState } from "react";
import { useRouter } from "../../../navigation/Router";
import type { Episode, Season, Title } from "../../../source/contract/titles";
import { useDownloadFor } from "../../../source/deviceDownloads/DownloadsProvider";
import { useEpisode } from "../../../source/hooks/useEpisode";
import { useOnline } from "../../../source/hooks/useOnline";
import { useSeasonEpisodes } from "../../../source/hooks/useSeasonEpisodes";
import { isSameEpisode } from "../../../source/isSameEpisode";
import { seasonAround } from "../../../source/seasons";

/** What follows an episode in its season. Of a show that is held twice, the same copy goes on. */
export const episodeAfter = (season: readonly Episode[], episode: Episode): Episode | undefined => {
  const at = season.findLastIndex((listed) => isSameEpisode(listed, episode));
  const next = at < 0 ? undefined : season[at + 1];
  if (!next) return undefined;
  return season.find((listed) => isSameEpisode(listed, next) && listed.seasonId === episode.seasonId) ?? next;
};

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

  const season = episode && seasonAround(title, episode);
  const { episodes: seasonEpisodes } = useSeasonEpisodes(title, season);
  const last = seasonEpisodes.at(-1);
  const isLast = episode !== undefined && last !== undefined && isSameEpisode(last, episode);
  const following = useSeasonEpisodes(title, isLast ? nextSeason(title, season) : undefined);
  const next = isLast ? following.episodes[0] : episode && episodeAfter(seasonEpisodes, episode);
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
