/*
 * Makes 20,000 films and 1,000 series by arithmetic on a running number. Neither chance nor the
 * clock plays a part, so a number gives the same id and name each time. Each title takes its art
 * and versions from a built-in one, in turn, and series get their episodes from seasons.
 */
import type { Person, Title, TitleKind } from "../../src/source/contract/titles";
import { demoTitles } from "./demoTitles";

const FILMS = 20_000;
const SERIES = 1_000;
const EPISODES_PER_SEASON = 8;
/** The first series has been on every evening for years, in a single season. */
const EVENINGS = 1_500;

const FIRST = ["Silent", "Golden", "Broken", "Hidden", "Northern", "Last", "Distant", "Burning", "Quiet", "Paper"];
const SECOND = ["Harbour", "Orchard", "Signal", "Winter", "Archive", "Lighthouse", "Meadow", "Station", "Crossing"];
/** People share their surnames with many films. */
const FORENAMES = ["Ada", "Ben", "Cleo", "Dora", "Emil", "Frida", "Gus", "Hanna", "Ivo", "Jonna"];
const INITIALS = [..."ABCDEFGHIJKLMNOPQRSTUVWXYZ"];

const GENRES = ["Drama", "Comedy", "Thriller", "Sci-Fi", "Adventure", "Crime", "Animation", "Anime", "History"];

/**
 * Starts over at the end of the list: number 9 in the nine GENRES is Drama again. The list must
 * not be empty.
 */
const pick = <T>(list: readonly T[], number: number) => list[number % list.length]!;

/**
 * The number is split like digits: 271 gives forename 1, initial 27, which wraps to 1, and surname
 * 1, so Ben B. Orchard. After 10 * 26 * 9 = 2,340 people the names repeat, and the ids with them,
 * so those titles share an actor.
 */
const actor = (number: number): Person => {
  const forename = pick(FORENAMES, number);
  const initial = pick(INITIALS, Math.floor(number / FORENAMES.length));
  const surname = pick(SECOND, Math.floor(number / FORENAMES.length / INITIALS.length));
  const name = `${forename} ${initial}. ${surname}`;
  return { id: `generated-${name}`, name, role: "Stranger" };
};

/**
 * One season for each length, so 8 and 8 make two seasons of eight episodes. Every fifth episode
 * has the long name.
 */
const seasons = (id: string, image: string, lengths: readonly number[]): Title["seasons"] =>
  lengths.map((length, place) => ({
    id: `${id}-s${place + 1}`,
    number: place + 1,
    name: `Season ${place + 1}`,
    image,
    episodes: Array.from({ length }, (_, index) => ({
      id: `${id}-s${place + 1}e${index + 1}`,
      seriesId: id,
      seasonId: `${id}-s${place + 1}`,
      seasonNumber: place + 1,
      number: index + 1,
      name: index % 5 === 4 ? `The Evening on Which the Lamps Went Out ${index + 1}` : `Episode ${index + 1}`,
      runtimeMin: 45,
      overview: "",
      still: image,
      watched: false,
      favorite: false,
    })),
  }));

/**
 * Number 12 becomes Broken Orchard 13 of 1959, as 12 * 7 % 75 is 9. Years stay within 1950 to 2024
 * and scores within 3.0 to 9.4. Both genres can be the same, as for number 6, and the Set then
 * leaves one.
 */
const generate = (kind: TitleKind, number: number, model: Title): Title => {
  const { poster, backdrop, thumb, versions } = model;
  const id = `generated-${kind}-${number}`;
  const lengths = number === 0 ? [EVENINGS] : [EPISODES_PER_SEASON, EPISODES_PER_SEASON];
  return {
    id,
    kind,
    name: `${pick(FIRST, number)} ${pick(SECOND, Math.floor(number / FIRST.length))} ${number + 1}`,
    year: 1950 + ((number * 7) % 75),
    certification: pick(["PG", "PG-13", "R"], number),
    genres: [...new Set([pick(GENRES, number), pick(GENRES, number * 5 + 3)])],
    overview: "One of the many titles that make a library large.",
    poster,
    backdrop,
    thumb,
    scores: { tmdb: (3 + ((number * 13) % 65) / 10).toFixed(1) },
    cast: [actor(number)],
    versions,
    seasons: kind === "series" ? seasons(id, thumb, lengths) : [],
    trailers: [],
    similarIds: [],
    favorite: false,
    watched: false,
    inMyList: false,
  };
};

/** Enough titles to show whether a list still scrolls; they share the built-in titles' art and versions. */
export const generateTitles = (): Title[] => {
  // Films and series draw on the same models, whatever their kind, since only art and versions are
  // taken from them.
  const models = demoTitles();
  const make = (kind: TitleKind, count: number) =>
    Array.from({ length: count }, (_, number) => generate(kind, number, pick(models, number)));
  return [...make("movie", FILMS), ...make("series", SERIES)];
};
