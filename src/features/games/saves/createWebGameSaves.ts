import { createLaterCheck } from "../../../catalog/preferences/createLaterCheck";
import { type SavedChanges, undoneChanges } from "../../../catalog/preferences/undoneChanges";
import { createQueue } from "../../../lib/createQueue";
import { createSlot } from "../../../lib/createSlot";
import type { GameSaveOperations } from "../../../source/contract/gameSaves";
import { GAME_PREFS_ID, PREFS_CLIENT, PREFS_UNAVAILABLE } from "../../../source/preferenceDocuments";
import type { ReadStart, SourceContext } from "../../../source/SourceContext";

type WebGameSaves = Pick<GameSaveOperations, "getGameSave" | "readGameSave" | "setGameSave">;

/** Entries by game and key, as JSON texts. */
type Saves = Record<string, string | null>;

const LONGEST = 65_536;
const KEEP_MS = 30_000;
const ACCOUNT_CHANGED = "The account changed; the save wasn't kept.";

const valueIn = (saves: Saves, entry: string): unknown => {
  try {
    return JSON.parse(saves[entry] || "null");
  } catch {
    return null;
  }
};

const startWork = () => {
  const inTurn = createQueue();
  return { inTurn, checkLater: createLaterCheck(inTurn) };
};

/** What web games keep for the user: one document of the server for all of them, which is always written whole. */
export const createWebGameSaves = (context: SourceContext) => {
  const held = context.keep(createSlot<{ saves: Saves; at: number }>());
  /** What the server hasn't taken yet. */
  const unsent = context.keep(new Map<string, string>());
  let work = startWork();
  context.keep({
    clear: () => {
      work = startWork();
    },
  });

  const documentOf = (userId: string) => ({ id: GAME_PREFS_ID, userId, client: PREFS_CLIENT });

  /** Another device may have saved since. */
  const readFresh = async (): Promise<Saves> => {
    const read = context.startRead();
    const { CustomPrefs } = await context.client().getDisplayPreferences(documentOf(context.session().userId));
    const saves = { ...CustomPrefs };
    if (context.isCurrent(read)) held.set({ saves: { ...saves, ...Object.fromEntries(unsent) }, at: Date.now() });
    return saves;
  };

  /** Adds what is unsent to what the server holds, with whatever another device undid of what was `saved`. */
  const send = async (started: ReadStart, saved: SavedChanges = new Map()): Promise<void> => {
    const found = await readFresh().catch(() => {
      throw new Error(PREFS_UNAVAILABLE);
    });
    if (!context.isCurrent(started)) throw new Error(ACCOUNT_CHANGED);
    for (const [entry, text] of Object.entries(undoneChanges(saved, found))) unsent.set(entry, text!);
    if (unsent.size === 0) return;
    const changes = Object.fromEntries(unsent);
    const CustomPrefs = { ...found, ...changes };
    held.set({ saves: CustomPrefs, at: Date.now() });
    const preferences = { Id: GAME_PREFS_ID, Client: PREFS_CLIENT, CustomPrefs };
    await context.client().updateDisplayPreferences({ ...documentOf(context.session().userId), preferences });
    if (!context.isCurrent(started)) return;
    unsent.clear();
    work.checkLater(found, changes, (toCheck) => send(started, toCheck));
  };

  const operations: WebGameSaves = {
    async getGameSave(gameId, key) {
      const saves = held.get()?.saves ?? (await readFresh().catch((): Saves => ({})));
      return valueIn(saves, `${gameId}:${key}`);
    },

    async readGameSave(gameId, key) {
      const known = held.get();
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
      const text = JSON.stringify(value) ?? "null";
      if (text.length > LONGEST) throw new Error("That save is too big (64 KB at most).");
      const started = context.startRead();
      const entry = `${gameId}:${key}`;
      return work.inTurn(async () => {
        if (!context.isCurrent(started)) throw new Error(ACCOUNT_CHANGED);
        const known = held.get();
        if (known) held.set({ saves: { ...known.saves, [entry]: text }, at: Date.now() });
        unsent.set(entry, text);
        await send(started).catch((error) => {
          // It was never read: nobody knows what this one would replace.
          if (!held.get()) unsent.delete(entry);
          throw error;
        });
      });
    },
  };
  return {
    ...operations,
    /** Never fails; what can't be sent stays. */
    async sendUnsent() {
      if (unsent.size > 0) await work.inTurn(() => send(context.startRead())).catch(() => {});
    },
  };
};
