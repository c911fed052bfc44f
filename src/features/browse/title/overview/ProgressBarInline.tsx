import { ProgressBar } from "../../../../ui/kit/ProgressBar";

/** How much of a title or an episode has been watched, from 0 to 1. */
export const ProgressBarInline = ({ value }: { value: number }) => (
  <ProgressBar value={value} track="rgba(255,255,255,0.2)" label="Watched" style={{ width: "100%" }} />
);
