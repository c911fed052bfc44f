import type { Locks, Settings, StreamingQuality } from "../contract/settings";
import { isStreamingQuality, type QualityChoice, STREAMING_QUALITIES } from "../streamingQuality";

const qualityLabel = (quality: StreamingQuality | undefined): string =>
  STREAMING_QUALITIES.find(({ value }) => value === quality)?.label ?? "Auto";

/** Absent for a quality that lowers nothing. */
export const qualityCapMbps = (quality: StreamingQuality): number | undefined => Number(quality) || undefined;

/** Whether a quality lowers a source of this many bits per second. One that nobody knows the rate of is lowered. */
export const capApplies = (quality: StreamingQuality, bitrate: number | undefined): boolean => {
  const cap = qualityCapMbps(quality);
  return cap !== undefined && !(bitrate && bitrate > 0 && bitrate <= cap * 1_000_000);
};

/** A lock binds only together with the quality that it locks to. */
export const qualityLockedByAdmin = (locks: Locks | undefined): boolean =>
  Boolean(locks?.playback && isStreamingQuality(locks.streamingQualityDefault));

/**
 * For a user with these settings and locks, on a device where `chosen` was chosen. As they are stored, none of them needs to
 * be a quality.
 */
export const qualityFor = (chosen: unknown, settings?: Settings, locks?: Locks): StreamingQuality => {
  const wishes = [chosen, settings?.streamingQuality, locks?.streamingQualityDefault];
  if (qualityLockedByAdmin(locks)) wishes.reverse();
  return wishes.find(isStreamingQuality) ?? "auto";
};

type AccountQualityChoice = Omit<QualityChoice, "value"> & { value: StreamingQuality | "" };

/** The choices of an account, led by the one to make none. */
export const accountQualityChoices = (adminDefault?: StreamingQuality): AccountQualityChoice[] => [
  adminDefault
    ? { value: "", label: `Server default (${qualityLabel(adminDefault)})`, detail: "What your server's admin set" }
    : { value: "", label: "Default (Auto)", detail: "No choice on this account" },
  ...STREAMING_QUALITIES,
];
