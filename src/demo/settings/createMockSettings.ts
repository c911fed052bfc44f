/*
 * Keeps the demo's settings in memory. The user's own settings live in the shared frame, while the
 * policy and the rating keys are variables of this closure and start anew with each call. Saving
 * either of these replaces the variable first and emits afterwards, so that listeners who read
 * again get the new values.
 */
import type { AdminPolicy, RatingKeys, SettingsOperations } from "../../source/contract/settings";
import type { DemoFrame } from "../frame/DemoFrame";

const FIRST_POLICY: AdminPolicy = {
  lockPlayback: false,
  lockSubtitles: false,
  lockMediaBar: false,
  lockIntegrations: false,
  defaultAudioLanguage: "English",
  defaultSubtitleLanguage: "English",
  defaultSubtitleMode: "foreign",
  defaultSkipIntros: true,
  defaultHeroAutoplay: true,
  defaultStreamingQuality: "auto",
};

/** The user's settings, and what an administrator can set for everybody. Nothing is ever locked. */
export const createMockSettings = ({
  respond,
  emit,
  isAdmin,
  settings,
  changeSettings,
}: DemoFrame): SettingsOperations => {
  let policy = FIRST_POLICY;
  let keys: Required<RatingKeys> = { tmdb: "", omdb: "" };
  const keyStatus = () => ({ tmdb: keys.tmdb !== "", omdb: keys.omdb !== "" });

  return {
    getSettings: async () => respond(settings()),
    saveSettings: async (changes) => changeSettings(changes),
    getLocks: async () => ({ playback: false, subtitles: false, mediaBar: false, integrations: false }),

    // Hands out a copy, so that a caller who changes it doesn't change the policy kept here.
    getAdminPolicy: async () => (isAdmin() ? { ...policy } : null),
    async saveAdminPolicy(changes, { applyToAllUsers = false } = {}) {
      policy = { ...policy, ...changes };
      emit();
      return respond({ usersUpdated: applyToAllUsers ? 4 : 1 });
    },

    getRatingKeys: async () => keyStatus(),
    // A key that is left out falls back to the one already kept.
    async saveRatingKeys({ tmdb = keys.tmdb, omdb = keys.omdb }) {
      keys = { tmdb: tmdb.trim(), omdb: omdb.trim() };
      emit();
      return keyStatus();
    },
  };
};
