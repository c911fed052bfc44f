/*
 * Serves settings, locks, admin policy and rating keys from two documents: the user's own settings
 * and the preferences shared with other clients. The settings document is handed `appPrefs.read`,
 * because it builds its first values from those preferences. What an admin has locked is laid over
 * the user's settings when they are read, not when they are saved.
 */
import { counted } from "../../lib/counted";
import type { RatingKeyStatus, RatingKeys, SettingsOperations } from "../../source/contract/settings";
import type { DataOwner } from "../../source/ownedDocuments";
import { APP_PREFS_ID, type AppPrefs } from "../../source/preferenceDocuments";
import { keepEqual } from "../../source/query/keepEqual";
import type { SourceContext } from "../../source/SourceContext";
import { adminPolicyFromPrefs, lockedSettings, locksFromPrefs, policyPrefsFrom, policyPrefsIn } from "./adminPolicy";
import { createOwnDocument } from "./createOwnDocument";
import { createSettingsDocument } from "./createSettingsDocument";

/** Whether each key is there. The keys themselves never go back to a screen. */
const ratingKeyStatus = (prefs: AppPrefs): RatingKeyStatus => ({
  tmdb: Boolean(prefs.tmdbApiKey?.trim()),
  omdb: Boolean(prefs.omdbApiKey?.trim()),
});

/** A blank key removes the one that is kept, an absent one leaves it. */
const ratingKeyPrefs = ({ tmdb, omdb }: RatingKeys): Partial<AppPrefs> => ({
  ...(tmdb !== undefined && { tmdbApiKey: tmdb.trim() || undefined }),
  ...(omdb !== undefined && { omdbApiKey: omdb.trim() || undefined }),
});

export const createSettingsApi = (context: SourceContext) => {
  /** The preferences that this app shares with other clients of the server. */
  const appPrefs = createOwnDocument<AppPrefs>(context, {
    id: APP_PREFS_ID,
    kept: policyPrefsIn,
    onChange(now, before = {}) {
      const known = policyPrefsIn(before);
      // `keepEqual` hands back `known` itself when nothing differs, so comparing by identity is
      // enough. Changes outside what `policyPrefsIn` picks cause no emit here.
      if (keepEqual(known, policyPrefsIn(now)) !== known) context.emit();
    },
  });
  const settings = createSettingsDocument(context, appPrefs.read);
  // A failed read looks the same as empty preferences, so rating keys then count as absent.
  const readPrefs = () => appPrefs.readAnew().catch((): AppPrefs => ({}));

  const api: SettingsOperations = {
    saveSettings: settings.saveSettings,

    async getSettings() {
      const [own, prefs] = await Promise.all([settings.getSettings(), appPrefs.get().catch((): AppPrefs => ({}))]);
      // Spread last, so a locked value wins over the user's own.
      return { ...own, ...lockedSettings(prefs, context.isAdmin()) };
    },

    async getLocks() {
      const prefs = await appPrefs
        .readAnew()
        .catch(appPrefs.get)
        .catch((): AppPrefs => ({}));
      return locksFromPrefs(prefs, context.isAdmin());
    },

    async getAdminPolicy({ required = false } = {}) {
      if (!context.isAdmin()) return null;
      // With `required`, a failed read rejects instead of passing for an empty policy.
      return adminPolicyFromPrefs(await (required ? appPrefs.readAnew() : readPrefs()));
    },

    async saveAdminPolicy(changes, { applyToAllUsers = false } = {}) {
      // Read before the first await, so the filter below leaves out the user who started this.
      const { userId } = context.session();
      if (!context.isAdmin()) throw new Error("Only admins can change this.");
      const own = await appPrefs.change(policyPrefsFrom(changes));
      // Built from the whole saved document, not from `changes`, so the others also receive what
      // was set earlier.
      const policy = policyPrefsFrom(adminPolicyFromPrefs(own));
      if (!applyToAllUsers) return { usersUpdated: 1 };
      const others = (await context.client().getUsers()).filter(({ Id }) => Id !== userId);
      for (const [place, { Id }] of others.entries()) {
        await appPrefs.change(policy, Id).catch(() => {
          // The first failure ends the loop, and earlier saves stay. The admin counts as the
          // first: with 4 others and a failure at `place` 2, it reports 3 of 5.
          const reached = `${1 + place} of ${counted(1 + others.length, "user")}`;
          throw new Error(`Saved for ${reached}. Apply it again to reach the others.`);
        });
      }
      return { usersUpdated: 1 + others.length };
    },

    getRatingKeys: async () => ratingKeyStatus(await readPrefs()),
    async saveRatingKeys(keys) {
      const status = ratingKeyStatus(await appPrefs.change(ratingKeyPrefs(keys)));
      context.emit();
      return status;
    },
  };

  return {
    api,
    loadAppPrefs: () => appPrefs.read().catch((): AppPrefs => ({})),
    flush: settings.flush,
    outlast: settings.outlast,
    /** Removes what the device keeps of somebody's settings. */
    forget: (owner: DataOwner) => Promise.all([settings.forget(owner), appPrefs.forget(owner)]),
  };
};
