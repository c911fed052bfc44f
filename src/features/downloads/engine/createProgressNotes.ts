import type { DownloadRecord } from "../records/DownloadRecord";

const PAUSE_MS = 500;
const SMOOTHING = 0.7;

/** Notes how far a transfer is, and how fast, now and then. */
export const createProgressNotes = (
  startBytes: number,
  knownDate: string | undefined,
  patch: (fields: Partial<DownloadRecord>) => void,
) => {
  let notedAt = 0;
  let last = { bytes: startBytes, at: Date.now() };
  let speed = 0;
  let date = knownDate;

  return (bytes: number, totalBytes: number | null, modified: string | undefined) => {
    const now = Date.now();
    // Without the date of its file, what is kept can't be gone on with.
    if (modified !== date) {
      date = modified;
      patch({ modified });
    }
    if (now - notedAt < PAUSE_MS) return;
    const instant = ((bytes - last.bytes) * 1000) / Math.max(now - last.at, 1);
    speed = speed === 0 ? instant : SMOOTHING * speed + (1 - SMOOTHING) * instant;
    last = { bytes, at: now };
    notedAt = now;
    patch({ bytesDownloaded: bytes, totalBytes, speedBps: speed });
  };
};
