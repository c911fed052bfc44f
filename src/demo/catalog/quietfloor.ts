/*
 * Builds the catalogue record of one series with a season of nine episodes. What a picture's file
 * name turns into is up to the art function that the caller hands in. Episodes and versions go
 * through shared helpers, which derive ids, numbers and labels from short lists. The demo's
 * built-in downloads refer to ids from here, version qf-2 and episodes quietfloor-s1e1 to
 * quietfloor-s1e6, so those have to change together.
 */
import type { Title } from "../../source/contract/titles";
import type { Art } from "../frame/Art";
import { person } from "./people";
import { episodes } from "./seasons";
import { version } from "./version";

/**
 * Serves as the overview of all nine episodes: the callback given to episodes ignores the
 * episode's number.
 */
const NIGHT_SHIFT =
  "Another night on the ninth floor of the Aldane. Jonas writes down what he heard, and in which room.";

/**
 * Nine episodes share six stills, so episodes 7, 8 and 9 show stills 1, 2 and 3 again. The
 * season's id is written by hand and must equal the seasonId that episodes builds, quietfloor-s1.
 */
export const quietfloor = (art: Art): Title => ({
  id: "quietfloor",
  kind: "series",
  name: "The Quiet Floor",
  year: 2022,
  certification: "TV-MA",
  genres: ["Drama", "Sci-Fi", "Mystery"],
  network: "Tarn",
  overview:
    "Guests of the Hotel Aldane pay a great deal to sleep on its ninth floor, where no sound has ever been recorded and nobody dreams. Jonas Wren, the new night porter, has one instruction: never speak above a whisper. In his second week he hears a piano.",
  poster: art("poster-quietfloor.jpg"),
  backdrop: art("backdrop-quietfloor.jpg"),
  thumb: art("ep-quietfloor-1.jpg"),
  logo: art("logo-quietfloor.png"),
  scores: { imdb: "8.7", rottenTomatoes: "96%", tmdb: "8.4" },
  cast: [
    person("ferreira", "Mateus Ferreira", "Jonas Wren"),
    person("blackwood", "Philippa Blackwood", "Mrs. Aldane"),
    person("sandoval", "Inés Sandoval", "The Guest in 914"),
  ],
  versions: [
    version("qf-1", "4K", "dv hdr10 atmos 51 hevc", "WEB-DL · HUSH", 3.8, 5),
    version("qf-2", "1080p", "atmos 51 hevc", "WEB-DL · HUSH", 1.4, 4.5),
    version("qf-3", "1080p", "51", "WEB-DL · OWL", 1.9, 3.5),
  ],
  seasons: [
    {
      id: "quietfloor-s1",
      number: 1,
      name: "Season 1",
      image: art("backdrop-quietfloor.jpg"),
      episodes: episodes(
        "quietfloor",
        1,
        [
          ["House Rules", 57],
          ["The Carpet", 53],
          ["Room Service for Nobody", 46],
          ["Middle C", 46],
          ["The Guest in 914", 47],
          ["Do Not Disturb", 47],
          ["Lost Property", 49],
          ["Ten Floors, Nine Buttons", 50],
          ["Checkout", 40],
        ],
        [1, 2, 3, 4, 5, 6].map((number) => art(`ep-quietfloor-${number}.jpg`)),
        () => NIGHT_SHIFT,
      ),
    },
  ],
  trailers: [],
  similarIds: ["emberline", "kettlehill", "redcedar"],
  favorite: false,
  watched: false,
  inMyList: false,
});
