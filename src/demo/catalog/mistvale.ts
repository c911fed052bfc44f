/*
 * Builds the record of a series with a single season of six episodes. The names and minutes are
 * written out here, and `episodes` makes full episodes of them, with one overview and one picture
 * for all.
 */
import type { Title } from "../../source/contract/titles";
import type { Art } from "../frame/Art";
import { person } from "./people";
import { episodes } from "./seasons";
import { version } from "./version";

/**
 * Every episode gets this text, so it must not give away or depend on a particular one.
 */
const CROSSING = "The fog is up to the third bell, and there is a crossing to make before it sinks.";

export const mistvale = (art: Art): Title => {
  // Asked for once and used four times: as backdrop, as thumb, as the season's image and as the
  // only still for its episodes. A new picture here changes all of them.
  const backdrop = art("backdrop-mistvale.jpg");
  // The series has no `runtimeMin`, as its episodes last 24 or 25 minutes each. The ids in
  // `similarIds` belong to titles from other builders, and the catalogue has to contain them.
  return {
    id: "mistvale",
    kind: "series",
    name: "Mistvale",
    year: 2023,
    certification: "TV-14",
    genres: ["Anime", "Fantasy", "Adventure"],
    network: "Hoshikawa",
    overview:
      "When the autumn fog fills the valley to its brim, the ferrymen of Mistvale row across it from peak to peak, as if it were a lake. Twelve-year-old Sena is afraid of heights. She has just inherited her grandfather's boat, and his last delivery: a letter for the village at the bottom.",
    poster: art("poster-mistvale.jpg"),
    backdrop,
    thumb: backdrop,
    logo: art("logo-mistvale.png"),
    scores: { imdb: "8.9", rottenTomatoes: "100%", tmdb: "8.8" },
    cast: [person("hayasaka", "Mio Hayasaka", "Sena"), person("kurotani", "Daigo Kurotani", "The Bellkeeper")],
    versions: [version("mv-1", "1080p", "hevc", "WEB-DL · OAR", 1.4, 4.5)],
    seasons: [
      {
        id: "mistvale-s1",
        number: 1,
        name: "Season 1",
        image: backdrop,
        episodes: episodes(
          "mistvale",
          1,
          [
            ["A Boat on the Roof", 25],
            ["The Third Bell", 24],
            ["Geese Underfoot", 24],
            ["The Island That Was a Steeple", 24],
            ["Low Fog", 24],
            ["To Whoever Lives Below", 24],
          ],
          [backdrop],
          () => CROSSING,
        ),
      },
    ],
    trailers: [],
    similarIds: ["willowgate", "lanternharbor", "moonlitkitchen", "emberline"],
    favorite: false,
    watched: false,
    inMyList: false,
  };
};
