import type { SkipSegmentsInput, SkipSegmentsState } from "../contract/previews";

/** Intros, credits and the like, and which of them the playhead is in. */
export const useSkipSegments = (_input: SkipSegmentsInput): SkipSegmentsState => ({
  segments: undefined,
  segment: undefined,
  inCredits: false,
});
