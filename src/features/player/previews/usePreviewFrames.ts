/*
 * Asks the source for the preview frames of a playback, by the ids in `media` or else in
 * `subtitleService`.
 */
import type { Playback, PreviewFrames } from "../../../source/contract/playback";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";

type PreviewFramesInput = { playback: Playback; trailerId?: string; isAfterPicture: boolean };

/** What the server offers to show a video's moments by; undefined while that isn't known. */
export const usePreviewFrames = (input: PreviewFramesInput): PreviewFrames | null | undefined => {
  const { playback, trailerId, isAfterPicture } = input;
  const { itemId, mediaSourceId } = playback.media ?? playback.subtitleService ?? {};
  return useQuery(
    query({
      key: "preview-frames",
      deps: [itemId, mediaSourceId, trailerId, isAfterPicture],
      live: false,
      // Null is a final answer, for a trailer or a video without ids; undefined means that the
      // first picture is still awaited, so the server isn't asked yet.
      async load(source) {
        if (!itemId || !mediaSourceId || trailerId) return null;
        return isAfterPicture ? source.getPreviewFrames(itemId, mediaSourceId) : undefined;
      },
    }),
  ).data;
};
