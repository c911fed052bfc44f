import { query } from "../../source/query/query";
import { useQuery } from "../../source/query/useQuery";
import type { SkipSegmentsInput, SkipSegmentsState } from "../contract/previews";
import { activeSegment, hasReachedCredits } from "./activeSegment";

/** Intros, credits and the like, and which of them the playhead is in. */
export const useSkipSegments = (input: SkipSegmentsInput): SkipSegmentsState => {
  const { titleId, episodeId, trailerId, file = false, position, duration } = input;
  const { data: segments } = useQuery(
    query({
      key: "skip-segments",
      deps: [titleId, episodeId, trailerId, file],
      live: false,
      load: async (source) => (trailerId || file ? [] : source.getSkipSegments(titleId, episodeId)),
    }),
  );
  return {
    segments,
    segment: activeSegment(segments, position),
    inCredits: hasReachedCredits(segments, position, duration),
  };
};
