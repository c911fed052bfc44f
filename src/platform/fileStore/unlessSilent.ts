/** Without a word for so long, a transfer has failed: a connection can be lost without anybody saying so. */
const SILENCE_MS = 60_000;
/** A device that slept for an hour has missed one beat of its clock, and maybe nothing of the transfer. */
const BEATS = 6;

/** Aborts a transfer that has gone silent. It calls `hear` whenever something comes. */
export const unlessSilent = async <Result>(
  given: AbortSignal | undefined,
  transfer: (signal: AbortSignal, hear: () => void) => Promise<Result>,
): Promise<Result> => {
  const stop = new AbortController();
  const abort = () => stop.abort();
  if (given?.aborted) abort();
  given?.addEventListener("abort", abort);
  let silentBeats = 0;
  const timer = setInterval(() => {
    silentBeats += 1;
    if (silentBeats === BEATS) abort();
  }, SILENCE_MS / BEATS);
  try {
    return await transfer(stop.signal, () => {
      silentBeats = 0;
    });
  } catch (error) {
    throw silentBeats < BEATS ? error : new TypeError("network: nothing came any more");
  } finally {
    clearInterval(timer);
    given?.removeEventListener("abort", abort);
  }
};
