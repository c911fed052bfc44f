import { createSignal } from "../../lib/createSignal";
import type { Source } from "../contract/Source";
import { noFeatures } from "../features";

/** A Source that answers only what a test gives it, and announces changes when told to. */
export const createTestSource = (members: Partial<Source> = {}) => {
  const changes = createSignal<readonly string[]>();
  const source = {
    name: "Test",
    features: noFeatures(),
    getSession: () => ({ userId: "ana", userName: "Ana", server: "media.example", isAdmin: false, avatarColor: "" }),
    subscribe: changes.listen,
    ...members,
  } as Source;
  return { source, emit: (...topics: string[]) => changes.tell(topics) };
};
