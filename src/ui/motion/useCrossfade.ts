import { useEffect, useRef, useState } from "react";
import { useLatest } from "../../source/hooks/useLatest";
import { prefetchPicture } from "./prefetchPicture";
import { fadeDuration } from "./slideTimings";
import { useReducedMotion } from "./useReducedMotion";

type Layer = {
  uri: string;
  opacity: 0 | 1;
  /** How long it takes to get there, in ms. */
  duration: number;
};

type Slides = {
  front?: string;
  incoming?: string;
  shown?: boolean;
};

/** The front may go a moment after the incoming picture covers it. */
const COVERED_MS = 60;

const afterTwoFrames = (run: () => void) => requestAnimationFrame(() => requestAnimationFrame(run));

/** The pictures to draw, back to front, while one fades into the next. */
export const useCrossfade = (uri: string | undefined): Layer[] => {
  const duration = fadeDuration(useReducedMotion());
  const durationNow = useLatest(duration);
  const [slides, setSlides] = useState<Slides>({ front: uri });
  const now = useRef(slides);

  useEffect(() => {
    const put = (next: Slides) => {
      now.current = next;
      setSlides(next);
    };
    const before = now.current.incoming ?? now.current.front;
    if (uri === before) return;
    if (!uri || !before) return put({ front: uri });

    // Whatever was fading is over, and the newest picture fades in over it.
    put({ front: before });
    let latest = true;
    let covered: ReturnType<typeof setTimeout>;
    prefetchPicture(uri).then(() => {
      if (!latest) return;
      put({ front: before, incoming: uri });
      afterTwoFrames(() => latest && put({ front: before, incoming: uri, shown: true }));
      covered = setTimeout(() => put({ front: uri }), durationNow.current + COVERED_MS);
    });
    return () => {
      latest = false;
      clearTimeout(covered);
    };
  }, [uri, durationNow]);

  const layers: Layer[] = [];
  if (slides.front) layers.push({ uri: slides.front, opacity: 1, duration: 0 });
  if (slides.incoming) layers.push({ uri: slides.incoming, opacity: slides.shown ? 1 : 0, duration });
  return layers;
};
