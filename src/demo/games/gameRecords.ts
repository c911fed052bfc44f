import type { CatalogGame, RomGame, WebGame } from "../../source/contract/games";
import type { Art } from "../frame/Art";
import { gameSystem } from "./gameSystems";
import { GAME_TITLES, type GameTitle } from "./gameTitles";

const coverOf = (art: Art, word: string) => art(`game-${word}.jpg`);

export const catalogGame = (art: Art, { word, ...game }: GameTitle): CatalogGame => ({
  ...game,
  cover: coverOf(art, word),
  screenshots: [1, 2, 3].map((number) => art(`screen-${word}-${number}.jpg`)),
  artworks: [art(`screen-${word}.jpg`)],
});

/** A game as the library holds it. Whoever has an emulator for its system makes it playable. */
export const libraryGame = (art: Art, { word, id, name, year, summary }: GameTitle, slug: string): RomGame => ({
  id: slug === "nes" ? word : `${word}-${slug}`,
  name,
  platform: slug,
  platformName: gameSystem(slug).name,
  coverUrl: coverOf(art, word),
  playable: false,
  igdbId: id,
  year,
  summary,
});

const HELD = ["starkeeper nes", "emberkeeper nes", "tidekeeper nes", "harbourline snes", "copperpost snes"];

/** What the library holds from the start. */
export const heldGames = (art: Art): RomGame[] =>
  HELD.map((held) => {
    const [word, slug = ""] = held.split(" ");
    return libraryGame(art, GAME_TITLES.find((game) => game.word === word)!, slug);
  });

/** Made for this app: `lantern.html` is all of it. */
export const lanternDrift = (art: Art): WebGame => ({
  id: "lantern",
  name: "Lantern Drift",
  developer: "Velmoria",
  description: "Keep the lantern between the reeds for as long as the wind allows.",
  cover: coverOf(art, "lanterndrift"),
  backdrop: art("screen-lanterndrift.jpg"),
  controls: ["Keyboard", "Touch", "Gamepad", "Remote"],
  sdk: true,
});
