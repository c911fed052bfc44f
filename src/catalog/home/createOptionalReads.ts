import { within } from "../../lib/within";
import type { SourceContext } from "../../source/SourceContext";

const PATIENCE_MS = 350;

type Extra = { end: Promise<void>; awaited: boolean; missed: boolean };

export type OptionalReads = ReturnType<typeof createOptionalReads>;

/**
 * Reads that a home page can do without. It waits for them a moment, all at once; what one finds later is announced, so
 * that the page is built again.
 */
export const createOptionalReads = (context: SourceContext) => {
  const running = context.keep(new Map<string, Extra>());

  return {
    /** `find` answers whether it found anything to show. A read of the same name that is under way serves as well. */
    start(name: string, find: () => Promise<boolean>, { awaited = true } = {}) {
      if (running.has(name)) return;
      const finish = (found: boolean) => {
        if (running.get(name) !== extra) return;
        running.delete(name);
        if (found && extra.missed) context.emit("home");
      };
      const extra: Extra = { awaited, missed: false, end: find().then(finish, () => finish(false)) };
      running.set(name, extra);
    },

    /** Answers whether all that are awaited came in time. */
    async settle() {
      const awaited = [...running.values()].filter((extra) => extra.awaited);
      const ended = await within(PATIENCE_MS, Promise.all(awaited.map(({ end }) => end)));
      for (const extra of running.values()) extra.missed = true;
      return ended !== undefined;
    },
  };
};
