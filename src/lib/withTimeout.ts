/** Aborts what a task does with its signal once the time is up. */
export const withTimeout = async <Result>(ms: number, task: (signal: AbortSignal) => Promise<Result>) => {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), ms);
  try {
    return await task(abort.signal);
  } finally {
    clearTimeout(timer);
  }
};
