/*
 * Holds the shows that can be on television, sorted by kind, and the flags and genre that a guide
 * gives to each kind. It is plain data: both tables are keyed by Kind, so the compiler asks for an
 * entry in each when a kind is added.
 */
import type { BaseItemDto } from "@jellyfin/sdk/lib/generated-client/models";
import type { Kind } from "./stations";

/**
 * One entry stands for a show and not for a single broadcast, so it has no date, channel or id.
 */
export type Show = {
  name: string;
  /**
   * The full length, in whole minutes. Here it lies between 15 and 125, in steps of five.
   */
  minutes: number;
  overview: string;
  /**
   * Titles only, in order. Leave it out for a show without episodes instead of giving an empty
   * list, from which no title could be picked.
   */
  episodes?: readonly string[];
  /** Without one, the server has no picture of it. */
  picture?: string;
  /**
   * Either true or missing, never false, so an entry mentions it only where it applies. The same
   * goes for premiere.
   */
  live?: true;
  premiere?: true;
};

/** As a guide's words are read by the server, which takes documentaries for news. */
export const FLAGS: Record<Kind, Partial<BaseItemDto>> = {
  news: { IsNews: true, Genres: ["News"] },
  talk: { Genres: ["Talk"] },
  documentary: { IsNews: true, Genres: ["Documentary"] },
  sports: { IsSports: true, Genres: ["Sports"] },
  movie: { IsMovie: true, Genres: ["Movie"] },
  series: { IsSeries: true, Genres: ["Drama"] },
  kids: { IsKids: true, Genres: ["Children"] },
};

/**
 * The order within a kind matters to whatever goes through a list by index, and the lists differ
 * in length: three news shows, but two talk shows. No list is empty, so the first entry can be
 * relied on. The minutes of a list add up to its running time, for news 30 + 15 + 45 = 90. A
 * picture is a bare word without folder or file ending, and no two shows share one.
 */
export const SHOWS: Record<Kind, readonly Show[]> = {
  news: [
    { name: "Harbour News", minutes: 30, live: true, overview: "The day on the coast, and what the tide brings next." },
    { name: "Weather for Sailors", minutes: 15, overview: "Wind, waves and the night's visibility." },
    {
      name: "News at Six",
      minutes: 45,
      live: true,
      overview: "Reports from the capital and the islands.",
      episodes: ["Storm Watch", "The New Bridge"],
    },
  ],
  talk: [
    {
      name: "Coffee with Strangers",
      minutes: 60,
      overview: "Two people who have never met share a table.",
      picture: "coffee",
    },
    { name: "Open Letters", minutes: 45, overview: "Viewers read out what they never sent." },
  ],
  documentary: [
    { name: "The History of Rope", minutes: 60, overview: "It is longer than you think.", picture: "rope" },
    {
      name: "Where Rivers Sleep",
      minutes: 90,
      overview: "A year beside the reservoirs of the north, from the first ice to the last.",
      picture: "rivers",
    },
    { name: "Lamp Keepers", minutes: 45, overview: "The last people to live in a lighthouse.", picture: "lamp" },
  ],
  sports: [
    {
      name: "Regatta",
      minutes: 120,
      live: true,
      overview: "Eight boats, one harbour wall and a wind that turns.",
      picture: "regatta",
      episodes: ["Semi-final", "Final"],
    },
    { name: "Sports Desk", minutes: 30, overview: "Results and tables." },
    { name: "Football: Vell v Lund", minutes: 105, live: true, overview: "The northern derby.", picture: "football" },
  ],
  movie: [
    {
      name: "The Long Crossing",
      minutes: 125,
      overview: "A ferry captain takes a passenger who isn't on the list.",
      picture: "crossing",
      premiere: true,
    },
    {
      name: "Paper Moon over Lund",
      minutes: 95,
      overview: "A projectionist falls for a voice on the telephone.",
      picture: "moon",
    },
    {
      name: "Winter Orchard",
      minutes: 110,
      overview: "Three sisters come home to sell the farm, and find it inhabited.",
      picture: "orchard",
    },
  ],
  series: [
    {
      name: "Breakwater",
      minutes: 45,
      overview: "The harbour police have four officers and one boat.",
      picture: "breakwater",
      episodes: ["Low Tide", "The Swede", "Salt"],
    },
    {
      name: "Upstairs at Nine",
      minutes: 30,
      overview: "A boarding house, its landlady, and everybody who owes her rent.",
      picture: "upstairs",
      episodes: ["The Piano", "A Cousin"],
    },
  ],
  kids: [
    {
      name: "Otter and Owl",
      minutes: 15,
      overview: "Owl wants to swim. Otter wants to fly.",
      picture: "otter",
      episodes: ["The Raft", "The Kite", "The Nap"],
    },
    { name: "Build a Thing", minutes: 30, overview: "Cardboard, tape and an idea.", picture: "build" },
  ],
};
