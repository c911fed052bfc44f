/*
 * Turns a short outline of names and running times into full episode records. Ids and numbers come
 * from the place in the outline, counted from 1, so a pair put in the middle shifts the ids of
 * those after it.
 */
import type { Episode, Season } from "../../source/contract/titles";

type Outline = readonly (readonly [name: string, runtimeMin: number])[];

/** The stills are used in turn. */
export const episodes = (
  seriesId: string,
  seasonNumber: number,
  outline: Outline,
  stills: readonly string[],
  overview: (number: number) => string,
): Episode[] =>
  outline.map(([name, runtimeMin], index) => ({
    id: `${seriesId}-s${seasonNumber}e${index + 1}`,
    seriesId,
    seasonId: `${seriesId}-s${seasonNumber}`,
    seasonNumber,
    number: index + 1,
    name,
    runtimeMin,
    overview: overview(index + 1),
    still: stills[index % stills.length]!,
    watched: false,
    favorite: false,
  }));

const EIGHT = [1, 2, 3, 4, 5, 6, 7, 8];

/**
 * The image is the sole still, and index % 1 is 0, so all eight episodes show it.
 */
export const simpleSeason = (seriesId: string, image: string, runtimeMin: number): Season[] => [
  {
    id: `${seriesId}-s1`,
    number: 1,
    name: "Season 1",
    image,
    episodes: episodes(
      seriesId,
      1,
      EIGHT.map((number) => [`Episode ${number}`, runtimeMin]),
      [image],
      () => "Episode details load from your server.",
    ),
  },
];
