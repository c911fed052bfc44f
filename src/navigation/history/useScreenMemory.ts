/*
 * Holds one screen memory for the person in the app and writes it to the tab's storage when the
 * page hides. The next load takes it out again, and uses it only if it was a reload.
 */
import { useEffect, useState } from "react";
import { listenToPage, wasReloaded } from "../../platform/page";
import { tabStorage } from "../../platform/storage/tabStorage";
import { createScreenMemory, type SavedScreens } from "./createScreenMemory";

const KEY = "velmoria:memory";

const takeSaved = (): SavedScreens | undefined => {
  try {
    const text = tabStorage()?.getItem(KEY);
    // Removed before it is parsed, so broken text, or text that no reload asked for, is not met
    // again.
    tabStorage()?.removeItem(KEY);
    return text && wasReloaded() ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
};

/** How `person` left each screen. What they chose there lasts through a reload of the page, and goes with them. */
export const useScreenMemory = (person: string) => {
  const [held, hold] = useState(() => ({ person, memory: createScreenMemory(takeSaved()) }));
  // Set while rendering: React drops this pass and renders again before anything below sees the
  // former person's memory.
  if (held.person !== person) hold({ person, memory: createScreenMemory() });
  const { memory } = held;
  useEffect(
    () =>
      listenToPage("pagehide", () => {
        try {
          tabStorage()?.setItem(KEY, JSON.stringify(memory.save()));
        } catch {}
      }),
    [memory],
  );
  return memory;
};
