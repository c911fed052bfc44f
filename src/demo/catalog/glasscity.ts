/*
 * Builds the record of a single film, with every value fixed but the pictures, whose addresses
 * come from `art`. The director appears twice, by name and as the last of the cast, both from the
 * same helper, so the two cannot differ.
 */
import type { Title } from "../../source/contract/titles";
import type { Art } from "../frame/Art";
import { director, person } from "./people";
import { version } from "./version";

/**
 * The film is a third watched: 3240 of 9840 seconds. That length is 164 * 60, and it has to change
 * along with `runtimeMin`, because `lengthOf` prefers the one in `progress`.
 */
export const glasscity = (art: Art): Title => ({
  id: "glasscity",
  kind: "movie",
  name: "Glass City",
  year: 2017,
  certification: "R",
  runtimeMin: 164,
  genres: ["Sci-Fi", "Drama"],
  overview:
    "In the capital every wall is transparent by law, and the glazier Ilse Maran has spent thirty years taking the last shadows out of other people's rooms. Then a dying minister orders one that nobody can see into. She means to refuse, until she notices how quickly she has drawn the plans.",
  poster: art("poster-glasscity.jpg"),
  backdrop: art("backdrop-glasscity.jpg"),
  thumb: art("sim-glasscity.jpg"),
  logo: art("logo-glasscity.png"),
  scores: { imdb: "8.0", rottenTomatoes: "88%", tmdb: "7.6" },
  director: director(art).name,
  cast: [
    person("castellane", "Vera Castellane", "Ilse Maran"),
    person("hakobyan", "Levon Hakobyan", "Minister Strand"),
    person("whitlock", "Joss Whitlock", "The Neighbour"),
    director(art),
  ],
  versions: [
    version("gc-1", "4K", "hdr10 atmos 51 hevc", "UHD BluRay REMUX", 64.2, 5),
    version("gc-2", "1080p", "51", "BluRay", 14.1, 4),
  ],
  seasons: [],
  trailers: [],
  similarIds: ["northlight", "saltmarsh", "coldspring"],
  progress: { positionSec: 3240, durationSec: 9840, label: "MOVIE" },
  favorite: false,
  watched: false,
  inMyList: false,
});
