import { shortDate } from "./shortDate";
import { twoDigits } from "./twoDigits";

type Numbered = { number: number; daily?: true; airDate?: string };
type Placed = Numbered & { seasonNumber: number };

const dayOf = ({ daily, airDate }: Numbered) => (daily && airDate ? shortDate(airDate) : undefined);

/** What an episode is called by when it's read aloud: "4", or "Mar 5" in a daily show. */
export const episodeWord = (episode: Numbered) => dayOf(episode) ?? String(episode.number);

/** "E04", or "MAR 5" */
export const episodeTag = (episode: Numbered, digits: (value: number) => string = twoDigits) =>
  dayOf(episode)?.toUpperCase() ?? `E${digits(episode.number)}`;

/** "S01 · E04" */
export const episodeCode = (episode: Placed) => `S${twoDigits(episode.seasonNumber)} · ${episodeTag(episode)}`;

/** "S1 E4", or with something else in between. */
export const shortEpisodeCode = (episode: Placed, between = " ") =>
  `S${episode.seasonNumber}${between}${episodeTag(episode, String)}`;
