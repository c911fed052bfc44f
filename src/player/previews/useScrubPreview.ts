import { useState } from "react";
import { query } from "../../source/query/query";
import { useQuery } from "../../source/query/useQuery";
import type { ScrubPoint } from "../../ui/transport/seekPoint";
import type { ScrubPreviewInput, ScrubPreviewState } from "../contract/previews";
import { useScrubFrame } from "./useScrubFrame";

/** The picture of the moment that the seek bar is asked about. */
export const useScrubPreview = ({ playback, trailerId, duration }: ScrubPreviewInput): ScrubPreviewState => {
  const [scrubAt, setScrubAt] = useState<ScrubPoint | null>(null);
  const { itemId, mediaSourceId } = playback.media ?? playback.subtitleService ?? {};
  const { data: frames } = useQuery(
    query({
      key: "preview-frames",
      deps: [itemId, mediaSourceId, trailerId],
      live: false,
      load: async (source) =>
        itemId && mediaSourceId && !trailerId ? source.getPreviewFrames(itemId, mediaSourceId) : null,
    }),
  );
  const scrubFrame = useScrubFrame({ playback, frames, sec: scrubAt?.sec ?? null, duration });
  return { scrubAt, setScrubAt, scrubFrame };
};
