import type { AdminPolicy, SettingsOperations } from "../../source/contract/settings";
import { type AppPrefs, PREFS_UNAVAILABLE } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { adminPolicyFromPrefs, locksFromPrefs, policyPrefsFrom } from "./adminPolicy";
import { createAppPrefs } from "./createAppPrefs";
import { createSettingsDocument } from "./createSettingsDocument";
import { applyRatingKeys, ratingKeyStatus } from "./ratingKeys";

export const createSettingsApi = (context: SourceContext) => {
  const appPrefs = createAppPrefs(context);
  const { readAppPrefs, loadAppPrefs, rereadAppPrefs, changeAppPrefs, announceChange } = appPrefs;
  const account = () => ({ userId: context.session().userId, client: context.client() });

  const api: SettingsOperations = {
    ...createSettingsDocument(context, appPrefs),

    getLocks: async () => locksFromPrefs(await rereadAppPrefs().catch(() => ({})), context.isAdmin()),

    async getAdminPolicy({ required = false } = {}) {
      if (!context.isAdmin()) return null;
      const prefs = await rereadAppPrefs().catch(() => {
        if (required) throw new Error(PREFS_UNAVAILABLE);
        return {};
      });
      return adminPolicyFromPrefs(prefs);
    },

    async saveAdminPolicy(changes, { applyToAllUsers = false } = {}) {
      const { client, userId } = account();
      if (!context.isAdmin()) throw new Error("Only admins can change this.");
      const writeFor = (user: string, policyOver: (prefs: AppPrefs) => AdminPolicy) =>
        changeAppPrefs({ client, userId: user }, (prefs) => ({ ...prefs, ...policyPrefsFrom(policyOver(prefs)) }));

      const own = await writeFor(userId, (prefs) => ({ ...adminPolicyFromPrefs(prefs), ...changes }));
      const others = applyToAllUsers ? (await client.getUsers()).filter(({ Id }) => Id !== userId) : [];
      for (const { Id } of others) await writeFor(Id, () => adminPolicyFromPrefs(own));
      announceChange();
      return { usersUpdated: 1 + others.length };
    },

    getRatingKeys: async () => ratingKeyStatus(await rereadAppPrefs().catch(() => ({}))),

    async saveRatingKeys(keys) {
      const prefs = await changeAppPrefs(account(), (held) => applyRatingKeys(held, keys));
      announceChange();
      return ratingKeyStatus(prefs);
    },
  };

  return { api, readAppPrefs, loadAppPrefs };
};
