/*
 * Makes complete film records from a short table. What differs between the films stands in the
 * table, and the mapping adds what they share: genres, one version, similar titles and cleared
 * flags. Picture names and version ids are derived from the film's id.
 */
import type { Title } from "../../source/contract/titles";
import type { Art } from "../frame/Art";
import { director } from "./people";
import { version } from "./version";

/**
 * The rating is a plain string here, and is moved into scores when the record is built.
 */
type Entry = Pick<Title, "id" | "name" | "year" | "certification" | "runtimeMin" | "overview"> & { imdb: string };

const ENTRIES: readonly Entry[] = [
  {
    id: "saltmarsh",
    name: "Saltmarsh",
    year: 2016,
    certification: "PG-13",
    runtimeMin: 116,
    overview:
      "Two hundred white posts mark the only safe way through the marsh, and somebody is moving them, one metre every night. Reed cutter Agnes Thorne knows the path by heart. She has agreed to lead a police party across it before dark.",
    imdb: "7.9",
  },
  {
    id: "dryriver",
    name: "Dry River",
    year: 2015,
    certification: "R",
    runtimeMin: 121,
    overview:
      "For sixty years a river has kept two villages from each other's throats. One August it runs dry, and the surveyor who is sent to redraw the border finds a car in its bed. Both sides swear that it isn't theirs, and both have sent somebody to dig.",
    imdb: "7.6",
  },
];

/**
 * Taking imdb out of the entry first keeps it from ending up as a stray field of the title.
 */
export const thrillers = (art: Art): Title[] =>
  ENTRIES.map(({ imdb, ...entry }) => {
    // One picture does for poster, backdrop and thumb; for saltmarsh it is sim-saltmarsh.jpg.
    const image = art(`sim-${entry.id}.jpg`);
    return {
      ...entry,
      kind: "movie",
      genres: ["Drama", "Thriller"],
      poster: image,
      backdrop: image,
      thumb: image,
      scores: { imdb },
      director: director(art).name,
      cast: [director(art)],
      versions: [version(`${entry.id}-1`, "1080p", "51", "BluRay", 9.8, 4)],
      seasons: [],
      trailers: [],
      similarIds: ["northlight", "glasscity"],
      favorite: false,
      watched: false,
      inMyList: false,
    };
  });
