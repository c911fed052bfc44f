import type { SkipSegment } from "../../../source/contract/playback";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import type { Playhead } from "../engine/PlayerState";
import { useAtPlayhead } from "../engine/useAtPlayhead";
import { activeSegment, hasReachedCredits } from "./activeSegment";

type SkipSegmentsInput = {
  titleId: string;
  episodeId?: string;
  trailerId?: string;
  /** A file of the device plays, of which no server knows anything. */
  file?: boolean;
  isAfterPicture: boolean;
  playhead: Playhead;
  duration: number;
};

type SkipSegmentsState = {
  /** Undefined until they have loaded. */
  segments: readonly SkipSegment[] | undefined;
  /** The one under the playhead. */
  segment: SkipSegment | undefined;
  /** The closing credits have begun. */
  inCredits: boolean;
};

/** Intros, credits and the like, and which of them the playhead is in. */
export const useSkipSegments = (input: SkipSegmentsInput): SkipSegmentsState => {
  const { titleId, episodeId, trailerId, file = false, isAfterPicture, playhead, duration } = input;
  const { data: segments } = useQuery(
    query({
      key: "skip-segments",
      deps: [titleId, episodeId, trailerId, file, isAfterPicture],
      live: false,
      async load(source) {
        if (trailerId || file) return [];
        return isAfterPicture ? source.getSkipSegments(titleId, episodeId) : undefined;
      },
    }),
  );
  return {
    segments,
    segment: useAtPlayhead(playhead, (sec) => activeSegment(segments, sec)),
    inCredits: useAtPlayhead(playhead, (sec) => hasReachedCredits(segments, sec, duration)),
  };
};
