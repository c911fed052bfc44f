import type { JellyfinItem } from "../../jellyfin/items";
import type { PlaybackReport } from "../../jellyfin/media/createMediaOperations";
import { TICKS_PER_MINUTE } from "../../lib/ticks";
import { withKnown } from "../../lib/withKnown";
import type { HomeRow } from "../../source/contract/home";
import type { Episode, Title } from "../../source/contract/titles";
import type { ServerPlace } from "../../source/playbackRules/places";
import { progressOf } from "../mapping/userData";
import { withNextUp } from "./seriesParts";

/** What the server has yet to hear of a film or an episode. */
export type UnsentReport = PlaybackReport & {
  NotedAt?: number;
  /** It was seen to its end, whatever a later look at it tells. */
  Played?: boolean;
  /** What the server had before. Earlier versions of the app didn't note it. */
  Former?: ServerPlace;
  /** The server has heard that this playback began, and `Former` is what it had since. */
  Begun?: true;
  /** The film, or the episode's series. */
  TitleId?: string;
};

export type Unsent = (itemId: string) => UnsentReport | undefined;

/** The item as the server would describe it, had it heard. */
export const itemAsPlayed = (
  { ItemId, PositionTicks, NotedAt }: UnsentReport,
  played: Pick<Title, "runtimeMin"> | Episode,
): JellyfinItem => ({
  Id: ItemId,
  RunTimeTicks: (played.runtimeMin ?? 0) * TICKS_PER_MINUTE,
  UserData: {
    PlaybackPositionTicks: PositionTicks,
    LastPlayedDate: NotedAt ? new Date(NotedAt).toISOString() : undefined,
  },
  ...("number" in played && { Type: "Episode", ParentIndexNumber: played.seasonNumber, IndexNumber: played.number }),
});

/** Lays what was watched without the server over a title that was read before. */
export const withUnsent = (title: Title, unsent: Unsent): Title =>
  title.kind === "movie" ? filmWithUnsent(title, unsent(title.id)) : seriesWithUnsent(title, unsent);

/** A row of home that was read before: its cards go on from where they stand by now, and what was finished is gone. */
export const rowWithUnsent = (row: HomeRow, unsent: Unsent): HomeRow => ({
  ...row,
  items: row.items.flatMap((item) => {
    const { titleId, progress } = item;
    const report = progress && unsent(progress.episodeId ?? titleId);
    if (!report) return item;
    const place = progressOf(itemAsPlayed(report, { runtimeMin: progress.durationSec / 60 }));
    return place ? { ...item, progress: { ...progress, positionSec: place.positionSec } } : [];
  }),
});

const filmWithUnsent = (title: Title, report: UnsentReport | undefined): Title => {
  if (!report) return title;
  const { progress: _former, ...film } = title;
  const watched = film.watched || report.Played === true;
  return withKnown<Title>({ ...film, watched }, { progress: progressOf(itemAsPlayed(report, film)) });
};

const seriesWithUnsent = (title: Title, unsent: Unsent): Title => {
  const looks = title.seasons
    .flatMap(({ episodes }) => episodes)
    .flatMap((episode) => {
      const report = unsent(episode.id);
      const progress = report && progressOf(itemAsPlayed(report, episode));
      return report?.Played || progress ? { ...report, episode, progress } : [];
    })
    .sort((one, other) => (other.NotedAt ?? 0) - (one.NotedAt ?? 0));
  if (!looks[0]) return title;

  const seen = new Set(looks.flatMap(({ Played, episode }) => (Played ? episode.id : [])));
  const seasons = title.seasons.map((season) => ({
    ...season,
    episodes: season.episodes.map((episode) => (seen.has(episode.id) ? { ...episode, watched: true } : episode)),
  }));
  const regular = seasons.filter(({ number }) => number > 0).flatMap(({ episodes }) => episodes);
  const lastSeen = Math.max(...regular.map(({ watched }, place) => (watched ? place : -1)));
  const episode = looks[0].progress ? looks[0].episode : regular[lastSeen + 1];
  const progress = looks.find((look) => look.episode.id === episode?.id)?.progress;
  return withNextUp({ ...title, seasons }, episode ? { episode, progress } : null, regular);
};
