/*
 * Turns a compact table into the game records that the rest of the demo uses. The table is
 * converted once, when the module loads, with slugs resolved into platforms on the way. Afterwards
 * `gameTitle` finds a record by id, and others go through the whole list.
 */
import type { CatalogGame } from "../../source/contract/games";
import { gameSystem } from "./gameSystems";

/** A game that the catalogue knows. Its pictures are drawn from its word. */
export type GameTitle = Required<Omit<CatalogGame, "cover" | "screenshots" | "artworks" | "backdrop">> & {
  /**
   * Has to be unique, as the library finds its first games by it. It is part of library ids too:
   * `nighttrain` on the SNES is `nighttrain-snes`.
   */
  word: string;
};

/**
 * `systems` and `genres` hold several values with spaces between them, so a single genre can't
 * contain a space: "Arcade Adventure" makes two, "Role-playing" one.
 */
type Entry = readonly [
  id: number,
  word: string,
  name: string,
  year: number,
  developer: string,
  rating: number,
  systems: string,
  genres: string,
  summary: string,
];

/**
 * The order is the one shown under "popular". Ids are stored with requests, and the game book
 * looks up the finished ones when it is made, so it would throw if the id of such a game went
 * missing here.
 */
const ENTRIES: readonly Entry[] = [
  [
    501,
    "starkeeper",
    "Star Keeper",
    1988,
    "Lamplight",
    84,
    "nes",
    "Arcade",
    "The stars have come loose. A small lamp flies out to bring them home, one after the other, and never quite all of them.",
  ],
  [
    502,
    "emberkeeper",
    "Ember Keeper",
    1989,
    "Lamplight",
    78,
    "nes gb",
    "Arcade",
    "Somebody left the furnace open. What flies out has to be caught before the village wakes up.",
  ],
  [
    503,
    "tidekeeper",
    "Tide Keeper: The Long Way Home from the Outer Islands",
    1991,
    "Lamplight",
    71,
    "nes",
    "Arcade Adventure",
    "The third lamp goes to sea.",
  ],
  [
    504,
    "harbourline",
    "Harbour Line",
    1995,
    "North Quay",
    88,
    "snes",
    "Strategy Simulation",
    "Four ferries, eleven islands and a timetable that nobody has ever kept.",
  ],
  [
    505,
    "moonorchard",
    "Moon Orchard",
    1996,
    "Pomelo Works",
    91,
    "n64 ps",
    "Adventure",
    "An orchard that bears fruit once in a month of nights, and the fox that counts them.",
  ],
  [
    506,
    "copperpost",
    "The Copper Post",
    1993,
    "North Quay",
    82,
    "genesis snes",
    "Platform",
    "A letter carrier, a storm, and ninety-nine doorsteps.",
  ],
  [
    507,
    "paperdragons",
    "Paper Dragons",
    2002,
    "Foldhouse",
    86,
    "gba",
    "Puzzle",
    "Fold the page until the dragon gets out. Then fold it until it gets back in.",
  ],
  [
    508,
    "saltflats",
    "Salt Flats Rally",
    1997,
    "Redline Garage",
    74,
    "ps",
    "Racing",
    "No road, no turns, and still everybody ends up in the ditch.",
  ],
  [
    509,
    "hollowhill",
    "Under Hollow Hill",
    1992,
    "Pomelo Works",
    79,
    "gb nes",
    "Role-playing",
    "The map ends at the hill. The stairs don't.",
  ],
  [
    510,
    "glassorchestra",
    "Glass Orchestra",
    1998,
    "Foldhouse",
    69,
    "n64",
    "Music",
    "Play it loud enough and it breaks. That is the second level.",
  ],
  [
    511,
    "nighttrain",
    "Night Train to Ostry",
    1994,
    "North Quay",
    90,
    "snes genesis ps",
    "Adventure Mystery",
    "Six compartments, five passengers, and a seat that stays warm.",
  ],
  [
    512,
    "vectorfields",
    "Vector Fields",
    1983,
    "Redline Garage",
    65,
    "",
    "Shooter",
    "It ran in one arcade, for one summer.",
  ],
];

/**
 * Leaves out the short name. A slug that `gameSystems` doesn't know throws here, and as the table
 * is converted on loading, the module then fails to load.
 */
const platformOf = (slug: string) => {
  const { id, name } = gameSystem(slug);
  return { id, slug, name };
};

/**
 * Splitting an empty string gives one empty slug, which the filter drops: Vector Fields ends up
 * with no platforms, and "nes gb" with two.
 */
export const GAME_TITLES: readonly GameTitle[] = ENTRIES.map(
  ([id, word, name, year, developer, rating, systems, genres, summary]) => ({
    id,
    word,
    name,
    year,
    developer,
    rating,
    genres: genres.split(" "),
    summary,
    platforms: systems.split(" ").filter(Boolean).map(platformOf),
  }),
);

/**
 * Throws instead of answering undefined, so callers needn't check.
 */
export const gameTitle = (igdbId: number) => {
  const found = GAME_TITLES.find(({ id }) => id === igdbId);
  if (!found) throw new Error("No such game.");
  return found;
};
