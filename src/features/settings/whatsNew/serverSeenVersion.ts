/*
 * Keeps the seen version in a document of the user's on the server. `onServer` lets
 * `checkSeenVersion` take a missing value, before 0.25.0, as a sign of an older release.
 */
import { createOwnDocument } from "../../../catalog/preferences/createOwnDocument";
import type { SeenVersionStore } from "../../../source/contract/seenVersion";
import type { SourceContext } from "../../../source/SourceContext";

export const SEEN_VERSION_KEY = "velmoria-seen-version";

/** Kept by the server, for all the user's devices. */
export const serverSeenVersion = (context: SourceContext): SeenVersionStore => {
  const document = createOwnDocument(context, { id: "velmoria-release" });
  return {
    onServer: true,
    // An empty value counts as none.
    read: async () => (await document.readAnew())[SEEN_VERSION_KEY] || undefined,
    async write(version) {
      await document.change({ [SEEN_VERSION_KEY]: version });
    },
  };
};
