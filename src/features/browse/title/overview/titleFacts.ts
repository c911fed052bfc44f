import { watchedShare } from "../../../../cards/titleRules";
import { formatRuntime } from "../../../../lib/clock";
import type { Title } from "../../../../source/contract/titles";

const GENRES_SHOWN = 3;

const genreLine = ({ genres }: Pick<Title, "genres">) => genres.slice(0, GENRES_SHOWN).join(" · ").toUpperCase();

const known = (facts: readonly (string | number | undefined)[]) => facts.filter(Boolean).map(String);

/** "2021", "PG-13", "2H 35M", "SCI-FI · ADVENTURE" */
export const titleFacts = (title: Title) =>
  known([
    title.year,
    title.certification,
    title.runtimeMin ? formatRuntime(title.runtimeMin) : title.network?.toUpperCase(),
    genreLine(title),
  ]);

/** The same where the running time has a place of its own. */
export const quickFacts = (title: Title) =>
  known([title.year, title.certification, genreLine(title), title.network?.toUpperCase()]);

/** "MOVIE · DIR. HANNE LUNDE" */
export const eyebrowOf = ({ kind, director, network, progress }: Title) => {
  const maker = director ? `DIR. ${director}` : network;
  return [kind === "movie" ? (progress?.label ?? "MOVIE") : "SERIES", maker].filter(Boolean).join(" · ").toUpperCase();
};

/** How much of a title has been watched: "40% WATCHED · S1 · E3". Nothing for one that wasn't begun. */
export const watchedLine = ({ kind, progress }: Title) => {
  const share = progress ? watchedShare(progress) : 0;
  if (!progress || share === 0) return undefined;
  const place = kind === "movie" ? "" : progress.label;
  return { share, text: [`${Math.round(share * 100)}% WATCHED`, place].filter(Boolean).join(" · ") };
};
