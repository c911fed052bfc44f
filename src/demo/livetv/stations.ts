/*
 * Describes the demo's channels and decides what each one airs. A station is asked by the number
 * of programmes before the wanted one, and the answer depends on that number and the titles alone,
 * so the same place gives the same programme each time. Some stations draw on the frame's titles,
 * the others on the made-up shows.
 */
import type { Program } from "../../source/contract/livetv";
import type { Title } from "../../source/contract/titles";
import { SHOWS, type Show } from "./shows";

/**
 * Has neither id nor times, since a station is told a place in its run and not a moment.
 */
type Airing = Pick<Program, "name" | "description" | "image" | "category" | "isNew" | "isLive">;

/**
 * Lengths and programmes turn separately. With three lengths and four shows, as on the news
 * channel, a pairing comes back after twelve programmes.
 */
export type DemoStation = {
  id: string;
  number: string;
  name: string;
  category: string;
  /** How long its programmes are in turn, in half hours. */
  lengths: readonly number[];
  /** What is on, by how many programmes came before it. */
  airing(place: number, titles: Readonly<Record<string, Title>>): Airing;
  isOld?: true;
};

/**
 * Wraps around: place 5 in a list of three gives index 2. The list must not be empty and the place
 * must not be negative, or the result is undefined despite its type.
 */
const inTurn = <Entry>(list: readonly Entry[], place: number) => list[place % list.length]!;

/**
 * Fixes the list and category first and returns the function a station needs. The titles it is
 * given are ignored, and no image is set.
 */
const shows =
  (list: readonly Show[], category: Program["category"]): DemoStation["airing"] =>
  (place) => {
    const { name, overview, live = false, premiere = false } = inTurn(list, place);
    return { name, description: overview, category, isNew: premiere, isLive: live };
  };

const ANIMATED = ["mistvale", "emberline", "willowgate"];

const series = ({ name, overview, thumb }: Title, isNew = false): Airing => ({
  name,
  description: overview,
  image: thumb,
  category: "series",
  isNew,
  isLive: false,
});

/**
 * The tests expect this order, and a channel's place also picks its group. It isn't sorted by
 * number: 601 stands before 501.
 */
export const STATIONS: readonly DemoStation[] = [
  {
    id: "cinema",
    number: "101",
    name: "Velmoria Cinema",
    category: "Movies",
    lengths: [4, 5, 3],
    // Upcoming films can't be on air yet, so they are left out before the turn is counted. At
    // least one other film has to remain.
    airing(place, titles) {
      const films = Object.values(titles).filter(({ kind, upcoming }) => kind === "movie" && !upcoming);
      const { name, overview, backdrop } = inTurn(films, place);
      return { name, description: overview, image: backdrop, category: "movie", isNew: false, isLive: false };
    },
  },
  {
    id: "prestige",
    number: "102",
    name: "Lantern Drama",
    category: "Series",
    lengths: [2, 2, 1],
    // Places 0, 3, 6 and so on are marked as new, whichever series has its turn there.
    airing: (place, titles) =>
      series(
        inTurn(
          Object.values(titles).filter(({ kind }) => kind === "series"),
          place,
        ),
        place % 3 === 0,
      ),
  },
  {
    id: "news",
    number: "201",
    name: "North News 24",
    category: "News",
    lengths: [1, 1, 2],
    airing: shows(SHOWS.news, "news"),
  },
  {
    id: "sports1",
    number: "301",
    name: "Terrace Sports 1",
    category: "Sports",
    lengths: [4, 2, 1],
    airing: shows(SHOWS.sports.slice(0, 4), "sports"),
  },
  {
    id: "sports2",
    number: "302",
    name: "Terrace Sports 2",
    category: "Sports",
    lengths: [3, 1, 2],
    airing: shows(SHOWS.sports.slice(4), "sports"),
  },
  {
    id: "wild",
    number: "401",
    name: "Field Notes",
    category: "Documentary",
    lengths: [2, 2, 1],
    airing: shows(SHOWS.documentary, "documentary"),
  },
  {
    id: "anime",
    number: "601",
    name: "Paper Crane Anime",
    category: "Anime",
    lengths: [1, 1, 1, 2],
    // An id without a title drops out of the list instead of leaving a hole, and the turn is
    // counted over those that remain.
    airing: (place, titles) =>
      series(
        inTurn(
          ANIMATED.flatMap((id) => titles[id] ?? []),
          place,
        ),
      ),
  },
  {
    id: "kids",
    number: "501",
    name: "Paper Boat Cartoons",
    category: "Kids",
    lengths: [1, 1, 1],
    airing: shows(SHOWS.kids, "kids"),
  },
  {
    id: "retro",
    number: "701",
    name: "Night Ferry Classics",
    category: "Classics",
    lengths: [4, 2],
    airing: shows(SHOWS.movie.slice(1), "movie"),
    isOld: true,
  },
];
