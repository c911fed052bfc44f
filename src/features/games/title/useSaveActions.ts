/*
 * Holds the running flag, the last failure and the armed key for a group of save actions.
 */
import { useState } from "react";
import { failureSentence } from "../../../lib/failureReason";

/** Runs one thing at a time. Those that can't be undone ask for a second press. */
export const useSaveActions = (onDone: () => void) => {
  const [running, setRunning] = useState(false);
  const [problem, setProblem] = useState<string>();
  const [armed, setArmed] = useState<string>();

  const run = async (task: () => Promise<unknown>) => {
    setRunning(true);
    setProblem(undefined);
    // Any run disarms, so a later press has to be confirmed afresh.
    setArmed(undefined);
    try {
      await task();
      // Reached only on success; a failed task leaves the list as it was and sets the problem.
      onDone();
    } catch (error) {
      setProblem(failureSentence(error));
    } finally {
      setRunning(false);
    }
  };

  return {
    running,
    problem,
    armed,
    run: (task: () => Promise<unknown>) => void run(task),
    runTwice: (key: string, task: () => Promise<unknown>) => {
      // A different key replaces the armed one.
      if (armed === key) void run(task);
      else setArmed(key);
    },
  };
};

export type SaveActions = ReturnType<typeof useSaveActions>;
