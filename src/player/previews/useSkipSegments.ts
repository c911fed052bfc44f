import { query } from "../../source/query/query";
import { useQuery } from "../../source/query/useQuery";
import type { SkipSegmentsInput, SkipSegmentsState } from "../contract/previews";
import { useAtPlayhead } from "../engine/useAtPlayhead";
import { activeSegment, hasReachedCredits } from "./activeSegment";

/** Intros, credits and the like, and which of them the playhead is in. */
export const useSkipSegments = (input: SkipSegmentsInput): SkipSegmentsState => {
  const { titleId, episodeId, trailerId, file = false, playhead, duration } = input;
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
    segment: useAtPlayhead(playhead, (sec) => activeSegment(segments, sec)),
    inCredits: useAtPlayhead(playhead, (sec) => hasReachedCredits(segments, sec, duration)),
  };
};
