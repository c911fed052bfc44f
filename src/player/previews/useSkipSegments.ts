import { useQuery } from "../../source/query/useQuery";
import type { SkipSegmentsInput, SkipSegmentsState } from "../contract/previews";
import { activeSegment, hasReachedCredits } from "./activeSegment";

/** Intros, credits and the like, and which of them the playhead is in. */
export const useSkipSegments = (input: SkipSegmentsInput): SkipSegmentsState => {
  const { titleId, episodeId, trailerId, file = false, position, duration } = input;
  const { data: segments } = useQuery(
    async (source) => (trailerId || file ? [] : source.getSkipSegments(titleId, episodeId)),
    [titleId, episodeId, trailerId, file],
    { key: "skip-segments", live: false },
  );
  return {
    segments,
    segment: activeSegment(segments, position),
    inCredits: hasReachedCredits(segments, position, duration),
  };
};
