/*
 * Pure rules for what the games page shows: how the library is grouped, which jobs are followed,
 * which systems get chips or rows, and how the text lines are put together. Nothing here fetches
 * or keeps state, and the time comes in as an argument.
 */
import { counted } from "../../../lib/counted";
import type { GameJob, GameLibrary, GamePlatform, RomGame } from "../../../source/contract/games";
import { ACTIVE_JOB, hasFailed } from "../tiles/jobTexts";

/**
 * Age is counted from updatedAt: a failed job last updated 23 hours ago is kept, one of exactly 24
 * hours is dropped.
 */
const DAY_MS = 86_400_000;

export type RomGroup = { name: string; games: RomGame[] };

/** The library by system, the largest first. */
export const romGroups = (games: readonly RomGame[]): RomGroup[] => {
  // Keyed by the system's name, so ROMs that share it share a row whatever their slug. A group is
  // made with its first game and is thus never empty.
  const groups = new Map<string, RomGame[]>();
  for (const game of games) {
    const held = groups.get(game.platformName);
    if (held) held.push(game);
    else groups.set(game.platformName, [game]);
  }
  // Groups of 5, 9 and 5 games come out as 9, 5, 5, the equal ones by name. Within a group the
  // library's order stays.
  return [...groups]
    .map(([name, own]) => ({ name, games: own }))
    .sort((one, other) => other.games.length - one.games.length || one.name.localeCompare(other.name));
};

/**
 * One game that matches by slug or by name is enough.
 */
export const isOfSystem = ({ games }: RomGroup, { slug, name }: GamePlatform) =>
  games.some(({ platform, platformName }) => platform === slug || platformName === name);

/** The user's requests that are worth following: those under way, and what went wrong since yesterday. */
export const onTheWay = (jobs: readonly GameJob[], now: number) =>
  jobs.filter((job) => ACTIVE_JOB.has(job.state) || (hasFailed(job) && now - job.updatedAt < DAY_MS));

export const summaryLine = ({ games, webGames }: GameLibrary) =>
  `${counted(webGames.length, "web game")} · ${games.length} in the ROM library`;

/** Facts of a card's second line. */
export const factLine = (...facts: readonly (string | number | false | undefined)[]) =>
  facts.filter(Boolean).join(" · ").toUpperCase();

const CHIP_SYSTEMS = [4, 19, 18, 24, 7, 29, 20, 33, 22, 32];
const POPULAR_ROW_SYSTEMS = [19, 4, 24, 7, 29, 18];

/**
 * Follows the order of the ids, not of the platforms, and skips an id that no platform has: ids 19
 * and 4 with only platform 4 loaded give just that one.
 */
const listed = (ids: readonly number[], platforms: readonly GamePlatform[]) =>
  ids.map((id) => platforms.find((platform) => platform.id === id)).filter((found) => found !== undefined);

/** The systems that most people look for. */
export const chipSystems = (platforms: readonly GamePlatform[]) => listed(CHIP_SYSTEMS, platforms);

export type CatalogRowSpec = { title: string; platformId?: number; sort: "popular" | "top" | "new" };

/** What the catalogue shows of one system, or of all. */
export const catalogRows = (platforms: readonly GamePlatform[], system?: GamePlatform): CatalogRowSpec[] =>
  system
    ? [
        { title: `Popular on ${system.name}`, platformId: system.id, sort: "popular" },
        { title: "Top rated", platformId: system.id, sort: "top" },
        { title: "Newest", platformId: system.id, sort: "new" },
      ]
    : [
        { title: "Popular games", sort: "popular" },
        ...listed(POPULAR_ROW_SYSTEMS, platforms).map(
          ({ id, name }): CatalogRowSpec => ({ title: `Popular on ${name}`, platformId: id, sort: "popular" }),
        ),
      ];
