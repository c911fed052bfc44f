import type { SettingsOperations } from "../../source/contract/settings";
import type { AppPrefs } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { adminPolicyFromPrefs, locksFromPrefs, policyPrefsFrom, policyPrefsIn } from "./adminPolicy";
import { createAppPrefs } from "./createAppPrefs";
import { createSettingsDocument } from "./createSettingsDocument";
import { ratingKeyPrefs, ratingKeyStatus } from "./ratingKeys";

export const createSettingsApi = (context: SourceContext) => {
  const appPrefs = createAppPrefs(context);
  const { flush, forget, ...settings } = createSettingsDocument(context, appPrefs.read);
  const readPrefs = () => appPrefs.readAnew().catch((): AppPrefs => ({}));

  const api: SettingsOperations = {
    ...settings,

    getLocks: async () => locksFromPrefs(await readPrefs(), context.isAdmin()),

    async getAdminPolicy({ required = false } = {}) {
      if (!context.isAdmin()) return null;
      return adminPolicyFromPrefs(await (required ? appPrefs.readAnew() : readPrefs()));
    },

    async saveAdminPolicy(changes, { applyToAllUsers = false } = {}) {
      const { userId } = context.session();
      if (!context.isAdmin()) throw new Error("Only admins can change this.");
      const own = await appPrefs.change(policyPrefsFrom(changes));
      const users = applyToAllUsers ? await context.client().getUsers() : [];
      const others = users.filter(({ Id }) => Id !== userId);
      for (const { Id } of others) await appPrefs.change(policyPrefsIn(own), Id);
      return { usersUpdated: 1 + others.length };
    },

    getRatingKeys: async () => ratingKeyStatus(await readPrefs()),
    saveRatingKeys: async (keys) => ratingKeyStatus(await appPrefs.change(ratingKeyPrefs(keys))),
  };

  return { api, flush, forget, loadAppPrefs: () => appPrefs.read().catch((): AppPrefs => ({})) };
};
