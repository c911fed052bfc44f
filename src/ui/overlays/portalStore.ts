import type { ReactNode } from "react";

export interface PortalEntry {
  id: number;
  content: ReactNode;
}

/** What floats above the app, in the order of opening. New content keeps its entry's place. */
export const createPortalStore = () => {
  let entries: readonly PortalEntry[] = [];
  const listeners = new Set<() => void>();
  const set = (next: readonly PortalEntry[]) => {
    entries = next;
    for (const listener of [...listeners]) listener();
  };
  return {
    entries: () => entries,
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    put: (id: number, content: ReactNode) => {
      const entry = { id, content };
      const known = entries.some((other) => other.id === id);
      set(known ? entries.map((other) => (other.id === id ? entry : other)) : [...entries, entry]);
    },
    remove: (id: number) => set(entries.filter((other) => other.id !== id)),
  };
};

export type PortalStore = ReturnType<typeof createPortalStore>;
