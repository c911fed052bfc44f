/** The phones have it too, but their types leave it out. */
type Timer = { performance: { timeOrigin: number; now(): number } };

/** The time since 1970 in milliseconds, by a clock that nobody sets right while the app runs. */
export const steadyNow = () => {
  const { performance } = globalThis as unknown as Timer;
  return performance.timeOrigin + performance.now();
};
