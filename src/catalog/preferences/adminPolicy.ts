import type { AdminPolicy, Locks } from "../../source/contract/settings";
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

export const policyPrefsFrom = (policy: AdminPolicy): AppPrefs => ({
  policyLockPlayback: String(policy.lockPlayback),
  policyLockSubtitles: String(policy.lockSubtitles),
  policyLockMediaBar: String(policy.lockMediaBar),
  policyLockIntegrations: String(policy.lockIntegrations),
  policyDefaultPreferredAudio: policy.defaultAudioLanguage,
  policyDefaultPreferredSubtitle: policy.defaultSubtitleLanguage,
  policyDefaultSubtitleMode: policy.defaultSubtitleMode === "foreign" ? "smart" : policy.defaultSubtitleMode,
  policyDefaultAutoSkipIntro: String(policy.defaultSkipIntros),
  policyDefaultMediaBarAutoAdvance: String(policy.defaultHeroAutoplay),
  policyDefaultStreamingQuality: policy.defaultStreamingQuality,
});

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
