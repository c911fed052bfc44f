/** Signals of older televisions can't do it themselves, and those of phones may come without a reason. */
export const throwIfAborted = (signal?: AbortSignal) => {
  if (!signal?.aborted) return;
  throw (signal as { reason?: unknown }).reason ?? Object.assign(new Error("Cancelled."), { name: "AbortError" });
};
