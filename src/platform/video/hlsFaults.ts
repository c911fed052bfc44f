import type Hls from "hls.js";
import type { ErrorData } from "hls.js";

/** A refusal may come at once: asking again without a pause would never let the device rest. */
export const RECOVERY_PAUSE_MS = 1000;

/** So many refusals mean that the stream's address is no longer good. */
export const FINAL_REFUSALS = 3;

/** The server's own converting has failed, and would again. */
export const NOT_CONVERTED = 500;

/** The server answers, but doesn't give the stream any more: its address has run out, or the server has begun anew. */
export const isRefusal = ({ response }: ErrorData) => {
  const status = response?.code ?? 0;
  return status >= 400 && status < 500;
};

/** Goes on after a fault that has stopped the engine. */
export const recover = (hls: Hls, url: string, { type }: ErrorData) => {
  if (type === "mediaError") hls.recoverMediaError();
  else if (hls.levels.length === 0) hls.loadSource(url);
  else hls.startLoad();
};
