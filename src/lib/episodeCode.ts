import { shortDate } from "./shortDate";
import { twoDigits } from "./twoDigits";

type Numbered = { number: number; lastNumber?: number; daily?: true; airDate?: string };
type Placed = Numbered & { seasonNumber: number };

const dayOf = ({ daily, airDate }: Numbered) => (daily && airDate ? shortDate(airDate) : undefined);

/** "4", or "4–5" for a file with both. */
const numbersOf = ({ number, lastNumber = 0 }: Numbered, digits: (value: number) => string) =>
  lastNumber > number ? `${digits(number)}–${digits(lastNumber)}` : digits(number);

/** What an episode is called by when it's read aloud: "4", or "Mar 5" in a daily show. */
export const episodeWord = (episode: Numbered) => dayOf(episode) ?? numbersOf(episode, String);

/** "E04", or "MAR 5" */
export const episodeTag = (episode: Numbered, digits: (value: number) => string = twoDigits) =>
  dayOf(episode)?.toUpperCase() ?? `E${numbersOf(episode, digits)}`;

/** "S01 · E04" */
export const episodeCode = (episode: Placed) => `S${twoDigits(episode.seasonNumber)} · ${episodeTag(episode)}`;

/** "S1 E4", or with something else in between. */
export const shortEpisodeCode = (episode: Placed, between = " ") =>
  `S${episode.seasonNumber}${between}${episodeTag(episode, String)}`;
