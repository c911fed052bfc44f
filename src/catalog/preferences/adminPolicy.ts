import type { AdminPolicy, Locks, Settings } from "../../source/contract/settings";
import type { AppPrefs } from "../../source/preferenceDocuments";
import { isStreamingQuality } from "../../source/streamingQuality";

const streamingDefaultOf = ({ policyDefaultStreamingQuality: quality }: AppPrefs) =>
  isStreamingQuality(quality) ? quality : undefined;

export const adminPolicyFromPrefs = (prefs: AppPrefs): AdminPolicy => {
  const { policyDefaultSubtitleMode: mode } = prefs;
  return {
    lockPlayback: prefs.policyLockPlayback === "true",
    lockSubtitles: prefs.policyLockSubtitles === "true",
    lockMediaBar: prefs.policyLockMediaBar === "true",
    lockIntegrations: prefs.policyLockIntegrations === "true",
    defaultAudioLanguage: prefs.policyDefaultPreferredAudio ?? "",
    defaultSubtitleLanguage: prefs.policyDefaultPreferredSubtitle ?? "",
    defaultSubtitleMode: mode === "always" || mode === "off" ? mode : "foreign",
    defaultSkipIntros: prefs.policyDefaultAutoSkipIntro === "true",
    defaultHeroAutoplay: prefs.policyDefaultMediaBarAutoAdvance !== "false",
    defaultStreamingQuality: streamingDefaultOf(prefs) ?? "auto",
  };
};

const PREFS: Readonly<Record<keyof AdminPolicy, string>> = {
  lockPlayback: "policyLockPlayback",
  lockSubtitles: "policyLockSubtitles",
  lockMediaBar: "policyLockMediaBar",
  lockIntegrations: "policyLockIntegrations",
  defaultAudioLanguage: "policyDefaultPreferredAudio",
  defaultSubtitleLanguage: "policyDefaultPreferredSubtitle",
  defaultSubtitleMode: "policyDefaultSubtitleMode",
  defaultSkipIntros: "policyDefaultAutoSkipIntro",
  defaultHeroAutoplay: "policyDefaultMediaBarAutoAdvance",
  defaultStreamingQuality: "policyDefaultStreamingQuality",
};

export const policyPrefsFrom = (changes: Partial<AdminPolicy>): AppPrefs =>
  Object.fromEntries(
    Object.entries(changes).map(([name, value]) => [
      PREFS[name as keyof AdminPolicy],
      value === "foreign" ? "smart" : String(value),
    ]),
  );

/** The entries of a policy. Among the others are secrets. */
export const policyPrefsIn = (prefs: AppPrefs): AppPrefs =>
  Object.fromEntries(Object.entries(prefs).filter(([name]) => name.startsWith("policy")));

/** Locks never bind an administrator. */
export const locksFromPrefs = (prefs: AppPrefs, isAdmin: boolean): Locks => {
  const policy = adminPolicyFromPrefs(prefs);
  const streamingQualityDefault = streamingDefaultOf(prefs);
  return {
    playback: policy.lockPlayback && !isAdmin,
    subtitles: policy.lockSubtitles && !isAdmin,
    mediaBar: policy.lockMediaBar && !isAdmin,
    integrations: policy.lockIntegrations && !isAdmin,
    ...(streamingQualityDefault && { streamingQualityDefault }),
  };
};

/** What holds for a user in the place of their own settings, where these are locked. */
export const lockedSettings = (prefs: AppPrefs, isAdmin: boolean): Partial<Settings> => {
  const locks = locksFromPrefs(prefs, isAdmin);
  const policy = adminPolicyFromPrefs(prefs);
  return {
    ...(locks.playback && { introSkip: policy.defaultSkipIntros ? "auto" : "button" }),
    ...(locks.subtitles && {
      subtitleMode: policy.defaultSubtitleMode,
      ...(policy.defaultAudioLanguage && { audioLanguage: policy.defaultAudioLanguage }),
      ...(policy.defaultSubtitleLanguage && { subtitleLanguage: policy.defaultSubtitleLanguage }),
    }),
    ...(locks.mediaBar && { heroAutoplay: policy.defaultHeroAutoplay }),
  };
};
