import type { ReactNode } from "react";
import { createSignal } from "../../lib/createSignal";

type PortalEntry = {
  id: number;
  content: ReactNode;
  /** Covers what lies below until it is closed. */
  modal: boolean;
};

/** What floats above the app, in the order of opening. New content keeps its entry's place. */
export const createPortalStore = () => {
  let entries: readonly PortalEntry[] = [];
  const changed = createSignal();
  const set = (next: readonly PortalEntry[]) => {
    entries = next;
    changed.tell();
  };
  return {
    entries: () => entries,
    subscribe: changed.listen,
    put: (entry: PortalEntry) => {
      const { id } = entry;
      const known = entries.some((other) => other.id === id);
      set(known ? entries.map((other) => (other.id === id ? entry : other)) : [...entries, entry]);
    },
    remove: (id: number) => set(entries.filter((other) => other.id !== id)),
  };
};

export type PortalStore = ReturnType<typeof createPortalStore>;
