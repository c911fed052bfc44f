import { catalogGame, heldGames, lanternDrift, libraryGame } from "../../src/demo/games/gameRecords";
import { GAME_TITLES, gameTitle } from "../../src/demo/games/gameTitles";
import type { RomGame } from "../../src/source/contract/games";
import type { Scene } from "../scenes";

/** The catalogue's picture service knows pictures by letters and digits alone. */
const pictureId = (fileName: string) => Buffer.from(fileName).toString("hex");

export const drawingOf = (id: string) => Buffer.from(id, "hex").toString();

const pictureAddress = (fileName: string) =>
  `/games/igdb/image/${fileName.startsWith("game-") ? "cover_big" : "1080p"}/${pictureId(fileName)}.jpg`;

/** As the catalogue tells it: pictures are ids. */
export const CATALOGUE = GAME_TITLES.map((game) => catalogGame(pictureId, game));

/** Only one system has an emulator here. */
const withEmulator = (game: RomGame): RomGame => ({ ...game, playable: game.platform === "nes" });

const HELD = heldGames(pictureAddress).map(withEmulator);

/** As many games as some people have. */
const manyGames = () =>
  Array.from({ length: 3_000 }, (_, number) => {
    const game = HELD[number % HELD.length]!;
    return { ...game, id: `${game.id}-${number + 1}`, name: `${game.name} ${number + 1}` };
  });

/** What the library holds from the start. */
export const gamesOf = (size: Scene["library"]) => (size === "large" ? [...HELD, ...manyGames()] : HELD);

export const arrivedGame = (igdbId: number, slug: string) =>
  withEmulator(libraryGame(pictureAddress, gameTitle(igdbId), slug));

export const WEB_GAMES = [lanternDrift(pictureAddress)];
