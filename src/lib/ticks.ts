/** The server's unit of time is 100 nanoseconds. */
export const TICKS_PER_SECOND = 10_000_000;
export const TICKS_PER_MINUTE = 60 * TICKS_PER_SECOND;

type Amount = number | string | null | undefined;

export const ticksToSeconds = (ticks: Amount) => positive(ticks) / TICKS_PER_SECOND;

/**
 * Rounds because part of a tick can remain: 1.23456789 seconds are 12,345,678.9 ticks, which
 * become 12,345,679.
 */
export const secondsToTicks = (seconds: Amount) => Math.round(positive(seconds) * TICKS_PER_SECOND);

/**
 * Numeric text is converted, while null, NaN, infinities and negative amounts become 0, so neither
 * conversion gives a negative time.
 */
const positive = (amount: Amount) => {
  const value = Number(amount ?? 0);
  return Number.isFinite(value) && value > 0 ? value : 0;
};
