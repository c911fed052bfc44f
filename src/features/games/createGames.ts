/*
 * Puts together the game operations, the upload of owed saves and the clearing of an owner's data.
 * The ROM saves and their flush are given the same `pending` store and the same `inTurn`, so what
 * one leaves owing the other can find. Web game saves bring their own operations, flush and
 * forgetting.
 */
import { keyedDatabase } from "../../platform/records/keyedDatabase";
import type { SessionServices } from "../../session/createSessionServices";
import { ownerOf } from "../../session/ownerKey";
import type { GameSaveOperations } from "../../source/contract/gameSaves";
import type { GameOperations } from "../../source/contract/games";
import type { DataOwner } from "../../source/ownedDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { createGamesApi } from "./data/createGamesApi";
import { createPendingSaves, type PendingRomSave } from "./saves/createPendingSaves";
import { createRomSaves } from "./saves/createRomSaves";
import { createSaveFlush } from "./saves/createSaveFlush";
import { createSaveLanes } from "./saves/createSaveLanes";
import { createWebGameSaves } from "./saves/createWebGameSaves";

/** All that the app does with games, and the saves that it still owes. */
export const createGames = (context: SourceContext, { clientForOwner }: Pick<SessionServices, "clientForOwner">) => {
  const pending = createPendingSaves(keyedDatabase<PendingRomSave>("velmoria-pending-saves", "saves"));
  // One instance for both users below: with one each, a flush and a fresh save would no longer
  // share their turns.
  const inTurn = createSaveLanes();
  const webGameSaves = createWebGameSaves(context);
  const flushRomSaves = createSaveFlush(context, { pending, inTurn, clientForOwner });
  const operations: GameOperations & GameSaveOperations = {
    ...createGamesApi(context),
    ...createRomSaves(context, { pending, inTurn }),
    ...webGameSaves.operations,
  };
  return {
    operations,
    // Both flushes start together, and a failure of either rejects the whole.
    flushPendingSaves: async () => void (await Promise.all([flushRomSaves(), webGameSaves.flush()])),
    async forget(owner: DataOwner) {
      // Only this owner's saves go, one after the other; those of other accounts stay.
      for (const save of await pending.all(ownerOf(owner.serverUrl, owner.userId))) await pending.remove(save);
      await webGameSaves.forget(owner);
    },
  };
};
