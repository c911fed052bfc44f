/*
 * Holds the selectable streaming qualities with their labels, and recognises unknown values by
 * looking them up in that same list, so a quality added there is accepted by the guard too.
 */
import type { StreamingQuality } from "./contract/settings";

export type QualityChoice = { value: StreamingQuality; label: string; detail?: string };

const upTo = (megabits: "20" | "10" | "6" | "4" | "2"): QualityChoice => ({
  value: megabits,
  label: `${megabits} Mbps`,
});

export const STREAMING_QUALITIES: readonly QualityChoice[] = [
  { value: "auto", label: "Auto", detail: "As it is when this device plays it" },
  { value: "original", label: "Original", detail: "Never lowered" },
  upTo("20"),
  upTo("10"),
  upTo("6"),
  upTo("4"),
  upTo("2"),
];

/**
 * The comparison is strict: the string "20" passes, the number 20 doesn't.
 */
export const isStreamingQuality = (value: unknown): value is StreamingQuality =>
  STREAMING_QUALITIES.some((choice) => choice.value === value);
