/*
 * Wraps the request for a playback so that one can be made before it is needed. Both operations
 * reduce the title and its options to a key: preparing stores the request under it, and playing
 * takes that request if the key is the same, or asks anew.
 */
import { createSharedReads } from "../lib/createSharedReads";
import type { Playback, PlaybackOperations, PlaybackOptions } from "../source/contract/playback";
import type { SourceContext } from "../source/SourceContext";

const KEEP_MS = 3000;

const keyOf = (titleId: string, options: PlaybackOptions = {}) => {
  const { episodeId, trailerId, audioTrackId, describedIn, versionId, quality, refused, cast } = options;
  return JSON.stringify([titleId, episodeId, trailerId, audioTrackId, describedIn, versionId, quality, refused, cast]);
};

/** One playback can be asked for ahead. It is for the next who plays, if that is the very same. */
export const createPlaybackAhead = (
  context: Pick<SourceContext, "keep">,
  getPlayback: PlaybackOperations["getPlayback"],
): Pick<PlaybackOperations, "getPlayback" | "preparePlayback"> => {
  const ahead = context.keep(createSharedReads<Playback>({ keepMs: KEEP_MS }), "refresh", "watchState");
  return {
    getPlayback(titleId, options) {
      const prepared = ahead.get(keyOf(titleId, options));
      // Cleared on a miss too: a prepared playback serves one start at most.
      ahead.clear();
      const ask = () => getPlayback(titleId, options);
      return prepared ? prepared.catch(ask) : ask();
    },
    async preparePlayback(titleId, options) {
      const key = keyOf(titleId, options);
      if (ahead.get(key)) return;
      ahead.clear();
      // The key is made without `ahead`, or the later request to play would never match it.
      await ahead.join(key, () => getPlayback(titleId, { ...options, ahead: true }));
    },
  };
};
