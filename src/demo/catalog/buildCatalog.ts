/*
 * Puts the single titles and the grouped ones into one record by id and adds how far some of them
 * were watched. Each builder gets `art` for its pictures, and those with dates get the same `now`.
 * The order of the list becomes the order of the record.
 */
import type { Progress, Title } from "../../source/contract/titles";
import type { Art } from "../frame/Art";
import { animeTitles } from "./animeTitles";
import { emberline } from "./emberline";
import { glasscity } from "./glasscity";
import { mistvale } from "./mistvale";
import { meridian, northlight, thaw } from "./northlight";
import { popularTitles } from "./popularTitles";
import { quietfloor } from "./quietfloor";
import { thrillers } from "./thrillers";

/**
 * The id is put together by hand and has to match one that the series' season really has:
 * `episode("redcedar", 7, …)` names `redcedar-s1e7`.
 */
const episode = (seriesId: string, number: number, positionSec: number, durationSec: number): Progress => ({
  positionSec,
  durationSec,
  episodeId: `${seriesId}-s1e${number}`,
  label: `S1 · E${number}`,
});

/** What somebody has begun to watch, by the title's id. */
const startedTitles: Readonly<Record<string, Progress>> = {
  ashgrove: episode("ashgrove", 3, 2100, 3400),
  redcedar: episode("redcedar", 7, 900, 3200),
  kettlehill: episode("kettlehill", 4, 1700, 2100),
  coldspring: { positionSec: 4480, durationSec: 10140, label: "MOVIE" },
  farreach: episode("farreach", 2, 1180, 3200),
  lanternharbor: episode("lanternharbor", 2, 700, 1440),
};

/** The built-in films and series by id, in the order in which lists show them. `art` gives an image's address. */
export const buildCatalog = (art: Art): Record<string, Title> => {
  const now = Date.now();
  const titles = [
    emberline(art),
    northlight(art),
    meridian(art),
    glasscity(art),
    quietfloor(art),
    mistvale(art),
    ...popularTitles(art),
    ...animeTitles(art, now),
    ...thrillers(art),
    thaw(art, now),
  ];
  // If two titles had the same id, the later one would replace the earlier.
  return Object.fromEntries(
    titles.map((title) => {
      // Titles that are not in the table keep any progress of their own, as `glasscity` and
      // `northlight` do.
      const progress = startedTitles[title.id];
      return [title.id, progress ? { ...title, progress } : title];
    }),
  );
};
