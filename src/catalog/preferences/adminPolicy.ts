/*
 * Translates between an administrator's policy and the flat text preferences that hold it, and
 * works out what the policy means for one user. One table pairs each field with its preference
 * name and a reader, so both directions share the same names. Preferences become a typed policy,
 * then settings grouped by lock; from these come a new user's starting settings, the locks, and
 * what replaces a user's own settings.
 */
import type { AdminPolicy, Locks, OwnLanguage, Settings } from "../../source/contract/settings";
import type { AppPrefs } from "../../source/preferenceDocuments";
import { isStreamingQuality } from "../../source/streamingQuality";

/**
 * `read` gets undefined for an absent preference and has to give a usable value for it.
 */
type Entry<Value> = { pref: string; read: (text: string | undefined) => Value };

/**
 * Just the exact text "true" counts; a missing entry is false.
 */
const isTrue = (text: string | undefined) => text === "true";

/** Where each part of a policy stands among the preferences, and what it says there. */
const POLICY: { readonly [Name in keyof AdminPolicy]: Entry<AdminPolicy[Name]> } = {
  lockPlayback: { pref: "policyLockPlayback", read: isTrue },
  lockSubtitles: { pref: "policyLockSubtitles", read: isTrue },
  lockMediaBar: { pref: "policyLockMediaBar", read: isTrue },
  lockIntegrations: { pref: "policyLockIntegrations", read: isTrue },
  defaultAudioLanguage: { pref: "policyDefaultPreferredAudio", read: (language = "") => language },
  defaultSubtitleLanguage: { pref: "policyDefaultPreferredSubtitle", read: (language = "") => language },
  defaultSubtitleMode: {
    pref: "policyDefaultSubtitleMode",
    // "foreign" is stored as "smart" and comes back through this fallback, as does a missing mode.
    read: (mode) => (mode === "always" || mode === "off" ? mode : "foreign"),
  },
  defaultSkipIntros: { pref: "policyDefaultAutoSkipIntro", read: isTrue },
  defaultHeroAutoplay: { pref: "policyDefaultMediaBarAutoAdvance", read: (text) => text !== "false" },
  defaultStreamingQuality: {
    pref: "policyDefaultStreamingQuality",
    read: (quality) => (isStreamingQuality(quality) ? quality : "auto"),
  },
};

/**
 * Walks the table and not `prefs`, so even {} gives a policy with all its fields, hero autoplay
 * being true there.
 */
export const adminPolicyFromPrefs = (prefs: AppPrefs): AdminPolicy =>
  Object.fromEntries(Object.entries(POLICY).map(([name, { pref, read }]) => [name, read(prefs[pref])])) as AdminPolicy;

/**
 * Gives entries for the passed fields alone: { lockPlayback: true } becomes { policyLockPlayback:
 * "true" }.
 */
export const policyPrefsFrom = (changes: Partial<AdminPolicy>): AppPrefs =>
  Object.fromEntries(
    Object.entries(changes).map(([name, value]) => [
      POLICY[name as keyof AdminPolicy].pref,
      value === "foreign" ? "smart" : String(value),
    ]),
  );

/** The entries of a policy. Among the others are secrets. */
export const policyPrefsIn = (prefs: AppPrefs): AppPrefs =>
  Object.fromEntries(Object.entries(prefs).filter(([name]) => name.startsWith("policy")));

/** What a policy says of users' settings, by the lock that binds them to it. */
const policySettings = (policy: AdminPolicy) =>
  ({
    playback: { introSkip: policy.defaultSkipIntros ? "auto" : "button" },
    subtitles: {
      subtitleMode: policy.defaultSubtitleMode,
      ...(policy.defaultAudioLanguage && { audioLanguage: policy.defaultAudioLanguage }),
      ...(policy.defaultSubtitleLanguage && { subtitleLanguage: policy.defaultSubtitleLanguage }),
    },
    mediaBar: { heroAutoplay: policy.defaultHeroAutoplay },
  }) satisfies Partial<Record<keyof Locks, Partial<Settings>>>;

/** What a user begins with who has chosen nothing yet. */
export const settingsFromPolicy = (prefs: AppPrefs): Partial<Settings> =>
  Object.assign({}, ...Object.values(policySettings(adminPolicyFromPrefs(prefs))));

/** Locks never bind an administrator. */
export const locksFromPrefs = (prefs: AppPrefs, isAdmin: boolean): Locks => {
  const policy = adminPolicyFromPrefs(prefs);
  // The raw text is needed because the policy has already turned an unknown quality into "auto",
  // which would pass for one that was set.
  const quality = prefs[POLICY.defaultStreamingQuality.pref];
  const subtitles = policy.lockSubtitles && !isAdmin;
  const { audioLanguage, subtitleLanguage } = policySettings(policy).subtitles;
  const own: OwnLanguage[] = [];
  // An empty language is absent from the policy's settings, so the user keeps that choice under a
  // lock: with just Spanish audio set, `own` is ["subtitleLanguage"].
  if (!audioLanguage) own.push("audioLanguage");
  if (!subtitleLanguage) own.push("subtitleLanguage");
  return {
    playback: policy.lockPlayback && !isAdmin,
    subtitles,
    ...(subtitles && { ownLanguages: own }),
    mediaBar: policy.lockMediaBar && !isAdmin,
    integrations: policy.lockIntegrations && !isAdmin,
    ...(isStreamingQuality(quality) && { streamingQualityDefault: quality }),
  };
};

/** What holds for a user in the place of their own settings, where these are locked. */
export const lockedSettings = (prefs: AppPrefs, isAdmin: boolean): Partial<Settings> => {
  // The exemption of administrators is already in these locks, so they get an empty object.
  const locks = locksFromPrefs(prefs, isAdmin);
  const { playback, subtitles, mediaBar } = policySettings(adminPolicyFromPrefs(prefs));
  return {
    ...(locks.playback && playback),
    ...(locks.subtitles && subtitles),
    ...(locks.mediaBar && mediaBar),
  };
};
