import { useState } from "react";
import type { ScrubPreviewInput, ScrubPreviewState } from "../contract/previews";
import type { ScrubPoint } from "../contract/seekBar";

/** The picture of the moment that the seek bar is asked about. */
export const useScrubPreview = (_input: ScrubPreviewInput): ScrubPreviewState => {
  const [scrubAt, setScrubAt] = useState<ScrubPoint | null>(null);
  return { scrubAt, setScrubAt, scrubFrame: null };
};
