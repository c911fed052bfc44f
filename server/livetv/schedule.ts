/*
 * Works out what stations show from the clock alone, without storing anything. The shows of a
 * station form a round, rounds follow each other without a gap from 1970 on, and a window is cut
 * out of them. The programmes in it are then filtered by flags and turned into guide items. All
 * moments are in milliseconds, and days are those of UTC.
 */
import type { BaseItemDto } from "@jellyfin/sdk/lib/generated-client/models";
import { type Kind, SHOWS, type Show } from "../../src/demo/livetv/shows";
import { dateText, idOf, toTicks } from "../formats";
import { GUIDE_FLAGS } from "./guideFlags";
import type { Station } from "./stations";

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const RESTS_UNTIL = 6 * 60 * MINUTE;

/**
 * These words are both the request fields that guide.ts reads and the keys looked up in
 * GUIDE_FLAGS, so they must match there.
 */
export const FLAG_NAMES = ["IsMovie", "IsSeries", "IsSports", "IsNews", "IsKids"] as const;

type Flag = (typeof FLAG_NAMES)[number];

type Airing = { kind: Kind; show: Show; episode?: string; start: number; end: number };

/** Everything that a station shows before it starts over. */
const roundOf = ({ shows }: Station) => {
  // The longest list sets the number of turns, and shorter ones start again. Kinds with 3 and 2
  // shows make 3 turns, and in the third the second kind repeats its first show.
  const most = Math.max(...shows.map((kind) => SHOWS[kind].length));
  return Array.from({ length: most }, (_, turn) =>
    shows.map((kind) => ({ kind, show: SHOWS[kind][turn % SHOWS[kind].length]! })),
  ).flat();
};

/** What a station shows between two moments: the same on every day and machine, and always something now. */
const airings = (station: Station, from: number, to: number): Airing[] => {
  // Without shows the round would have no length to divide by.
  if (station.shows.length === 0) return [];
  const round = roundOf(station);
  const length = round.reduce((sum, { show }) => sum + show.minutes, 0) * MINUTE;
  // Stations begin their programmes at different times.
  const shift = (station.word.length % 7) * 5 * MINUTE;
  const found: Airing[] = [];
  // Begins with the round that is running at from. With a nine-letter word the shift is 10
  // minutes. If a round lasts 600 minutes and from is minute 1500, turn is 2, and that round runs
  // from minute 1210 to 1810.
  for (let turn = Math.floor((from - shift) / length); turn * length + shift < to; turn++) {
    let start = turn * length + shift;
    for (const { kind, show } of round) {
      const end = start + show.minutes * MINUTE;
      // Only the start counts: a programme due at 05:45 is left out entirely, while one that
      // begins before midnight runs to its end.
      const rests = station.rests && start % DAY < RESTS_UNTIL;
      // Each round moves on by one episode. The absolute value keeps the index valid for rounds
      // before 1970.
      const episode = show.episodes?.[Math.abs(turn) % show.episodes.length];
      if (end > from && start < to && !rests) found.push({ kind, show, episode, start, end });
      // Moves on even when the programme was left out, or all later ones would shift.
      start = end;
    }
  }
  return found;
};

export const pictureOf = ({ picture }: Pick<Show, "picture">) => picture && `broadcast-${picture}.jpg`;

/** The programmes of a station's guide between two moments, each with the name of its picture. */
export const programmes = (station: Station, from: number, to: number, flags: readonly Flag[] = []) =>
  airings(station, from, to)
    .filter(({ kind }) => flags.every((flag) => GUIDE_FLAGS[kind][flag]))
    .map(({ kind, show, episode, start, end }) => {
      const picture = pictureOf(show);
      // The Id comes from the station's word and the start, so the same programme has the same Id
      // in every window. Timers refer to it, so a change to minutes, order or shift leaves them
      // pointing at nothing.
      const item: BaseItemDto & { Id: string } = {
        Name: show.name,
        Id: idOf(`${station.word} ${start}`),
        ChannelId: idOf(station.word),
        ChannelName: station.name,
        ChannelNumber: station.number,
        Overview: show.overview,
        RunTimeTicks: toTicks((end - start) / 1000),
        Type: "Program",
        MediaType: "Video",
        StartDate: dateText(start),
        EndDate: dateText(end),
        ImageTags: picture ? { Primary: idOf(picture) } : {},
        BackdropImageTags: [],
        ...(episode && { EpisodeTitle: episode }),
        ...GUIDE_FLAGS[kind],
        ...(show.live && { IsLive: true }),
        ...(show.premiere && { IsPremiere: true }),
      };
      return { item, picture, start, end };
    });
