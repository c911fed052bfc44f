import { useEffect, useRef, useState } from "react";
import { createQueue } from "../../lib/createQueue";
import { sendAgain } from "../../lib/sendAgain";

type Write = (on: boolean) => Promise<unknown>;

/**
 * A switch that turns at once while its writes go out one after another. When the last one fails, it turns back to
 * what the server holds. `subject` names what is switched: a button that passes on to another title starts afresh.
 */
export const useOptimisticToggle = (
  value: boolean,
  write: Write,
  subject: string,
  onFailed: (error: unknown) => void = () => {},
): [on: boolean, toggle: () => Promise<void>] => {
  const [chosen, setChosen] = useState<{ subject: string; on: boolean }>();
  const [enqueue] = useState(createQueue);
  const writes = useRef({ subject, waiting: 0, saved: value });

  useEffect(() => {
    const { current } = writes;
    // While writes are under way a new value is only the echo of one that others follow.
    if (current.subject === subject && current.waiting) return;
    writes.current = { subject, waiting: 0, saved: value };
    setChosen(undefined);
  }, [subject, value]);

  const on = chosen?.subject === subject ? chosen.on : value;
  const toggle = async () => {
    const mine = writes.current;
    const next = !on;
    setChosen({ subject, on: next });
    mine.waiting += 1;
    try {
      await enqueue(() => sendAgain(() => write(next)));
      mine.saved = next;
    } catch (error) {
      onFailed(error);
      if (mine.waiting === 1) setChosen((now) => (now?.subject === subject ? { subject, on: mine.saved } : now));
    } finally {
      mine.waiting -= 1;
    }
  };
  return [on, toggle];
};
