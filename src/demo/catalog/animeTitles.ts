/*
 * Turns a short table of entries into full titles that seem to have arrived lately, whenever the
 * catalogue is built. Each entry gives the texts, a score and one image name; the mapping adds
 * what they share and works out the arrival date from the entry's place in the table and from
 * `now`. Films and series take the same path and differ only in running time, version and seasons.
 */
import type { Title } from "../../source/contract/titles";
import type { Art } from "../frame/Art";
import { simpleSeason } from "./seasons";
import { version } from "./version";

/**
 * The two fields added here do not reach the title under these names: `imdb` moves into `scores`,
 * and `image` is a file name that `art` turns into the pictures.
 */
type Entry = Pick<Title, "id" | "kind" | "name" | "year" | "certification" | "genres" | "overview"> & {
  imdb: string;
  image: string;
};

/** Oldest arrival first. */
const ENTRIES: readonly Entry[] = [
  {
    id: "lanternharbor",
    kind: "series",
    name: "Lantern Harbor",
    year: 2022,
    certification: "TV-14",
    genres: ["Anime", "Action", "Sci-Fi", "Adventure"],
    overview:
      "After sunset the streets of Lantern Harbor flood with a tide that only light can hold back. Rin runs the sea wall with a lamp on her back and four minutes of flame in it. It is the worst-paid job in the city, and the only one with a view.",
    imdb: "8.4",
    image: "sim-paleshore.jpg",
  },
  {
    id: "moonlitkitchen",
    kind: "series",
    name: "Moonlit Kitchen",
    year: 2023,
    certification: "TV-PG",
    genres: ["Anime", "Comedy", "Slice of Life"],
    overview:
      "The cable car to the cliff-top flats stops every night at eleven, always halfway up, and always for an hour. The neighbours inside have begun to bring a stove. By spring there is a menu, and people who don't even live there are getting on.",
    imdb: "8.1",
    image: "poster-moonlitkitchen.jpg",
  },
  {
    id: "tideracers",
    kind: "series",
    name: "Tide Racers",
    year: 2021,
    certification: "TV-PG",
    genres: ["Anime", "Sports", "Drama"],
    overview:
      "Twice a day the sea leaves nine kilometres of hard sand between the mainland and the island school, and twice a day it comes back at the speed of a bicycle. The cycling club has five members, four bicycles and one rule: finish dry.",
    imdb: "7.9",
    image: "poster-tideracers.jpg",
  },
  {
    id: "papermoon",
    kind: "movie",
    name: "The Papermoon Thief",
    year: 2024,
    certification: "PG-13",
    genres: ["Anime", "Mystery", "Fantasy"],
    overview:
      "On the night of the harvest festival somebody steals the moon over Kurase and hangs one of paper in its place. Only Mio, who folds the town's decorations, notices the crease. She knows just one other person who folds like that, and he has been gone for nine years.",
    imdb: "8.0",
    image: "poster-papermoon.jpg",
  },
  {
    id: "cloudfarm",
    kind: "movie",
    name: "Cloud Farm",
    year: 2020,
    certification: "PG",
    genres: ["Anime", "Comedy", "Fantasy"],
    overview:
      "The Tanabes have raised clouds for nine generations: cumulus for the rice fields, a little haze for the poets. Their youngest has just hatched a thunderstorm. It is two days old, it is scared of the dark, and it won't leave her side.",
    imdb: "7.5",
    image: "sim-glasscity.jpg",
  },
];

/**
 * This is also the age of the newest entry, since even the last one is one step back from `now`.
 */
const DAYS_BETWEEN_ARRIVALS = 4;

/**
 * `now` is in milliseconds and comes from the caller, so one build uses a single moment for all
 * its dates. The result keeps the order of the table.
 */
export const animeTitles = (art: Art, now: number): Title[] =>
  ENTRIES.map(({ imdb, image: fileName, ...entry }, position) => {
    const series = entry.kind === "series";
    // One picture serves as poster, backdrop and thumb, and for a series it is handed to its
    // season too.
    const image = art(fileName);
    // With five entries the first arrived (5 - 0) * 4 = 20 days ago and the last (5 - 4) * 4 = 4
    // days ago. Adding an entry at the end therefore makes all those before it four days older.
    const daysAgo = (ENTRIES.length - position) * DAYS_BETWEEN_ARRIVALS;
    // The entry is spread first and holds no field that is set below it. A series gets no
    // `runtimeMin` at all, as its episodes have their own. The ids in `similarIds` have to exist
    // in the catalogue that these titles join.
    return {
      ...entry,
      ...(series ? {} : { runtimeMin: 105 }),
      addedAt: new Date(now - daysAgo * 86_400_000).toISOString(),
      poster: image,
      backdrop: image,
      thumb: image,
      scores: { imdb },
      cast: [],
      versions: [version(`${entry.id}-1`, "1080p", "hevc", "WEB-DL", series ? 1.4 : 4.2, 4)],
      seasons: series ? simpleSeason(entry.id, image, 24) : [],
      trailers: [],
      similarIds: ["mistvale", "willowgate"],
      favorite: false,
      watched: false,
      inMyList: false,
    };
  });
