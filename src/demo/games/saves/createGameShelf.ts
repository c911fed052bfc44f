/*
 * Holds one current save with a short history, one resume point and numbered states, all in
 * memory. A target says which of these is meant, and `read`, `write` and `remove` choose by its
 * kind or slot. Data is kept and handed out without copying, so nobody should change an array
 * after passing it in.
 */
import type { RomSaveList, RomSaveTarget } from "../../../source/contract/gameSaves";

type Saved = { data: Uint8Array; updatedAt: number; name?: string };
type Snapshot = Saved & { shot?: Uint8Array };

const EARLIER_SAVES = 5;
export const SLOTS = 9;

const facts = ({ data, updatedAt, name }: Saved) => ({ updatedAt, size: data.length, ...(name && { name }) });

/** What one user has saved in one game. */
export const createGameShelf = () => {
  let save: Saved | undefined;
  let earlier: (Saved & { version: string })[] = [];
  let resume: Snapshot | undefined;
  const states = new Map<number, Snapshot>();
  let lastTime = 0;

  /** No two saves are of the same time: earlier ones are known by it. */
  const now = () => {
    // Two saves within millisecond 1000 get 1000 and 1001, and times keep rising even if the clock
    // is set back.
    lastTime = Math.max(Date.now(), lastTime + 1);
    return lastTime;
  };

  const replaceSave = (next: Saved) => {
    // The save that is replaced becomes the newest earlier one, with its time as its version;
    // beyond five, the oldest drops out.
    if (save) earlier = [{ ...save, version: String(save.updatedAt) }, ...earlier].slice(0, EARLIER_SAVES);
    save = next;
  };

  return {
    list: (): RomSaveList => ({
      save: save ? facts(save) : null,
      history: earlier.map((one) => ({ version: one.version, ...facts(one) })),
      resume: resume ? { updatedAt: resume.updatedAt, shot: resume.shot !== undefined } : null,
      states: [...states]
        .sort(([one], [other]) => one - other)
        .map(([slot, state]) => ({ slot, ...facts(state), shot: state.shot !== undefined })),
      slots: SLOTS,
    }),

    read(target: RomSaveTarget) {
      if (target.kind === "save") {
        const { version } = target;
        return (version ? earlier.find((one) => one.version === version) : save)?.data;
      }
      const snapshot = "slot" in target ? states.get(target.slot) : resume;
      // The kinds that remain ask for the picture of the same snapshot.
      return target.kind === "state" || target.kind === "resume" ? snapshot?.data : snapshot?.shot;
    },

    write(target: RomSaveTarget, data: Uint8Array, name?: string) {
      const saved = (): Saved => ({ data, updatedAt: now(), name });
      // A save without a name takes over that of the one it replaces.
      if (target.kind === "save") replaceSave({ ...saved(), name: name ?? save?.name });
      else if (target.kind === "resume") resume = saved();
      else if (target.kind === "state") states.set(target.slot, saved());
      else {
        // A picture of nothing is of no use.
        const snapshot = target.kind === "shot" ? states.get(target.slot) : resume;
        // Writing a state or resume point starts without a picture, so the picture has to be
        // written after it.
        if (snapshot) snapshot.shot = data;
      }
    },

    remove(target: RomSaveTarget) {
      if (target.kind === "save") {
        save = undefined;
        earlier = [];
      } else if ("slot" in target) states.delete(target.slot);
      else resume = undefined;
    },

    /** False when that save isn't there any more. */
    restore(version: string | undefined) {
      const wanted = earlier.find((one) => one.version === version);
      // The current save moves into the history, so restoring can itself be undone.
      if (wanted) replaceSave({ data: wanted.data, name: wanted.name, updatedAt: now() });
      return wanted !== undefined;
    },
  };
};

export type GameShelf = ReturnType<typeof createGameShelf>;
