import type { Playback, PreviewFrames } from "../../../source/contract/playback";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { afterPicture } from "../afterPicture";

/** What the server offers to show a video's moments by; undefined while that isn't known. */
export const usePreviewFrames = (playback: Playback, trailerId?: string): PreviewFrames | null | undefined => {
  const { itemId, mediaSourceId } = playback.media ?? playback.subtitleService ?? {};
  return useQuery(
    query({
      key: "preview-frames",
      deps: [itemId, mediaSourceId, trailerId],
      live: false,
      async load(source) {
        if (!itemId || !mediaSourceId || trailerId) return null;
        await afterPicture();
        return source.getPreviewFrames(itemId, mediaSourceId);
      },
    }),
  ).data;
};
