import { shortDate } from "./shortDate";
import { twoDigits } from "./twoDigits";

type Numbered = { number: number; lastNumber?: number; daily?: true; airDate?: string; name?: string };
type Placed = Numbered & { seasonNumber: number };

const dayOf = ({ airDate }: Numbered) => airDate && shortDate(airDate);

/** "4", or "4–5" for a file with both. */
const numbersOf = ({ number, lastNumber = 0 }: Numbered, digits: (value: number) => string) =>
  lastNumber > number ? `${digits(number)}–${digits(lastNumber)}` : digits(number);

/** What an episode is called by when it's read aloud: "4", "Mar 5" in a daily show, or its name where there is no more. */
export const episodeWord = (episode: Numbered) =>
  episode.daily ? dayOf(episode) || episode.name || "" : numbersOf(episode, String);

/** "E04", "MAR 5", or nothing */
export const episodeTag = (episode: Numbered, digits: (value: number) => string = twoDigits) =>
  episode.daily ? dayOf(episode)?.toUpperCase() : `E${numbersOf(episode, digits)}`;

/** "S01 · E04" */
export const episodeCode = (episode: Placed) =>
  [`S${twoDigits(episode.seasonNumber)}`, episodeTag(episode)].filter(Boolean).join(" · ");

/** "S1 E4", or with something else in between. */
export const shortEpisodeCode = (episode: Placed, between = " ") =>
  [`S${episode.seasonNumber}`, episodeTag(episode, String)].filter(Boolean).join(between);
