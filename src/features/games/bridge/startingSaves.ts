import { errorStatus } from "../../../jellyfin/errors";
import { isGone } from "../../../lib/isGone";
import { tryAgain } from "../../../lib/tryAgain";
import type { OwedRomSave, RomSaveList, RomSaveTarget } from "../../../source/contract/gameSaves";
import { isNewest } from "../saves/newestSave";
import type { GameRun } from "./GameRun";

/** What a game begins with. */
type StartingSaves = {
  save: Uint8Array | null;
  state: Uint8Array | null;
  resume: Uint8Array | null;
  /** The in-game save, where it is this device's. */
  owed: OwedRomSave | null;
  /** The account has answered. */
  online: boolean;
};

type StartRun = Pick<GameRun, "game" | "source" | "startResume" | "startState">;

/** A server may be busy or restarting. */
const PATIENCE = { pausesMs: [500, 2000] };

const orNull = <Value>(value: Promise<Value>) => value.catch(() => null);

/**
 * Chooses the newest saves among this device's and the account's. Null where neither is to be had. Fails where the
 * account's are there and can't be read: whoever begins without them soon writes over them.
 */
export const startingSaves = async ({
  game: { id },
  source,
  startResume,
  startState,
}: StartRun): Promise<StartingSaves | null> => {
  const [owedSave, owedResume, list] = await Promise.all([
    orNull(source.pendingRomSave(id, "save")),
    startResume ? orNull(source.pendingRomSave(id, "resume")) : null,
    tryAgain<RomSaveList | null>(() => source.listRomSaves(id), PATIENCE).catch((error) => {
      if (errorStatus(error) !== undefined) throw error;
      return null;
    }),
  ]);
  if (!list && !owedSave && !owedResume) return null;

  const read = (target: RomSaveTarget) =>
    tryAgain<Uint8Array | null>(() => source.readRomSave(id, target), PATIENCE).catch((error) => {
      if (!isGone(error)) throw error;
      return null;
    });

  const accountSave = list?.save ? await read({ kind: "save" }) : null;
  const isOwedNewer =
    owedSave !== null &&
    (!list?.save || !accountSave || isNewest(owedSave, { updatedAt: list.save.updatedAt, data: accountSave }));
  // What the game saves from now on doesn't grow from it.
  if (owedSave && !isOwedNewer) await orNull(source.setAsideRomSave(id));

  const hasState = startState !== undefined && list?.states.some(({ slot }) => slot === startState);
  const accountResume = startResume && list?.resume;
  const isOwedPoint = owedResume !== null && (!accountResume || isNewest(owedResume, accountResume));
  const resume = isOwedPoint ? owedResume.data : accountResume ? await read({ kind: "resume" }) : null;

  return {
    save: isOwedNewer ? owedSave.data : accountSave,
    state: hasState ? await read({ kind: "state", slot: startState }) : null,
    resume,
    owed: isOwedNewer ? owedSave : null,
    online: list !== null,
  };
};
