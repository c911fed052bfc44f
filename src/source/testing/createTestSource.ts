import { createSignal } from "../../lib/createSignal";
import type { Source } from "../contract/Source";
import type { Topic } from "../contract/topics";
import { noFeatures } from "../features";

/** A Source that answers only what a test gives it, and announces changes when told to. */
export const createTestSource = (members: Partial<Source> = {}) => {
  const changes = createSignal<readonly Topic[]>();
  const source = {
    name: "Test",
    features: noFeatures(),
    getSession: () => ({ userId: "ana", userName: "Ana", server: "media.example", isAdmin: false, avatarColor: "" }),
    subscribe: changes.listen,
    ...members,
  } as Source;
  return { source, emit: (...topics: Topic[]) => changes.tell(topics) };
};
