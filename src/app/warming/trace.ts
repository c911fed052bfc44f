import { pageStorage } from "../../platform/storage/pageStorage";

const TRACE_KEY = "velmoria:debug-prefetch";

const startedAt = Date.now();

/** Tells developers who ask for it, by a "1" in the page's storage, what is loaded ahead of time. */
export const trace = (text: string) => {
  try {
    if (pageStorage()?.getItem(TRACE_KEY) !== "1") return;
    console.debug(`[prefetch] ${Date.now() - startedAt}ms ${text}`);
  } catch {
    // Storage may be closed to the page.
  }
};
