/*
 * Lists the systems that games can run on, and looks them up by slug.
 */
import type { GamePlatform } from "../../source/contract/games";

const system = (id: number, slug: string, name: string, short?: string): GamePlatform => ({ id, slug, name, short });

export const GAME_SYSTEMS: readonly GamePlatform[] = [
  system(4, "n64", "Nintendo 64", "N64"),
  system(19, "snes", "Super Nintendo Entertainment System", "SNES"),
  system(18, "nes", "Nintendo Entertainment System", "NES"),
  system(24, "gba", "Game Boy Advance", "GBA"),
  system(7, "ps", "PlayStation", "PS1"),
  system(29, "genesis", "Sega Mega Drive/Genesis", "Genesis"),
  system(33, "gb", "Game Boy"),
];

/**
 * The slug has to be in the list: for another one this gives undefined, and callers read its
 * fields unchecked.
 */
export const gameSystem = (slug: string) => GAME_SYSTEMS.find((one) => one.slug === slug)!;
