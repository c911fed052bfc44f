import { clamp } from "../../lib/clamp";

export const HLS_TYPE = "application/x-mpegURL";

/** The marker's place in the data that go along with media. */
export const MARKER_KEY = "velmoria";

export const DEFAULT_RECEIVER_NAME = "Chromecast";

/** Receivers count from 0 to 1. */
export const toPercent = (level: number) => Math.round(level * 100);
export const toLevel = (volume: number) => clamp(volume / 100, 0, 1);

export const markerIn = (customData: unknown): unknown =>
  (customData as Readonly<Record<string, unknown>> | null | undefined)?.[MARKER_KEY] ?? null;
