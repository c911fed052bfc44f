import type { Kind } from "../../src/demo/livetv/shows";
import { idOf } from "../formats";
import type { Scene } from "../scenes";

/** How the picture of a station comes: without end, or with a fault that an app has to cope with. */
export type Reception = "steady" | "stalls" | "silent" | "ends" | "dead";

export type Station = {
  word: string;
  number?: string;
  name: string;
  /** What it shows in turn. A station without any has no guide. */
  shows: readonly Kind[];
  reception?: Reception;
  /** Only known by its number, or by its name. */
  markless?: boolean;
  /** Comes with the subscription of a member, to whoever has or shares one. */
  subscribed?: boolean;
  /** Off the air from midnight until six, by the server's clock. */
  rests?: boolean;
};

const STATIONS: readonly Station[] = [
  {
    word: "harbour-one",
    number: "1",
    name: "Harbour One HD",
    shows: ["news", "series", "documentary", "movie", "talk"],
  },
  { word: "harbour-two", number: "2", name: "Harbour Two", shows: ["series", "series", "movie"] },
  { word: "lighthouse", number: "3", name: "Lighthouse Cinema", shows: ["movie"] },
  { word: "north-news", number: "4", name: "North News 24", shows: ["news", "talk", "news", "documentary"] },
  { word: "terrace", number: "5", name: "Terrace Sports HD", shows: ["sports", "sports", "talk"] },
  { word: "paper-boat", number: "6", name: "Paper Boat Kids", shows: ["kids"] },
  { word: "field-notes", number: "7", name: "Field Notes", shows: ["documentary"] },
  { word: "night-ferry", number: "8", name: "Night Ferry", shows: ["movie", "series"], rests: true },
  {
    word: "community",
    number: "9",
    name: "The Community Channel of the Northern Islands and Their Harbours",
    shows: ["talk", "series"],
    markless: true,
  },
  { word: "quay-camera", number: "10", name: "Quay Camera", shows: [] },
  { word: "storm-watch", number: "11", name: "Storm Watch", shows: ["news"], reception: "stalls" },
  { word: "far-mast", number: "12", name: "Far Mast", shows: ["series"], reception: "silent" },
  { word: "last-broadcast", number: "13", name: "Last Broadcast", shows: ["documentary"], reception: "ends" },
  { word: "old-pier", number: "14", name: "Old Pier", shows: ["series"], reception: "dead" },
  { word: "festival", name: "Festival Stage", shows: ["movie", "talk"], markless: true },
];

const SUBSCRIBED: readonly Station[] = [
  { word: "quayside-films", number: "501", name: "Quayside Films", shows: ["movie"], subscribed: true },
  { word: "ropewalk-sports", number: "502", name: "Ropewalk Sports", shows: ["sports", "talk"], subscribed: true },
];

const MANY = 400;
const MIXES: readonly (readonly Kind[])[] = [
  ["series", "movie"],
  ["news", "talk"],
  ["sports"],
  ["documentary", "series"],
  ["kids"],
  ["movie"],
];

/** As many as a cable subscription brings. */
const manyStations = (): Station[] =>
  Array.from({ length: MANY - STATIONS.length }, (_, index) => ({
    word: `cable-${index}`,
    number: String(100 + index),
    name: `Cable ${100 + index}`,
    shows: MIXES[index % MIXES.length]!,
  }));

export const stationsOf = (size: Scene["library"]): readonly Station[] =>
  ({
    demo: () => [...STATIONS, ...SUBSCRIBED],
    empty: () => [],
    large: () => [...STATIONS, ...manyStations(), ...SUBSCRIBED],
  })[size]();

export const receptionOf = ({ scene }: { scene: Scene }, channel: string): Reception =>
  stationsOf(scene.library).find(({ word }) => idOf(word) === channel)?.reception ?? "steady";
