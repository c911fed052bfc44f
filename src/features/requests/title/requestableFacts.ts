/*
 * Turns fields of a requestable title into short upper-case text: a list of facts, and one line
 * for all its seasons.
 */
import { formatRuntime } from "../../../lib/clock";
import type { RequestableSeason, RequestableTitleDetails } from "../../../source/contract/requests";

type Facts = Pick<RequestableTitleDetails, "year" | "runtimeMinutes" | "genres">;

/**
 * Takes three genres at most; a null year becomes "" and is filtered out.
 */
export const requestableFacts = ({ year, runtimeMinutes, genres }: Facts) =>
  [String(year ?? ""), formatRuntime(runtimeMinutes ?? 0), ...genres.slice(0, 3)]
    .filter(Boolean)
    .map((fact) => fact.toUpperCase());

/** "SEASON 1 · 8 EP   SEASON 2", broken only between two seasons. */
export const seasonLine = (seasons: readonly RequestableSeason[]) =>
  seasons
    .map(({ name, episodes }) => name.toUpperCase() + (episodes > 0 ? ` · ${episodes} EP` : ""))
    .map((season) => season.replaceAll(" ", "\u00a0"))
    .join("   ");
