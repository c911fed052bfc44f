/*
 * Keeps two kinds of game saves: ROM saves on shelves in a Map that belongs to one returned
 * object, and web game saves as one stored record for each game id. A ROM write, delete or restore
 * changes its shelf first, then emits that ROM's own event, then awaits `respond`, so listeners
 * who read again on the event find the new state.
 */
import type { GameSaveOperations } from "../../../source/contract/gameSaves";
import type { DemoFrame } from "../../frame/DemoFrame";
import { readStored, writeStored } from "../../frame/storedValues";
import { createGameShelf, type GameShelf } from "./createGameShelf";

const GONE = "That save isn't there any more.";

const storeKey = (gameId: string) => `velmoria-demo-game-${gameId}`;

const savedIn = (gameId: string) => readStored<Record<string, unknown>>(storeKey(gameId)) ?? {};

/** Old games' saves last as long as the page; what the app's own games save lies in the browser. */
export const createMockGameSaves = ({ respond, emit }: DemoFrame): GameSaveOperations => {
  const shelves = new Map<string, GameShelf>();

  // Makes the shelf on first use, reads included, so listing an unknown ROM gives an empty shelf
  // and not an error.
  const shelfOf = (romId: string) => {
    const shelf = shelves.get(romId) ?? createGameShelf();
    shelves.set(romId, shelf);
    return shelf;
  };

  const changed = async (romId: string) => {
    emit(`games:saves:${romId}`);
    await respond(undefined);
  };

  const readGameSave = (gameId: string, key: string) => respond(savedIn(gameId)[key] ?? null);

  return {
    listRomSaves: async (romId) => respond(shelfOf(romId).list()),

    async readRomSave(romId, target) {
      // The bytes are copied on the way out, as on the way in, so a caller who changes its array
      // can't alter the shelf.
      const data = shelfOf(romId).read(target);
      if (!data) throw new Error(GONE);
      return respond(data.slice());
    },

    async writeRomSave(romId, target, data, name) {
      shelfOf(romId).write(target, data.slice(), name);
      await changed(romId);
      return "uploaded";
    },

    async deleteRomSave(romId, target) {
      shelfOf(romId).remove(target);
      await changed(romId);
    },

    async restoreRomSave(romId, version) {
      if (!shelfOf(romId).restore(version)) throw new Error(GONE);
      await changed(romId);
    },

    // Nothing is ever owed to an account that is this very page.
    pendingRomSave: async () => null,
    keepRomSave: async () => false,
    setAsideRomSave: async () => {},

    getGameSave: readGameSave,
    readGameSave,
    async setGameSave(gameId, key, value) {
      // The whole record is read and written back, so the game's other keys survive.
      writeStored(storeKey(gameId), { ...savedIn(gameId), [key]: value });
    },
  };
};
