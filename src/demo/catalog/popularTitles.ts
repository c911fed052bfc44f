/*
 * Turns a table of short entries into full titles, five series and six films. Each entry holds
 * what is particular to it, and the mapping adds the pictures, a single version and the values
 * that are the same for all. Picture names are derived from the id, so an entry names no files.
 * The order of the table is kept in the catalogue.
 */
import type { Title } from "../../source/contract/titles";
import type { Art } from "../frame/Art";
import { simpleSeason } from "./seasons";
import { version } from "./version";

/**
 * The fields picked from Title go into the result as they are. The two added ones steer the
 * mapping and are taken out before the entry is spread.
 */
type Entry = Pick<Title, "id" | "kind" | "name" | "year" | "certification" | "genres" | "network" | "overview"> & {
  /**
   * Only the score itself; the mapping wraps it in `scores`, where these titles have no other.
   */
  imdb: string;
  /** Whether there is a wide image, or the poster has to do. */
  wide?: true;
};

/**
 * An id here is used in more places than this table. It names the picture files, it is the key of
 * started titles such as `ashgrove` and `coldspring`, and other titles list it as similar, as
 * `emberline` does with `ironbay` and `farreach`. Changing one means changing all of these.
 */
const ENTRIES: readonly Entry[] = [
  {
    id: "ashgrove",
    kind: "series",
    name: "Ashgrove",
    year: 2023,
    certification: "TV-MA",
    genres: ["Drama", "Sci-Fi"],
    network: "Tarn",
    overview:
      "A year after the fire the trees of Ashgrove come back overnight, in straight rows, along the streets of a town that nobody recognises. A forester, a surveyor and the last teacher of the old school have until spring to decide who it was planted for.",
    imdb: "8.6",
    wide: true,
  },
  {
    id: "redcedar",
    kind: "series",
    name: "Red Cedar",
    year: 2024,
    certification: "TV-MA",
    genres: ["Drama", "History"],
    network: "Corvane",
    overview:
      "On a Pacific inlet in 1889, a shipwright's widow takes over his last contract: a four-masted schooner, due in two hundred days. Half the town can eat only if she finishes it. The other half has put its money on her failing.",
    imdb: "8.6",
    wide: true,
  },
  {
    id: "kettlehill",
    kind: "series",
    name: "Kettle Hill",
    year: 2022,
    certification: "TV-MA",
    genres: ["Drama", "Comedy"],
    network: "Harbour One",
    overview:
      "Kettle Hill has one road, one bus and one weather station, and Dot Pargeter runs all three. The county sends a young man to close two of them. He misses the last bus down, and then it snows until April.",
    imdb: "8.5",
    wide: true,
  },
  {
    id: "stonebridge",
    kind: "series",
    name: "Stonebridge",
    year: 2008,
    certification: "TV-MA",
    genres: ["Drama", "Crime"],
    network: "Corvane",
    overview:
      "Every lorry that crosses Stonebridge after midnight pays a toll that was abolished in 1931. Auditor Ruth Calloway is sent to find eleven missing millions, and begins with the people who have never once complained about paying.",
    imdb: "9.5",
    wide: true,
  },
  {
    id: "farreach",
    kind: "series",
    name: "Farreach",
    year: 2016,
    certification: "TV-14",
    genres: ["Sci-Fi", "Horror"],
    network: "Orrery",
    overview:
      "The great dish at Farreach was switched off in 1983. Four caretakers still winter there, to keep the pipes from freezing and the logbook up to date. This year they arrive to find the log already filled in, in their own handwriting, as far as the ninth of February.",
    imdb: "8.7",
    wide: true,
  },
  {
    id: "coldspring",
    kind: "movie",
    name: "Cold Spring",
    year: 2014,
    certification: "PG-13",
    genres: ["Sci-Fi", "Drama"],
    overview:
      "At the bottom of the last well in a drying county, hydrologist Ada Renner strikes water that is older than the Earth. The town wants to drink it. She would like to know first why it has a tide.",
    imdb: "8.7",
    wide: true,
  },
  {
    id: "brightwater",
    kind: "movie",
    name: "Brightwater",
    year: 2023,
    certification: "R",
    genres: ["Drama", "History"],
    overview:
      "In 1936 a valley is bought field by field, to be drowned for a city that it will never see. The engineer who drew the waterline takes a room with the one family that won't sign, eleven metres below it.",
    imdb: "8.3",
  },
  {
    id: "tallgrass",
    kind: "movie",
    name: "Tall Grass",
    year: 2023,
    certification: "R",
    genres: ["Comedy", "Sci-Fi"],
    overview:
      "Two retired makers of crop circles, not on speaking terms since 1994, wake to a pattern that neither of them made. It is, they have to admit, far better than their own work. It is also addressed to them, and it wants an answer by harvest.",
    imdb: "7.8",
  },
  {
    id: "whitecliff",
    kind: "movie",
    name: "White Cliff",
    year: 2023,
    certification: "PG-13",
    genres: ["Drama", "Romance"],
    overview:
      "For eleven summers Nora and Emil have met with a tape measure, to see how much garden the sea has left between their two houses. By her reckoning they will be next-door neighbours in four more. He has been offered a job inland.",
    imdb: "7.8",
  },
  {
    id: "willowgate",
    kind: "movie",
    name: "Willowgate",
    year: 2001,
    certification: "PG",
    genres: ["Anime", "Fantasy"],
    overview:
      "There is a door in the old willow by the canal, and it opens only from the inside. Hanae has knocked politely every day for three summers. On the last evening of the holidays, somebody asks what took her so long.",
    imdb: "8.6",
  },
  {
    id: "ironbay",
    kind: "movie",
    name: "Iron Bay",
    year: 2023,
    certification: "PG",
    genres: ["Animation", "Action"],
    overview:
      "Tolly is a harbour crane with forty metres of rail and a view of the whole horizon. When a freighter that refuses to be scrapped limps in on the night tide, he has until the morning shift to get her out again, and a town full of magnets to get past.",
    imdb: "8.5",
  },
];

/**
 * The result holds no progress, which `buildCatalog` adds later by id. It also has no `addedAt`,
 * so these titles do not count among the new arrivals.
 */
export const popularTitles = (art: Art): Title[] =>
  ENTRIES.map(({ imdb, wide, ...entry }) => {
    // Decides three things below: whether there is a running time, how the version is described
    // and whether there is a season.
    const series = entry.kind === "series";
    // Every entry needs this file, even one with a wide image.
    const poster = art(`poster-${entry.id}.jpg`);
    // Ashgrove is marked as wide and gets `thumb-ashgrove.jpg`. Brightwater is not, so
    // `poster-brightwater.jpg` stands in, and no file with a thumb name is asked for. Marking an
    // entry as wide therefore needs the file to exist first.
    const backdrop = wide ? art(`thumb-${entry.id}.jpg`) : poster;
    // A film gets 140 minutes, whatever its story. For a series the empty spread leaves
    // `runtimeMin` out altogether, so that `lengthOf` falls back to its usual 45 minutes when it
    // is asked about the series and not an episode. The season shares the picture of the backdrop,
    // and it needs enough episodes for the started ones: `redcedar` is at its seventh. The similar
    // titles are the same three for all, and none of them is in this table, so no title is similar
    // to itself.
    return {
      ...entry,
      ...(series ? {} : { runtimeMin: 140 }),
      poster,
      backdrop,
      thumb: backdrop,
      scores: { imdb },
      cast: [],
      versions: [version(`${entry.id}-1`, "1080p", "51 hevc", "WEB-DL", series ? 1.6 : 9.2, 4)],
      seasons: series ? simpleSeason(entry.id, backdrop, 52) : [],
      trailers: [],
      similarIds: ["northlight", "emberline", "quietfloor"],
      favorite: false,
      watched: false,
      inMyList: false,
    };
  });
