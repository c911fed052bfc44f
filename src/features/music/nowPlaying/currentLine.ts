import type { Lyrics } from "../../../source/contract/music";

/** The place of the line that is sung; -1 before the first, and where the lines don't know when they are. */
export const currentLine = ({ synced, lines }: Lyrics, sec: number): number =>
  synced ? lines.reduce((found, { start }, place) => (start !== undefined && start <= sec ? place : found), -1) : -1;
