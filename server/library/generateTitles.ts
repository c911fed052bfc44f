import type { Person, Title, TitleKind } from "../../src/source/contract/titles";
import { demoTitles } from "./demoTitles";

const FILMS = 20_000;
const SERIES = 1_000;
const EPISODES_PER_SEASON = 8;

const FIRST = ["Silent", "Golden", "Broken", "Hidden", "Northern", "Last", "Distant", "Burning", "Quiet", "Paper"];
const SECOND = ["Harbour", "Orchard", "Signal", "Winter", "Archive", "Lighthouse", "Meadow", "Station", "Crossing"];
/** People share their surnames with many films. */
const FORENAMES = ["Ada", "Ben", "Cleo", "Dora", "Emil", "Frida", "Gus", "Hanna", "Ivo", "Jonna"];
const INITIALS = [..."ABCDEFGHIJKLMNOPQRSTUVWXYZ"];

const GENRES = ["Drama", "Comedy", "Thriller", "Sci-Fi", "Adventure", "Crime", "Animation", "Anime", "History"];

const pick = <T>(list: readonly T[], number: number) => list[number % list.length]!;

const actor = (number: number): Person => {
  const forename = pick(FORENAMES, number);
  const initial = pick(INITIALS, Math.floor(number / FORENAMES.length));
  const surname = pick(SECOND, Math.floor(number / FORENAMES.length / INITIALS.length));
  const name = `${forename} ${initial}. ${surname}`;
  return { id: `generated-${name}`, name, role: "Stranger" };
};

const seasons = (id: string, image: string): Title["seasons"] =>
  [1, 2].map((season) => ({
    id: `${id}-s${season}`,
    number: season,
    name: `Season ${season}`,
    image,
    episodes: Array.from({ length: EPISODES_PER_SEASON }, (_, index) => ({
      id: `${id}-s${season}e${index + 1}`,
      seriesId: id,
      seasonId: `${id}-s${season}`,
      seasonNumber: season,
      number: index + 1,
      name: `Episode ${index + 1}`,
      runtimeMin: 45,
      overview: "",
      still: image,
      watched: false,
      favorite: false,
    })),
  }));

const generate = (kind: TitleKind, number: number, model: Title): Title => {
  const { poster, backdrop, thumb, versions } = model;
  const id = `generated-${kind}-${number}`;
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
    seasons: kind === "series" ? seasons(id, thumb) : [],
    trailers: [],
    similarIds: [],
    favorite: false,
    watched: false,
    inMyList: false,
  };
};

/** Enough titles to show whether a list still scrolls; they share the built-in titles' art and versions. */
export const generateTitles = (): Title[] => {
  const models = demoTitles();
  const make = (kind: TitleKind, count: number) =>
    Array.from({ length: count }, (_, number) => generate(kind, number, pick(models, number)));
  return [...make("movie", FILMS), ...make("series", SERIES)];
};
