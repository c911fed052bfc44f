/*
 * Reads the parts of an episode that can be skipped, or of the title itself when no episode is
 * named, from whichever source the gate chooses; a read that fails gives an empty list.
 */
import type { PlaybackOperations } from "../../source/contract/playback";
import type { SourceContext } from "../../source/SourceContext";

/** None also when the server can't say. */
export const createSkipSegments =
  (context: SourceContext): PlaybackOperations["getSkipSegments"] =>
  async (titleId, episodeId = titleId) => {
    context.session();
    const client = context.client();
    const read = context.gates().skipSegments === "plugin" ? client.getPluginSkipSegments : client.getMediaSegments;
    const segments = await read(episodeId).catch(() => []);
    return segments.map(({ kind, startSec, endSec }) => ({ kind, startSec, endSec }));
  };
