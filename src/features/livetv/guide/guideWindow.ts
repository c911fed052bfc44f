import type { Channel, Program } from "../../../source/contract/livetv";

/** The guide's steps in time, in milliseconds. */
export const SLOT = 30 * 60_000;
/** How many of them the guide shows. */
export const WINDOW_SLOTS = 6;

/** How far it is turned at once. */
export const TURN_SLOTS = 2;

export const guideWindow = (now: number, offset = 0) => {
  const windowStart = Math.floor(now / SLOT) * SLOT + offset * SLOT;
  return { windowStart, windowEnd: windowStart + WINDOW_SLOTS * SLOT };
};

/** Asked for a little more than is shown, the guide has what comes next at hand. */
export const guideRange = (windowStart: number) => ({
  from: windowStart - SLOT,
  to: windowStart + (WINDOW_SLOTS + 1) * SLOT,
});

/**
 * What a channel shows in a window, and until when. Guides are put together from several lists: where two programmes
 * overlap, the later one ends the other.
 */
export const programsIn = ({ programs }: Pick<Channel, "programs">, windowStart: number) => {
  const { windowEnd } = guideWindow(windowStart);
  return programs
    .map((program, place) => ({ program, until: Math.min(program.end, programs[place + 1]?.start ?? program.end) }))
    .filter(({ program: { start }, until }) => until > Math.max(start, windowStart) && start < windowEnd);
};

export const isOn = ({ start, end }: Pick<Program, "start" | "end">, now: number) => start <= now && now < end;

export const nowOn = ({ programs }: Pick<Channel, "programs">, now: number) =>
  programs.findLast((program) => isOn(program, now));

export const nextOn = ({ programs }: Pick<Channel, "programs">, now: number) =>
  programs.find(({ start }) => start > now);

/** How much of a programme is over, from 0 to 1. */
export const partOver = ({ start, end }: Pick<Program, "start" | "end">, now: number) => (now - start) / (end - start);
