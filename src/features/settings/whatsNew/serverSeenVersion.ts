import type { SeenVersionStore } from "../../../source/contract/seenVersion";
import { PREFS_CLIENT } from "../../../source/preferenceDocuments";
import type { SourceContext } from "../../../source/SourceContext";

const SEEN_PREFS_ID = "velmoria-release";
export const SEEN_VERSION_KEY = "velmoria-seen-version";

/** Kept by the server, for all the user's devices. */
export const serverSeenVersion = (context: Pick<SourceContext, "client" | "session">): SeenVersionStore => {
  const document = () => ({ id: SEEN_PREFS_ID, client: PREFS_CLIENT, userId: context.session().userId });
  return {
    onServer: true,
    async read() {
      const { CustomPrefs } = await context.client().getDisplayPreferences(document());
      return CustomPrefs?.[SEEN_VERSION_KEY] || undefined;
    },
    async write(version) {
      const CustomPrefs = { [SEEN_VERSION_KEY]: version };
      const preferences = { Id: SEEN_PREFS_ID, Client: PREFS_CLIENT, CustomPrefs };
      await context.client().updateDisplayPreferences({ ...document(), preferences });
    },
  };
};
