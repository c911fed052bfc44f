import type { Channel, Program } from "../../source/contract/livetv";
import type { Title } from "../../source/contract/titles";
import { type DemoStation, STATIONS } from "./stations";

const SLOT_MS = 30 * 60_000;
/** All programmes are counted from here, so that each has the same id and content in every guide. */
const FIRST_DAY = Date.UTC(2026, 0, 1);

type Titles = Readonly<Record<string, Title>>;

/** What a station shows between two moments. `position` is its own in the guide, so that no two are in step. */
const programsOf = (station: DemoStation, position: number, from: number, to: number, titles: Titles): Program[] => {
  const { id, lengths, airing } = station;
  const round = lengths.reduce((sum, length) => sum + length, 0) * SLOT_MS;
  const rounds = Math.floor((from - FIRST_DAY) / round);
  const programs: Program[] = [];
  let start = FIRST_DAY + rounds * round;
  for (let place = rounds * lengths.length; start < to; place += 1) {
    const end = start + lengths[place % lengths.length]! * SLOT_MS;
    if (end > from)
      programs.push({ id: `${id}-${start}`, channelId: id, start, end, ...airing(place + position, titles) });
    start = end;
  }
  return programs;
};

/** The demo's channels with what they show between two moments. Films and series come from the catalogue. */
export const buildGuide = (from: number, to: number, titles: Titles): Channel[] =>
  STATIONS.map((station, position) => ({
    id: station.id,
    number: station.number,
    name: station.name,
    category: station.category,
    hd: !station.isOld,
    favorite: false,
    airing: false,
    programs: programsOf(station, position, from, to, titles),
  }));
