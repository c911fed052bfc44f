/*
 * Builds the requests that the demo starts with. Each seed is laid over a set of defaults and then
 * joined with the catalogue title filed under its word, so that name and year agree with what the
 * catalogue shows. If the catalogue has the series looked up at the end, a request for its next
 * season follows the films. Times are counted back from the moment of the call.
 */
import { targetOf } from "../../features/requests/widgets/targetOf";
import type { DemoFrame } from "../frame/DemoFrame";
import { DEMO_USER } from "../frame/demoUser";
import { type DemoRequest, EVERYBODY } from "./DemoRequest";

const HOUR_MS = 3_600_000;

/** Asked for before anybody opened the demo. Where the catalogue has a title of this word, that one is meant. */
type Seed = Partial<DemoRequest> & Pick<DemoRequest, "title" | "year" | "state"> & { word: string; askedByBen?: true };

const SEEDS: readonly Seed[] = [
  { word: "larkspur", title: "The Larkspur Letters", year: 1920, state: "requested" },
  { word: "millbrook", title: "A Winter at Millbrook", year: 1923, state: "approved" },
  { word: "dunmore", title: "The Clockmaker of Dunmore", year: 1925, state: "downloading", progress: 42 },
  { word: "saltmarsh", title: "Salt Marsh", year: 2021, state: "available" },
  { word: "copperlane", title: "Copper Lane", year: 2017, state: "available" },
  { word: "halden", title: "Halden's Bridge", year: 1922, state: "declined", reason: "Not available." },
  { word: "westmoor", title: "The Westmoor Signal", year: 1925, state: "failed" },
  { word: "graybridge", title: "Last Coach to Graybridge", year: 1921, state: "requested", askedByBen: true },
];

const FIRST_TMDB_ID = 900_001;

/** Films at every stage of their way, and the next season of a series. */
export const seedRequests = ({ titles, art }: Pick<DemoFrame, "titles" | "art">): DemoRequest[] => {
  const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR_MS).toISOString();

  // The place in the list sets both id and age: the third seed has id 3, was created 18 hours ago
  // and updated 3 hours ago.
  const films = SEEDS.map(({ word, askedByBen, ...seed }, place): DemoRequest => {
    const id = place + 1;
    const held = titles[word];
    const ben = { id: "demo-ben", name: "Ben" };
    // The order of the spreads matters: a seed overrides the defaults, such as progress 42 over
    // null, and a held title overrides the seed. Without a held title the fourth film keeps the
    // tmdbId 900004, and its itemId is null although its state is available.
    return {
      id,
      kind: "film",
      tmdbId: FIRST_TMDB_ID + place,
      fourK: false,
      progress: null,
      poster: held?.poster ?? art(`poster-${word}.jpg`),
      ...seed,
      ...(held && { ...targetOf(held), title: held.name, year: held.year }),
      itemId: seed.state === "available" ? (held?.id ?? null) : null,
      askers: [
        ...(askedByBen ? [{ ...ben, at: hoursAgo(30) }] : [{ id: EVERYBODY, name: DEMO_USER, at: hoursAgo(id * 6) }]),
        ...(seed.state === "available" && held ? [{ ...ben, at: hoursAgo(20), canOpen: false as const }] : []),
      ],
      createdAt: hoursAgo(id * 6),
      updatedAt: hoursAgo(id),
    };
  });

  const series = titles.quietfloor;
  if (!series) return films;
  const id = films.length + 1;
  // The season after the highest one: 1 and 2 lead to 3, and a series without seasons leads to 1.
  return [
    ...films,
    {
      ...targetOf(series),
      id,
      title: series.name,
      year: series.year,
      fourK: false,
      state: "approved",
      progress: null,
      itemId: null,
      poster: series.poster,
      seasons: [Math.max(0, ...series.seasons.map(({ number }) => number)) + 1],
      askers: [{ id: EVERYBODY, name: DEMO_USER, at: hoursAgo(id * 6) }],
      createdAt: hoursAgo(id * 6),
      updatedAt: hoursAgo(id),
    },
  ];
};
