/*
 * Talks to the account first and falls back on the device: a save or resume point that gets no
 * answer goes into `pending`. With it goes what `known` says the account held, so that a later
 * sending can tell whether it grew from that. Uploads of one save share a lane with the sending of
 * pending ones, and changes are told under `games:saves:` and the game's id.
 */
import { isUnanswered } from "../../../lib/isUnanswered";
import type { GameSaveOperations } from "../../../source/contract/gameSaves";
import type { SourceContext } from "../../../source/SourceContext";
import type { PendingRomSave, PendingSaves } from "./createPendingSaves";
import type { SaveLanes } from "./createSaveLanes";
import { createSaveRoutes } from "./createSaveRoutes";

type RomSaveOperations = Omit<GameSaveOperations, "getGameSave" | "readGameSave" | "setGameSave">;

type RomSavesOptions = { pending: PendingSaves; inTurn: SaveLanes };

/** The saves of library games, which follow the user to every device. */
export const createRomSaves = (context: SourceContext, { pending, inTurn }: RomSavesOptions): RomSaveOperations => {
  const routesOf = createSaveRoutes(context);
  const routes = () => routesOf(context.client());

  /** What the account held when this device last heard of it: a save's bytes, or a resume point's time. */
  const known = context.keep(new Map<string, PendingRomSave["follows"]>());

  // The keys of `known` name no owner, so an answer that is no longer current must not be noted:
  // it could be taken for another account's.
  const list = async (romId: string) => {
    const read = context.startRead();
    const saves = await routes().list(romId);
    if (context.isCurrent(read)) known.set(`resume ${romId}`, saves.resume?.updatedAt);
    return saves;
  };

  // `follows` is undefined if nothing was heard of the account's save; then only the times decide
  // which is newer. It answers false if the device couldn't keep it.
  const keep = (
    romId: string,
    kind: PendingRomSave["kind"],
    data: Uint8Array,
    name?: string,
    owner = context.owner(),
  ) => pending.put({ owner, romId, kind, data, name, follows: known.get(`${kind} ${romId}`) });

  /** Beside what else the user throws away, the device's own copy: it would come back at the next start. */
  const forgetPending = async (romId: string, kind: string) => {
    // Goes through all of them, because saves set aside have their time in the key and `get`
    // wouldn't find them.
    const all = await pending.all(context.owner());
    for (const save of all) if (save.romId === romId && save.kind === kind) await pending.remove(save);
  };

  // Stores the copy under its new key before the old one is removed, so a failed `put` loses
  // nothing. Without `follows` it can only count as newer by its time.
  const setAside = async (romId: string) => {
    const save = await pending.get(context.owner(), romId, "save");
    if (save && (await pending.put({ ...save, follows: undefined, aside: true }))) await pending.remove(save);
  };

  return {
    listRomSaves: list,

    async readRomSave(romId, target) {
      const read = context.startRead();
      const data = await routes().read(romId, target);
      if (target.kind === "save" && !target.version && context.isCurrent(read)) known.set(`save ${romId}`, data);
      return data;
    },

    async writeRomSave(romId, target, data, name) {
      const { kind } = target;
      // Owner, read and client are taken before the lane is entered. The task may wait there while
      // the user changes, and must still go to the account it was made for.
      const owner = context.owner();
      const read = context.startRead();
      const account = routes();
      const upload = () => account.upload(romId, target, data, name);

      if (kind === "resume-shot") {
        try {
          await upload();
          return "uploaded";
        } catch (error) {
          if (!isUnanswered(error)) throw error;
          // The picture waits as part of its resume point, not as an entry of its own.
          const resume = await pending.get(owner, romId, "resume");
          if (resume) await pending.put({ ...resume, shot: data });
          return "pending";
        }
      }
      // Other kinds can't wait on the device, so the caller gets the error.
      if (kind !== "save" && kind !== "resume") {
        await upload();
        return "uploaded";
      }

      return inTurn({ owner, romId, kind }, async () => {
        try {
          await upload();
        } catch (error) {
          // A save the server refused isn't kept, as it did get an answer. If the device can't
          // keep it either, the caller has to know.
          if (!isUnanswered(error) || !(await keep(romId, kind, data, name, owner))) throw error;
          return "pending";
        }
        // The older copy would otherwise be sent later, over this one. Still within the lane, so
        // no sending of it runs meanwhile.
        const older = await pending.get(owner, romId, kind);
        if (older) await pending.remove(older);
        if (!context.isCurrent(read)) return "uploaded";
        context.emit(`games:saves:${romId}`);
        if (kind === "save") known.set(`save ${romId}`, data);
        // Only the list tells the time that the server gave it. Nobody waits for that.
        else list(romId).catch(() => {});
        return "uploaded";
      });
    },

    keepRomSave: (romId, kind, data, name) => keep(romId, kind, data, name),

    async pendingRomSave(romId, kind) {
      const save = await pending.get(context.owner(), romId, kind);
      return save && { data: save.data, name: save.name, at: save.at, follows: save.follows };
    },

    setAsideRomSave: setAside,

    async deleteRomSave(romId, target) {
      // The account comes first: if it fails, the device's copy stays.
      await routes().remove(romId, target);
      await forgetPending(romId, target.kind);
      context.emit(`games:saves:${romId}`);
    },

    async restoreRomSave(romId, version) {
      await routes().restore(romId, version);
      await setAside(romId);
      context.emit(`games:saves:${romId}`);
    },
  };
};
