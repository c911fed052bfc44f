import { useState } from "react";
import type { Playback } from "../../source/contract/playback";
import { query } from "../../source/query/query";
import { useQuery } from "../../source/query/useQuery";
import type { ScrubPoint } from "../../ui/transport/seekPoint";
import type { ScrubFrame } from "./ScrubFrame";
import { useScrubFrame } from "./useScrubFrame";

type ScrubPreviewInput = { playback: Playback; trailerId?: string; duration: number };

export type ScrubPreviewState = {
  /** The moment that is looked at. */
  scrubAt: ScrubPoint | null;
  setScrubAt(point: ScrubPoint | null): void;
  scrubFrame: ScrubFrame | null;
};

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
