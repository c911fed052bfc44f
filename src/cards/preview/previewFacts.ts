/*
 * Turns a title, or one of its episodes, into the short upper-case texts on a preview's chips,
 * leaving out empty ones.
 */
import { formatRuntime } from "../../lib/clock";
import { counted } from "../../lib/counted";
import { shortEpisodeCode } from "../../lib/episodeCode";
import type { Episode, Title } from "../../source/contract/titles";
import { scoreLabel } from "../titleRules";

/**
 * Season 0 isn't counted: seasons 0, 1 and 2 count as two. An empty list gives "SERIES".
 */
const lengthOf = ({ kind, runtimeMin, seasons }: Title) => {
  if (kind === "movie") return formatRuntime(runtimeMin);
  return seasons.length ? counted(seasons.filter(({ number }) => number > 0).length, "season") : "SERIES";
};

/** What the chips of a preview tell, in their order. */
export const previewFacts = (title: Title, episode?: Episode) =>
  [
    title.year ? String(title.year) : "",
    title.certification,
    episode ? shortEpisodeCode(episode, " · ") : lengthOf(title),
    scoreLabel(title),
  ]
    .filter((fact): fact is string => Boolean(fact))
    .map((fact) => fact.toUpperCase());
