/*
 * Asks for playback info under one candidate id after another until an answer brings streams;
 * failed requests and empty answers are passed over, so at worst the source comes back as it was
 * given.
 */
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { JellyfinMediaSource } from "../../../jellyfin/items";
import { unique } from "../../../lib/lists";

/** Adds what the server finds out about a version when it gets ready to play it. */
export const hydrateSource = async (
  client: JellyfinClient,
  userId: string,
  source: JellyfinMediaSource,
  candidateIds: readonly (string | undefined)[],
): Promise<JellyfinMediaSource> => {
  let enriched = source;
  for (const itemId of unique(candidateIds.flatMap((id) => id || []))) {
    const info = await client
      .getPlaybackInfo(itemId, userId, { isPlayback: true, mediaSourceId: source.Id })
      .catch(() => undefined);
    const answered = info?.MediaSources?.find(({ Id }) => Id === source.Id) ?? info?.MediaSources?.[0];
    if (!answered) continue;
    const { Id, VelmoriaPlaybackItemId } = source;
    // Each answer is laid over the source as given, not over an earlier answer, and may not
    // replace its two ids.
    enriched = { ...source, ...answered, Id, VelmoriaPlaybackItemId };
    if (answered.MediaStreams?.length) break;
  }
  return enriched;
};
