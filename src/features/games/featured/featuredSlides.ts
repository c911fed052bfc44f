/*
 * Chooses the games to feature and gives web games and library games one common shape. Web games
 * come first, followed by library games in an order worked out from the number of the day alone.
 * No state or random source is involved, so the same library in the same order gives the same
 * slides wherever it is computed.
 */
import type { Route } from "../../../navigation/routes/Route";
import type { GameLibrary, RomGame, WebGame } from "../../../source/contract/games";
import { gamePage } from "../tiles/gameActions";

/**
 * Without `play` or `details` the matching key isn't shown.
 */
export type FeaturedSlide = {
  /**
   * Prefixed with the kind, so a web game and a library game with the same id stay apart.
   */
  id: string;
  name: string;
  cover?: string;
  backdrop?: string;
  eyebrow: string;
  description?: string;
  controls?: readonly string[];
  play?: Route;
  details?: Route;
};

const MAX_FEATURED = 8;
const DAY_MS = 86_400_000;
/**
 * Divides the 32-bit state into a fraction that stays below 1.
 */
const TWO_TO_32 = 4_294_967_296;

/** The number of the local day. */
export const today = (date = new Date()) => Math.floor((date.getTime() - date.getTimezoneOffset() * 60_000) / DAY_MS);

/** The product is too large for a number that holds every digit. */
const seedOf = (day: number) => Number((BigInt(day) * 2_654_435_761n) & 0xffff_ffffn) || 1;

/** The same order on every device, all day long. */
const shuffled = <Item>(list: readonly Item[], day: number): Item[] => {
  // The swaps below happen in place, so they need a copy to spare the caller's list.
  const mixed = [...list];
  // Must not be zero: shifts and XORs would then give zero forever. `seedOf` falls back to 1 for
  // that.
  let state = seedOf(day);
  for (let last = mixed.length - 1; last > 0; last--) {
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    // `>>> 0` reads the signed state as unsigned. With `last` at 9, a state of 2,147,483,648 gives
    // 0.5 × 10, so place 5.
    const other = Math.floor(((state >>> 0) / TWO_TO_32) * (last + 1));
    [mixed[last], mixed[other]] = [mixed[other]!, mixed[last]!];
  }
  return mixed;
};

const webSlide = ({ id, name, cover, backdrop, sdk, description, controls }: WebGame): FeaturedSlide => ({
  id: `web:${id}`,
  name,
  cover,
  backdrop: backdrop ?? cover,
  eyebrow: sdk ? "BUILT FOR VELMORIA · SAVES TO YOUR ACCOUNT" : "WEB GAME",
  description,
  controls,
  play: { name: "game", kind: "web", id },
});

const romSlide = ({ id, name, coverUrl, platformName, year, summary, playable, igdbId }: RomGame): FeaturedSlide => ({
  id: `rom:${id}`,
  name,
  cover: coverUrl,
  backdrop: coverUrl,
  eyebrow: [platformName?.toUpperCase(), year, "IN YOUR LIBRARY"].filter(Boolean).join(" · "),
  description: summary,
  play: playable ? { name: "game", kind: "rom", id } : undefined,
  details: igdbId ? gamePage(igdbId) : undefined,
});

/** Every web game, and a choice of the library's others that changes each day. */
export const featuredGames = (library: GameLibrary | undefined, day: number): FeaturedSlide[] => {
  if (!library) return [];
  // A slide needs a picture and at least one thing to do, playing or opening its page.
  const candidates = library.games.filter(({ coverUrl, playable, igdbId }) => coverUrl && (playable || igdbId));
  // The cut comes last, so web games take their places first: three of them leave five for the
  // library.
  return [...library.webGames.map(webSlide), ...shuffled(candidates, day).map(romSlide)].slice(0, MAX_FEATURED);
};
