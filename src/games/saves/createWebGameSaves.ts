/*
 * Stores small values of web games in one preferences document per user, under entries of the form
 * "gameId:key". Reads come from a held copy where possible; writes run in turn, and each reads the
 * document afresh, adds its entry and sends the whole back. Entries whose write failed stay in
 * unsent and are laid over later reads until a write succeeds. Checks against the context keep one
 * account's values out of another's document.
 */
import { createQueue } from "../../lib/createQueue";
import { createSlot } from "../../lib/createSlot";
import type { GameSaveOperations } from "../../source/contract/gameSaves";
import { GAME_PREFS_ID, PREFS_CLIENT, PREFS_UNAVAILABLE } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";

type WebGameSaves = Pick<GameSaveOperations, "getGameSave" | "readGameSave" | "setGameSave">;

/** Entries by game and key, as JSON texts. */
type Saves = Record<string, string | null>;

const LONGEST = 65_536;
const KEEP_MS = 30_000;

const valueIn = (saves: Saves, entry: string): unknown => {
  try {
    // A missing, null or empty entry is read as the text "null"; broken JSON gives null as well.
    return JSON.parse(saves[entry] || "null");
  } catch {
    return null;
  }
};

/** What web games keep for the user: one document of the server for all of them, which is always written whole. */
export const createWebGameSaves = (context: SourceContext): WebGameSaves => {
  const held = context.keep(createSlot<{ saves: Saves; at: number }>());
  /** What the server hasn't taken yet goes along with the next write. */
  const unsent = context.keep(new Map<string, string>());
  // Clearing brings a new queue, so that later writes don't line up behind those from before.
  let inTurn = createQueue();
  context.keep({
    clear: () => {
      inTurn = createQueue();
    },
  });

  const documentOf = (userId: string) => ({ id: GAME_PREFS_ID, userId, client: PREFS_CLIENT });

  /** Another device may have saved since. */
  const readFresh = async (): Promise<Saves> => {
    const read = context.startRead();
    const { CustomPrefs } = await context.client().getDisplayPreferences(documentOf(context.session().userId));
    // If the account changed during the request, the reply must not enter the held copy, nor mix
    // with unsent entries.
    if (!context.isCurrent(read)) return { ...CustomPrefs };
    const saves = { ...CustomPrefs, ...Object.fromEntries(unsent) };
    held.set({ saves, at: Date.now() });
    return saves;
  };

  return {
    async getGameSave(gameId, key) {
      // A held copy of any age will do here, and a failed read counts as no saves.
      const saves = held.get()?.saves ?? (await readFresh().catch((): Saves => ({})));
      return valueIn(saves, `${gameId}:${key}`);
    },

    async readGameSave(gameId, key) {
      const known = held.get();
      // A copy taken at 10,000 ms is fresh at 39,999 and stale at 40,000. A stale one still serves
      // if the server can't be read; with none at all the error goes to the caller.
      const isFresh = known && known.at > Date.now() - KEEP_MS;
      const saves = isFresh
        ? known.saves
        : await readFresh().catch((error) => {
            if (known) return known.saves;
            throw error;
          });
      return valueIn(saves, `${gameId}:${key}`);
    },

    async setGameSave(gameId, key, value) {
      // JSON.stringify gives undefined for undefined or a function, which is stored as "null". The
      // limit counts the characters of the JSON text, quotes included: a plain string of 65,534
      // letters just fits.
      const text = JSON.stringify(value) ?? "null";
      if (text.length > LONGEST) throw new Error("That save is too big (64 KB at most).");
      const started = context.startRead();
      const entry = `${gameId}:${key}`;
      const assertSameAccount = () => {
        if (!context.isCurrent(started)) throw new Error("The account changed; the save wasn't kept.");
      };
      return inTurn(async () => {
        // The account may have changed while this write waited its turn, and again during the read
        // below.
        assertSameAccount();
        const known = held.get()?.saves;
        if (known) {
          // Shown to readers before the server has answered, and kept for the next write should
          // this one fail.
          unsent.set(entry, text);
          held.set({ saves: { ...known, [entry]: text }, at: Date.now() });
        }
        // The document is replaced whole, so writing from an old copy would wipe out what another
        // device has saved since. Without a fresh read nothing is sent.
        const saves = await readFresh().catch(() => {
          throw new Error(PREFS_UNAVAILABLE);
        });
        assertSameAccount();
        unsent.set(entry, text);
        const CustomPrefs = { ...saves, [entry]: text };
        held.set({ saves: CustomPrefs, at: Date.now() });
        const preferences = { Id: GAME_PREFS_ID, Client: PREFS_CLIENT, CustomPrefs };
        await context.client().updateDisplayPreferences({ ...documentOf(context.session().userId), preferences });
        // Everything in unsent was part of the document just written, so all of it can go, not
        // only this entry.
        if (context.isCurrent(started)) unsent.clear();
      });
    },
  };
};
