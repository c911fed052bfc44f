/*
 * Builds the picker's heading from a scope, a name and the numbers that are known. An unknown part
 * drops out without leaving a gap.
 */
import { counted } from "../../../lib/counted";
import { seasonName } from "../../../lib/seasonName";

type Numbers = {
  seasonNumber?: number;
  episodeNumber?: number;
  episodeName?: string;
  seasons?: number;
  episodes?: number;
};

const ifKnown = (count: number | undefined, noun: string) => (count === undefined ? undefined : counted(count, noun));

/**
 * Gives an empty string when no count is known, so no empty brackets appear. One season and an
 * unknown episode count leave only the first in the brackets.
 */
const inBrackets = (...counts: (string | undefined)[]) => {
  const known = counts.filter(Boolean);
  return known.length > 0 ? ` (${known.join(", ")})` : "";
};

/** What the picker is about to download. */
export const downloadLabel = (
  scope: "movie" | "episode" | "season" | "show",
  name: string,
  { seasonNumber, episodeNumber, episodeName, seasons, episodes }: Numbers = {},
) => {
  if (scope === "movie") return `Download: ${name}`;
  const episodeCount = ifKnown(episodes, "episode");
  if (scope === "season") return `Download: ${seasonName(seasonNumber)}${inBrackets(episodeCount)}`;
  if (scope === "show") return `Download: the whole show${inBrackets(ifKnown(seasons, "season"), episodeCount)}`;
  // Episodes of a daily show have no number.
  const hasCode = seasonNumber !== undefined && !!episodeNumber;
  // Season 2 and episode 4 give "S2E4". Without a code this is false, which the filter below
  // removes.
  const code = hasCode && `S${seasonNumber}E${episodeNumber}`;
  return `Download: ${[name, code, episodeName].filter(Boolean).join(" · ")}`;
};
