import { useRef, useState } from "react";
import { failureSentence } from "../../../lib/failureReason";

/**
 * Runs what a panel's buttons do, one thing at a time: a second press of "Accept" would be refused, and look as if the
 * first had failed. `onEnd` follows in any case, since also a refusal can tell of a change.
 */
export const useAction = (onEnd: () => void) => {
  const running = useRef(false);
  const [problem, setProblem] = useState<string>();

  const run = async (action: () => Promise<unknown>) => {
    if (running.current) return;
    running.current = true;
    setProblem(undefined);
    try {
      await action();
    } catch (error) {
      setProblem(failureSentence(error));
    }
    running.current = false;
    onEnd();
  };
  return { problem, clear: () => setProblem(undefined), run };
};
