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

/** The policy as it is stored: what was never chosen is absent, and takes the place of an earlier choice. */
export const policyPrefsIn = (prefs: AppPrefs): Partial<AppPrefs> =>
  Object.fromEntries(Object.values(PREFS).map((name) => [name, prefs[name]]));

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
