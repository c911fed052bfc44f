import { useState } from "react";
import type { TitleMenuEntry } from "../../navigation/parts/TitleMenuEntry";

/** A finger that opened the menu by a long press may still be down. */
export const OPENING_PRESS_MS = 450;
const DONE_MS = 350;

/** What becomes of the menu's entries when they are pressed. */
export const useMenuRun = (touch: boolean, close: (returnFocus?: boolean) => void) => {
  const [openedAt] = useState(Date.now);
  /** A question was asked, and the next press is the answer. */
  const [armed, setArmed] = useState<string>();
  const [done, setDone] = useState<string>();

  const press = async ({ key, confirm, run }: TitleMenuEntry) => {
    if ((touch && Date.now() - openedAt < OPENING_PRESS_MS) || key === done) return;
    if (confirm && armed !== key) return setArmed(key);
    const change = run();
    if (!change) return close(false);
    setDone(key);
    try {
      await change;
    } catch {
      setDone(undefined);
      setArmed(undefined);
    }
    setTimeout(close, DONE_MS);
  };

  return { armed, done, press };
};
