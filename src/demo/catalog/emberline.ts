/*
 * Builds the one series here that has specials and two full seasons, written out by hand. The
 * episode lists hold only names and minutes; `episodes` joins them with the series id, the season
 * number, the shared stills and a function that gives the overview for an episode number. The
 * texts stand apart from the record because most of them serve several episodes.
 */
import type { Title } from "../../source/contract/titles";
import type { Art } from "../frame/Art";
import { person } from "./people";
import { episodes } from "./seasons";
import { version } from "./version";

/**
 * Looked up with `number - 1`, so the order has to be that of the first season's episodes. Number
 * 4 reads index 3, the last text; number 5 reads index 4, finds nothing and gets WALKING_NORTH.
 */
const FIRST_SEASON_OVERVIEWS = [
  "On the morning of the autumn move, the ground under Sarn is cold. Teya Marrow finds her master's chart, her master's boots, and no sign of her master.",
  "The village votes to stay one more night. Teya walks ahead with a mule called Bishop, and learns why nobody camps on the warm side of a ridge.",
  "A salt trader offers to sell Teya the way north. The price is a map of somewhere she has never told anyone about.",
  "Two villages reach the same field of embers on the same evening. There is room on it for one, and dusk is an hour away.",
];

/**
 * For the five episodes from "What the Well Said" to "South". An episode with its own text needs
 * all those before it to have one too, since the texts are found by place.
 */
const WALKING_NORTH = "The glow moves on, and Sarn moves with it. Teya has a line to draw before anyone can cross it.";
/**
 * Given for whatever number is asked in the second season, so it must fit its first episode as
 * well as its last.
 */
const WALKING_BACK =
  "The fires have turned south, towards everything that the villages burned behind them. Teya goes first, as she always does, along a map that she drew herself.";
/**
 * For both specials. They are in season 0, which `afterEpisode` leaves out when it looks for what
 * comes next: a special leads to no next episode, and none is ever offered after a regular one.
 */
const ASIDE = "A smaller story from the warm ground, told between two winters.";

export const emberline = (art: Art): Title => {
  // Four pictures serve all three seasons, though the longer ones have nine episodes each. The
  // first is also the thumb of the series.
  const stills = [1, 2, 3, 4].map((number) => art(`ep-emberline-${number}.jpg`));
  // Seasons stand in the order of their numbers, and this matters: `afterEpisode` joins their
  // episodes as they come, so "South" is followed by "Ash Has a Long Memory".
  return {
    id: "emberline",
    kind: "series",
    name: "Emberline",
    year: 2021,
    certification: "TV-14",
    genres: ["Sci-Fi", "Fantasy", "Animation"],
    network: "Orrery",
    overview:
      "The fires under the plain keep the villages alive, and each autumn they move a little further north. Mapmaker's apprentice Teya Marrow walks ahead of the glow with a mule, a lantern and a chart that is wrong by morning. Then comes the year in which the fires turn back.",
    poster: art("poster-emberline.jpg"),
    backdrop: art("backdrop-emberline.jpg"),
    thumb: art("ep-emberline-1.jpg"),
    logo: art("logo-emberline.png"),
    scores: { imdb: "9.0", rottenTomatoes: "100%", tmdb: "8.7" },
    cast: [
      person("fairweather", "Odile Fairweather", "Teya Marrow"),
      person("kaplan", "Ruben Kaplan-Ortiz", "Master Ansel"),
      person("adeyinka", "Temi Adeyinka", "Ioma, the salt trader"),
      person("lindqvist", "Greta Lindqvist", "The Headwoman of Sarn"),
    ],
    versions: [
      version("emberline-4k", "4K", "dv hdr10 atmos 51 hevc", "WEB-DL · CINDER", 4.1, 5),
      version("emberline-1080", "1080p", "atmos 51 hevc", "WEB-DL · CINDER", 1.6, 4.5),
      version("emberline-1080b", "1080p", "51", "WEB-DL · OWL", 2.2, 4),
      version("emberline-720", "720p", "", "WEBRip", 0.7, null),
    ],
    seasons: [
      {
        id: "emberline-s0",
        number: 0,
        name: "Specials",
        image: art("season-emberline-specials.jpg"),
        episodes: episodes(
          "emberline",
          0,
          [
            ["The Mule's Winter", 12],
            ["Drawing the Line", 38],
          ],
          stills,
          () => ASIDE,
        ),
      },
      {
        id: "emberline-s1",
        number: 1,
        name: "Season 1",
        image: art("season-emberline-1.jpg"),
        episodes: episodes(
          "emberline",
          1,
          [
            ["Cold Ground", 43],
            ["The Warm Side of the Ridge", 40],
            ["Salt for a Map", 44],
            ["Room for One Village", 40],
            ["What the Well Said", 40],
            ["Ansel's Boots", 40],
            ["A Night Without Lamps", 38],
            ["The Surveyor's Grave", 40],
            ["South", 43],
          ],
          stills,
          (number) => FIRST_SEASON_OVERVIEWS[number - 1] ?? WALKING_NORTH,
        ),
      },
      {
        id: "emberline-s2",
        number: 2,
        name: "Season 2",
        image: art("season-emberline-2.jpg"),
        episodes: episodes(
          "emberline",
          2,
          [
            ["Ash Has a Long Memory", 40],
            ["The House We Left", 40],
            ["Bishop Goes Home", 40],
            ["Glassmakers", 40],
            ["Everyone Who Stayed", 40],
            ["The Blank Corner", 40],
            ["Ioma's Price", 40],
            ["One More Night", 40],
            ["The Place Where It Starts", 58],
          ],
          stills,
          () => WALKING_BACK,
        ),
      },
    ],
    trailers: [],
    similarIds: ["mistvale", "ironbay", "farreach", "quietfloor"],
    favorite: false,
    watched: false,
    inMyList: true,
  };
};
