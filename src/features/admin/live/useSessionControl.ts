import { useEffect, useState } from "react";
import { failureSentence } from "../../../lib/failureReason";
import { isGone } from "../../../lib/isGone";

type Note = { text: string; tone: "ok" | "error" };

const NOTE_MS = 3000;

/** Runs what an administrator does to a session, and tells for a while what came of it. */
export const useSessionControl = (onChanged: () => void) => {
  const [note, setNote] = useState<Note>();

  useEffect(() => {
    if (note?.tone !== "ok") return;
    const timer = setTimeout(() => setNote(undefined), NOTE_MS);
    return () => clearTimeout(timer);
  }, [note]);

  /** Answers whether it succeeded. */
  const run = async (operation: () => Promise<void>, done: string) => {
    try {
      await operation();
      setNote({ text: done, tone: "ok" });
      return true;
    } catch (error) {
      setNote({ text: isGone(error) ? "That session has ended." : failureSentence(error), tone: "error" });
      return false;
    } finally {
      onChanged();
    }
  };

  return { note, run };
};
