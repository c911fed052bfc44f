import { useEffect, useMemo, useState } from "react";
import { constrainedConnection } from "../../platform/constrainedConnection";
import type { Playback, PreviewFrames } from "../../source/contract/playback";
import { capturedPictures } from "./capturedPictures";
import type { ScrubFrame } from "./ScrubFrame";
import { servicePictures } from "./servicePictures";
import { sheetPictures } from "./sheetPictures";

/** The film itself comes first. */
const WARM_UP_MS = 6000;

type ScrubFrameInput = {
  playback: Pick<Playback, "url" | "kind" | "startSec">;
  /** What the server offers; absent while that isn't known. */
  frames: PreviewFrames | null | undefined;
  /** The moment that is looked at. */
  sec: number | null;
  duration: number;
};

/** The picture of a moment. The last one stays until the next is there. */
export const useScrubFrame = ({ playback, frames, sec, duration }: ScrubFrameInput): ScrubFrame | null => {
  const { url, kind = "direct", startSec = 0 } = playback;
  const [frame, setFrame] = useState<ScrubFrame | null>(null);

  const pictures = useMemo(() => {
    if (frames?.kind === "trickplay") return sheetPictures(frames, startSec);
    if (frames?.kind === "frames") return servicePictures(frames.base, duration);
    return kind === "direct" ? capturedPictures(url) : undefined;
  }, [frames, url, kind, startSec, duration]);
  useEffect(() => pictures?.close, [pictures]);

  const moment = pictures && sec !== null ? Math.floor(sec / pictures.stepSec) * pictures.stepSec : null;
  useEffect(() => {
    if (!pictures || moment === null) return;
    let current = true;
    const show = (found: ScrubFrame) => current && setFrame(found);
    const rest = setTimeout(() => void pictures.find(moment, show), pictures.restMs);
    return () => {
      current = false;
      clearTimeout(rest);
    };
  }, [pictures, moment]);

  useEffect(() => {
    if (!pictures?.warmUp || duration <= 0 || constrainedConnection()) return;
    let current = true;
    const start = setTimeout(() => void pictures.warmUp?.(() => current), WARM_UP_MS);
    return () => {
      current = false;
      clearTimeout(start);
    };
  }, [pictures, duration]);

  return pictures ? frame : null;
};
