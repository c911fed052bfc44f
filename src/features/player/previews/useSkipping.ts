import type { useNextEpisode } from "../episodes/useNextEpisode";
import { useSegmentSkip } from "./useSegmentSkip";
import { useSkipSegments } from "./useSkipSegments";

type SkippingInput = Parameters<typeof useSkipSegments>[0] &
  Pick<Parameters<typeof useSegmentSkip>[0], "seek" | "reveal"> & { next: ReturnType<typeof useNextEpisode> };

/** Intros, credits and the like: where they lie, and how they are left out. */
export const useSkipping = ({ next, seek, reveal, ...video }: SkippingInput) => {
  const { segments, inCredits, ...under } = useSkipSegments(video);
  // Before the length is known nothing can be skipped, and the playhead isn't where the video will begin.
  const segment = video.duration > 0 ? under.segment : undefined;
  const { upNext, playNext } = next;
  const skip = useSegmentSkip({ segments, segment, trailerId: video.trailerId, upNext, playNext, seek, reveal });
  return { skipping: { ...skip, segments, segment }, inCredits };
};
