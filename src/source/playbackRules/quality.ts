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

/** Who may say how a playback streams, as they are stored: none of them needs to be a quality. */
export type QualityWishes = { device?: unknown; account?: unknown; adminDefault?: unknown; locked?: boolean };

export const resolveStreamingQuality = ({ device, account, adminDefault, locked }: QualityWishes): StreamingQuality => {
  if (locked && isStreamingQuality(adminDefault)) return adminDefault;
  return [device, account, adminDefault].find(isStreamingQuality) ?? "auto";
};

/** For a user with these settings and locks, on a device where `device` was chosen. */
export const qualityFor = (device: unknown, settings?: Settings, locks?: Locks): StreamingQuality =>
  resolveStreamingQuality({
    device,
    account: settings?.streamingQuality,
    adminDefault: locks?.streamingQualityDefault,
    locked: locks?.playback,
  });

/** A lock binds only together with the quality that it locks to. */
export const qualityLockedByAdmin = (locks: Locks | undefined): boolean =>
  Boolean(locks?.playback && isStreamingQuality(locks.streamingQualityDefault));

type AccountQualityChoice = Omit<QualityChoice, "value"> & { value: StreamingQuality | "" };

/** The choices of an account, led by the one to make none. */
export const accountQualityChoices = (adminDefault?: StreamingQuality): AccountQualityChoice[] => [
  adminDefault
    ? { value: "", label: `Server default (${qualityLabel(adminDefault)})`, detail: "What your server's admin set" }
    : { value: "", label: "Default (Auto)", detail: "No choice on this account" },
  ...STREAMING_QUALITIES,
];
