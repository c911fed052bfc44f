import { useEffect, useState } from "react";
import type { FramePictures } from "./FramePictures";
import type { ScrubFrame } from "./ScrubFrame";

/** The picture of the moment that is looked at. The last one stays until the next is there. */
export const useScrubFrame = (pictures: FramePictures | undefined, sec: number | null): ScrubFrame | null => {
  const [frame, setFrame] = useState<ScrubFrame | null>(null);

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

  return pictures ? frame : null;
};
