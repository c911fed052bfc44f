/*
 * Makes up the same three releases for whatever game and system it is given. The guids repeat from
 * game to game, so one means something only together with its game.
 */
import type { FoundRelease } from "../../source/contract/games";

/**
 * 1,048,576 bytes.
 */
const MB = 1024 ** 2;

/** What can be had of a game, the best match first. */
export const gameReleases = (name: string, system: string): FoundRelease[] => [
  {
    guid: "release-1",
    title: `${name} (USA) ${system}`,
    size: 64 * MB,
    source: "Example source",
    availability: "cached",
    score: 92,
    cached: true,
  },
  {
    guid: "release-2",
    title: `${name} (Europe) ${system}`,
    size: 66 * MB,
    source: "Example source",
    availability: "direct download",
    score: 70,
  },
  { guid: "release-3", title: `${name} (Japan) ${system}`, size: 60 * MB, source: "Backup source", score: 51 },
];
