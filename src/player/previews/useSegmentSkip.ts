import type { SegmentSkip, SegmentSkipInput } from "../contract/previews";

/** Leaves out a part of the video, by the key or by itself. */
export const useSegmentSkip = ({ seek }: SegmentSkipInput): SegmentSkip => ({
  skip: ({ endSec }) => seek(endSec),
  autoSkip: false,
  skippedToast: undefined,
});
