import { createOwnDocument } from "../../../catalog/preferences/createOwnDocument";
import type { GameSaveOperations } from "../../../source/contract/gameSaves";
import { GAME_PREFS_ID } from "../../../source/preferenceDocuments";
import type { SourceContext } from "../../../source/SourceContext";

type WebGameSaves = Pick<GameSaveOperations, "getGameSave" | "readGameSave" | "setGameSave">;

const LONGEST = 65_536;

const parse = (text: string | undefined): unknown => {
  try {
    return JSON.parse(text || "null");
  } catch {
    return null;
  }
};

/** What web games keep for the user: one document for all of them, with a JSON text for each game and key. */
export const createWebGameSaves = (context: SourceContext) => {
  const document = createOwnDocument(context, { id: GAME_PREFS_ID, waits: true, freshMs: 30_000 });

  const operations: WebGameSaves = {
    async getGameSave(gameId, key) {
      const saves = await document.get().catch((): Record<string, string> => ({}));
      return parse(saves[`${gameId}:${key}`]);
    },

    async readGameSave(gameId, key) {
      const saves = await document.read().catch(document.get);
      return parse(saves[`${gameId}:${key}`]);
    },

    async setGameSave(gameId, key, value) {
      const text = JSON.stringify(value) ?? "null";
      if (text.length > LONGEST) throw new Error("That save is too big (64 KB at most).");
      const started = context.startRead();
      // Whoever couldn't read what was saved last may have begun anew.
      await document.get();
      if (!context.isCurrent(started)) throw new Error("The account changed; the save wasn't kept.");
      await document.change({ [`${gameId}:${key}`]: text });
    },
  };
  return { operations, flush: document.flush, forget: document.forget };
};
