import { episodeTag, shortEpisodeCode } from "../lib/episodeCode";
import type { RouteOf } from "../navigation/routes/Route";
import type { Episode, Progress, Title } from "../source/contract/titles";
import { comingLabel } from "../source/releaseHint";

type Releasable = { upcoming?: true };

const isNumbered = ({ number }: { number: number }) => number > 0;

/** The episode that a series plays next. */
export const nextEpisode = (title: Title): Episode | undefined => {
  if (title.nextEpisode) return title.nextEpisode;
  const episodes = title.seasons.filter(isNumbered).flatMap((season) => season.episodes);
  const started = title.progress?.episodeId;
  if (!started) return episodes.find(({ watched, upcoming }) => !watched && !upcoming) ?? episodes[0];
  // Specials come up only when one of them was begun.
  const all = title.seasons.flatMap((season) => season.episodes);
  return all.find(({ id }) => id === started) ?? episodes[0];
};

/** When an episode airs that is not out yet: "COMING MAR 14". */
export const episodeComing = ({ upcoming, airDate }: Pick<Episode, "upcoming" | "airDate">) =>
  upcoming ? comingLabel({ releaseDate: airDate }) : undefined;

/** The same where there is little room: "MAR 14". */
export const airDateTag = (episode: Pick<Episode, "upcoming" | "airDate">) =>
  episodeComing(episode)?.replace(/^COMING /, "");

export const hasMedia = ({ upcoming }: Releasable) => !upcoming;

export const isWatched = (record: Releasable & { watched: boolean }) => hasMedia(record) && record.watched;

/** When something comes out that there is nothing of to play yet. A film with a length is there, whatever its date says. */
export const titleComing = (title: Title) => {
  const next = title.kind === "series" && nextEpisode(title);
  if (next) return episodeComing(next);
  const isThere = title.kind === "movie" && title.runtimeMin;
  return title.upcoming && !isThere ? comingLabel(title) : undefined;
};

/** Whether there is nothing to play yet: a series may wait for its next episode to air. */
export const playComing = (title: Title) => titleComing(title) !== undefined;

/** "Play S1 E4"; an episode without number and date is left to be named by its page. */
export const playEpisodeLabel = (verb: "Play" | "Resume", episode: Episode) =>
  episodeTag(episode) ? `${verb} ${shortEpisodeCode(episode)}` : verb;

/** What the Play button says. */
export const playLabel = (title: Title, short = false) => {
  const verb = title.progress ? "Resume" : "Play";
  const coming = titleComing(title);
  if (coming) return coming;
  if (title.kind === "movie") return title.progress || short ? verb : "Play movie";
  const next = nextEpisode(title);
  return next && !short ? playEpisodeLabel(verb, next) : verb;
};

export const playRoute = (title: Title): RouteOf<"play"> => ({
  name: "play",
  id: title.id,
  episodeId: title.kind === "series" ? nextEpisode(title)?.id : undefined,
});

export const runtimeLabel = ({ runtimeMin }: { runtimeMin?: number }) => (runtimeMin ? `${runtimeMin}M` : undefined);

/** "IMDB 8.0", or what another site says. */
export const scoreLabel = ({ scores: { imdb, tmdb } }: Pick<Title, "scores">) =>
  imdb ? `IMDB ${imdb}` : tmdb ? `★ ${tmdb}` : "";

/** How much has been watched, from 0 to 1. */
export const watchedShare = ({ positionSec, durationSec }: Progress) =>
  durationSec > 0 ? Math.min(1, positionSec / durationSec) : 0;
