import { isRecent } from "./isRecent";

type SharedReadsOptions<Answer> = {
  /** For how long after its beginning a read also serves those who come once it has ended. */
  keepMs?: number;
  /** Whether an answer may serve later callers. */
  isKept?: (answer: Answer) => boolean;
};

type Read<Answer> = { answer: Promise<Answer>; began: number; isUnderWay: boolean };

/**
 * Reads by what they are for. Whoever asks for the same while one is under way joins it; one that fails is made again
 * the next time. After `clear` nobody joins the reads that began before.
 */
export const createSharedReads = <Answer>({ keepMs = 0, isKept = () => true }: SharedReadsOptions<Answer> = {}) => {
  const reads = new Map<string, Read<Answer>>();

  const start = (key: string, read: () => Promise<Answer>) => {
    const entry: Read<Answer> = { began: Date.now(), answer: read(), isUnderWay: true };
    const forget = () => {
      if (reads.get(key) === entry) reads.delete(key);
    };
    reads.set(key, entry);
    entry.answer.then((answer) => {
      entry.isUnderWay = false;
      if (keepMs === 0 || !isKept(answer)) forget();
    }, forget);
    return entry.answer;
  };

  /** The read that a caller would join. */
  const get = (key: string) => {
    const held = reads.get(key);
    return held && (held.isUnderWay || isRecent(held.began, keepMs)) ? held.answer : undefined;
  };

  return {
    get,
    join: (key: string, read: () => Promise<Answer>): Promise<Answer> => get(key) ?? start(key, read),
    clear: () => reads.clear(),
  };
};

export type SharedReads<Answer> = ReturnType<typeof createSharedReads<Answer>>;
