import { useRef } from "react";
import type { SeekBarRemote, SeekBarRemoteInput } from "../contract/seekBar";

/** The seek bar as a control of a television's remote. */
export const useSeekBarRemote = (_input: SeekBarRemoteInput): SeekBarRemote => {
  const exitRef = useRef(null);
  return { focused: false, previewSec: undefined, exitRef, act: () => false, barProps: {} };
};
