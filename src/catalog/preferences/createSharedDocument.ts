import { createQueue } from "../../lib/createQueue";
import { isUnanswered } from "../../lib/isUnanswered";
import { keepEqual } from "../../source/query/keepEqual";
import { type Choices, choicesIn, type Merges, STAYS_AFTER_MS, settleChoices, valuesOf } from "./choices";

/** The pauses after failures, such as while the server restarts. */
const TRY_AGAIN_MS = [5000, 15_000, 45_000];

/** What a device keeps of a document. */
export type KeptDocument<Entries> = { entries?: Entries; choices?: Choices };

type SharedDocumentParts<Entries extends object> = {
  /** Reads the document, and answers how another is written in its place. */
  read: () => Promise<{ entries: Entries; write: (entries: Entries) => Promise<void> }>;
  merges?: Merges<Entries>;
  /** Whether a change shows at once, and waits until the server takes it. Otherwise it can fail. */
  waits: boolean;
  kept?: KeptDocument<Entries>;
  keep?: (document: KeptDocument<Entries>) => void;
  onChange?: (now: Entries, before: Entries | undefined) => void;
  /** False once another user is signed in: what is on its way is finished, and nothing begins any more. */
  isOpen: () => boolean;
};

/**
 * A document that several devices write whole. So it is read before each change, and once more a moment later: of two
 * devices that save at once, the later undoes what the other changed.
 */
export const createSharedDocument = <Entries extends object>(parts: SharedDocumentParts<Entries>) => {
  const { read, merges, waits, kept = {}, keep, onChange, isOpen } = parts;
  const inTurn = createQueue();
  /** As it was last seen on the server. */
  let known = kept.entries;
  /** What hasn't been seen there yet. */
  let choices = kept.choices ?? {};
  const withChoices = () => known && { ...known, ...valuesOf<Entries>(choices) };
  let shown = withChoices();
  let next: Promise<void> | undefined;
  let failures = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const update = () => {
    const before = shown;
    shown = keepEqual(before, withChoices());
    if (!isOpen()) return;
    keep?.({ entries: known, choices });
    if (shown && shown !== before) onChange?.(shown, before);
  };

  const syncAfter = (ms: number | undefined) => {
    if (ms !== undefined) timer = setTimeout(() => isOpen() && sync().catch(() => {}), ms);
  };

  /** Brings both sides together. */
  const exchange = async () => {
    clearTimeout(timer);
    const askedAt = Date.now();
    try {
      const { entries, write } = await read();
      const { changes, open } = settleChoices(choices, { known, found: entries, askedAt, merges });
      choices = open;
      known = entries;
      const changed = Object.keys(changes);
      if (changed.length > 0) {
        await write({ ...entries, ...changes });
        for (const name of changed) open[name]!.writtenAt = Date.now();
      }
      if (Object.keys(open).length > 0) syncAfter(STAYS_AFTER_MS);
      failures = 0;
    } catch (error) {
      syncAfter(TRY_AGAIN_MS[failures]);
      failures += 1;
      throw error;
    }
  };

  /** Whoever comes before an exchange begins shares it. */
  const sync = (): Promise<void> => {
    next ??= inTurn(() => {
      next = undefined;
      return exchange().finally(update);
    });
    return next;
  };

  const changeNow = async (changes: Partial<Entries>) => {
    const before = choices;
    choices = { ...choices, ...choicesIn(changes, { choices }) };
    try {
      await exchange();
    } catch (error) {
      choices = before;
      throw error;
    } finally {
      update();
    }
  };

  return {
    shown: () => shown,
    sync,
    isSettled: () => Object.keys(choices).length === 0,

    async change(changes: Partial<Entries>) {
      if (!waits) return inTurn(() => changeNow(changes));
      choices = { ...choices, ...choicesIn(changes, { shown, choices }) };
      update();
      await sync().catch((error) => {
        if (!isUnanswered(error)) throw error;
      });
    },
  };
};

export type SharedDocument<Entries extends object> = ReturnType<typeof createSharedDocument<Entries>>;
