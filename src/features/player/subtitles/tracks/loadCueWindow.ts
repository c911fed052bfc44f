import type { CueWindow, SubtitleCueBuffer } from "../../../../source/playbackRules/cues/createCueBuffer";
import { readSubtitleEvents } from "../../../../source/playbackRules/cues/readSubtitleEvents";

/** A failure that asking again won't mend. */
export class BurnedInError extends Error {
  override name = "BurnedInError";
  constructor() {
    super("This subtitle has to be burned in.");
  }
}

/**
 * Reads the cues of one window into a buffer. Answers up to which second they are complete; while the server hasn't
 * read that part of the film yet, that is the window's own beginning.
 */
export const loadCueWindow = async (
  address: string,
  { from, to }: CueWindow,
  buffer: SubtitleCueBuffer,
  signal: AbortSignal,
): Promise<number> => {
  const reply = await fetch(`${address}&from=${from.toFixed(2)}&to=${to.toFixed(2)}`, { signal });
  if (reply.status === 422) throw new BurnedInError();
  if (!reply.ok) throw new Error(`Subtitles unavailable (${reply.status}).`);

  for await (const events of readSubtitleEvents(reply)) {
    buffer.add(events);
    for (const event of events) {
      if (event.type === "error") throw new Error(event.message);
      if (event.type !== "end") continue;
      if (event.partial) return from;
      return event.complete ? to : Math.min(to, event.coveredTo ?? to);
    }
  }
  return from;
};
