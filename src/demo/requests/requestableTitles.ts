/** A title that the library lacks until somebody asks for it. */
export type Requestable = {
  /** Its art is drawn from it. */
  word: string;
  /**
   * Requests use these two words, while library titles say `movie` and `series`; `arrivedTitle`
   * translates between them.
   */
  kind: "film" | "show";
  /**
   * Together with `kind` this identifies the title in a request. It has to be unique within its
   * kind, since lookups take the first match.
   */
  tmdbId: number;
  /**
   * Set for the shows and absent for the films. A request matches if either id agrees, so a show
   * can be found by this one alone, as the lookup of missing episodes does.
   */
  tvdbId?: number;
  title: string;
  /**
   * One entry takes the current year, worked out once when the module loads.
   */
  year: number;
  /** Minutes, of an episode or the film. */
  runtime: number;
  genres: string[];
  overview: string;
  /** How many episodes each season has, from the first. */
  seasons: number[];
  /** The sample server turns it down. */
  isRefused?: true;
};

/**
 * An entry's `word` is used in many places: as the title's key in the library, as the start of its
 * season and version ids, in its art file names and in the list of coming releases. Renaming one
 * means changing the art and that list too, and stored requests would bring the title back under
 * the new key. The numbers in `seasons` decide how many episodes arrive, so `[8, 6, 6]` makes
 * three seasons and twenty episodes.
 */
export const REQUESTABLE: readonly Requestable[] = [
  {
    word: "lastferry",
    kind: "film",
    tmdbId: 910_001,
    title: "The Last Ferry",
    year: 2023,
    runtime: 108,
    genres: ["Drama", "Mystery"],
    overview:
      "On its final crossing the night ferry to Holm takes one passenger more than the harbour counted. The purser has until sunrise to find out who it is, and nobody on board wants to be asked.",
    seasons: [],
  },
  {
    word: "ferrymansdaughter",
    kind: "film",
    tmdbId: 910_002,
    title: "The Ferryman's Daughter",
    year: 2016,
    runtime: 124,
    genres: ["Drama", "Romance"],
    overview:
      "The bridge will open in spring. Until then Alma rows the valley's post, its brides and its quarrels across the river, and reads more of the letters than she should.",
    seasons: [],
  },
  {
    word: "censoredhour",
    kind: "film",
    tmdbId: 910_003,
    title: "The Censored Hour",
    year: 1974,
    runtime: 61,
    genres: ["Documentary"],
    overview: "For one hour every Sunday the station of Varn sent nothing. This film tells what was meant to be heard.",
    seasons: [],
    isRefused: true,
  },
  {
    word: "saltandstatic",
    kind: "film",
    tmdbId: 910_004,
    title: "Salt and Static",
    year: new Date().getFullYear(),
    runtime: 97,
    genres: ["Sci-Fi", "Comedy"],
    overview:
      "Two brothers inherit a lighthouse with a radio that answers before they ask. It is always right, and it never says anything that they would like to hear.",
    seasons: [],
  },
  {
    word: "longtide",
    kind: "show",
    tmdbId: 920_001,
    tvdbId: 820_001,
    title: "The Long Tide",
    year: 2021,
    runtime: 48,
    genres: ["Drama", "Crime", "History"],
    overview:
      "The sea leaves the village of Ness for eleven days each year. In the third year of the war it stays away, and what the sand gives back has names on it.",
    seasons: [8, 6, 6],
  },
  {
    word: "orchardstreet",
    kind: "show",
    tmdbId: 920_002,
    tvdbId: 820_002,
    title: "Nine Doors on Orchard Street",
    year: 2024,
    runtime: 26,
    genres: ["Comedy"],
    overview: "Nine flats, one staircase, and a letter without a name that has been moving up a floor every week.",
    seasons: [10],
  },
];

/**
 * The `!` hides a miss from the type checker: an unknown word gives undefined, and `comingSoon`
 * would then throw when it takes the entry apart. Words passed in must be in the list above.
 */
export const requestableTitle = (word: string) => REQUESTABLE.find((title) => title.word === word)!;

/**
 * A bare file name, which callers pass through `art` to get the image. Seasons use the same poster
 * as their title.
 */
export const posterOf = ({ word }: Requestable) => `poster-${word}.jpg`;
/**
 * Serves as the thumbnail of an arrived title as well.
 */
export const backdropOf = ({ word }: Requestable) => `backdrop-${word}.jpg`;
