import { episodeComing, playEpisodeLabel, playLabel, playRoute, titleComing } from "../../../../cards/titleRules";
import type { RouteOf } from "../../../../navigation/routes/Route";
import type { Episode, Title } from "../../../../source/contract/titles";

/** The episode that Play starts: the one picked, else the next one, else the first that wasn't watched. */
export const selectedEpisode = (
  episodes: readonly Episode[],
  pickedId: string | undefined,
  next: Episode | undefined,
): Episode | undefined =>
  episodes.find(({ id }) => id === pickedId) ??
  episodes.find(({ id }) => id === next?.id) ??
  episodes.find(({ watched }) => !watched) ??
  episodes[0] ??
  next;

type QuickPlay = {
  label: string;
  /** Absent while it isn't out. */
  route?: RouteOf<"play">;
};

/** What the Play button says, in a few letters where it is `short`, and what it starts. */
export const quickPlay = (title: Title, episode: Episode | undefined, short = false): QuickPlay => {
  const coming = episode ? episodeComing(episode) : titleComing(title);
  if (coming) return { label: coming };
  if (!episode) return { label: playLabel(title, short), route: playRoute(title) };
  return {
    label: playEpisodeLabel(title.progress?.episodeId === episode.id ? "Resume" : "Play", episode),
    route: { name: "play", id: title.id, episodeId: episode.id },
  };
};
