import type { Source } from "../contract/Source";
import { noFeatures } from "../features";

/** A Source that answers only what a test gives it, and announces changes when told to. */
export const createTestSource = (members: Partial<Source> = {}) => {
  const listeners = new Set<(topics: readonly string[]) => void>();
  const source = {
    name: "Test",
    features: noFeatures(),
    getSession: () => ({ userId: "ana", userName: "Ana", server: "media.example", isAdmin: false, avatarColor: "" }),
    subscribe(listener: (topics: readonly string[]) => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    ...members,
  } as Source;
  const emit = (...topics: string[]) => {
    for (const listener of [...listeners]) listener(topics);
  };
  return { source, emit };
};
