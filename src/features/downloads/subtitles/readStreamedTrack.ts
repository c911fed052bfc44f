import { refused } from "../../../lib/refused";
import type { PictureCue, SubtitleStreamEvent, TextCue } from "../../../source/contract/subtitles";
import { createNdjsonReader } from "../../../source/playbackRules/cues/createNdjsonReader";
import type { SavedSubtitleTrack } from "../records/DownloadRecord";

export type SavedEvent = TextCue | PictureCue;

export type TrackRead = {
  runtimeSec: number;
  signal: AbortSignal;
  /** Hears how much of the film has been read, from 0 to 1. */
  onProgress(progress: number): void;
};

/** The server reads an embedded track out of the film itself: so many seconds of it at a time. */
const WINDOW_SEC = 900;
const END_TOLERANCE_SEC = 0.5;
const MOST_PARTIAL = 20;

type EventMap = Map<string, SavedEvent>;

/** Windows overlap, and tell some events twice. */
const keyOf = (event: SavedEvent) => (event.type === "cue" ? `c${event.s}|${event.e}${event.t}` : `i${event.s}`);

/** "partial": the server hasn't read so far yet. "complete": there is nothing behind this window. */
const fetchWindow = async (
  url: string,
  events: EventMap,
  signal: AbortSignal,
): Promise<"partial" | "done" | "complete"> => {
  const reply = await fetch(url, { signal });
  if (reply.status === 422) throw refused("This subtitle can only be burned in.", reply.status);
  if (!reply.ok) throw refused(`Subtitle download failed (${reply.status}).`, reply.status);
  let result: "partial" | "done" | "complete" = "partial";
  for (const event of createNdjsonReader().push(`${await reply.text()}\n`) as SubtitleStreamEvent[]) {
    if (event.type === "cue" || event.type === "img") events.set(keyOf(event), event);
    if (event.type === "error") throw refused(event.message, 500);
    if (event.type === "end") result = event.partial ? "partial" : event.complete ? "complete" : "done";
  }
  return result;
};

/** Reads all of a track from the companion plugin. */
export const readStreamedTrack = async (
  streamUrl: string,
  { trackId, source }: Pick<SavedSubtitleTrack, "trackId" | "source">,
  { runtimeSec, signal, onProgress }: TrackRead,
): Promise<SavedEvent[]> => {
  const byWindows = source === "embedded" && runtimeSec > 0;
  const events: EventMap = new Map();
  let from = 0;
  let partial = 0;
  for (;;) {
    const to = byWindows ? Math.min(from + WINDOW_SEC, runtimeSec) : Math.max(runtimeSec, 1);
    const result = await fetchWindow(
      `${streamUrl}&track=${encodeURIComponent(trackId)}&from=${from}&to=${to}`,
      events,
      signal,
    );
    if (result === "partial") {
      partial += 1;
      if (partial > MOST_PARTIAL) throw refused("Subtitle extraction is taking too long.", 500);
      continue;
    }
    partial = 0;
    if (!byWindows || result === "complete" || to >= runtimeSec - END_TOLERANCE_SEC) return [...events.values()];
    onProgress(Math.min(to / runtimeSec, 0.99));
    from = to;
  }
};
