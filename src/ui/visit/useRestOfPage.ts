import { startTransition, useEffect, useLayoutEffect, useState } from "react";
import { listenToPage } from "../../platform/page";
import { onTV } from "../metrics/platform";
import { SCROLLED } from "./keptScroll";
import { useVisit } from "./visitContext";

/**
 * Whether to draw what stands below a page's first view. That is on screen before the rest is drawn, from when it is
 * `shown`. A page that begins further down needs all of it at once, unless what is drawn first reaches down `asFar`.
 */
export const useRestOfPage = (shown = true, asFar = false) => {
  const kept = useVisit()?.kept;
  const [drawn, setDrawn] = useState(() => !asFar && Number(kept?.get(SCROLLED) ?? 0) > 0);
  useEffect(() => {
    if (!shown) return;
    const draw = () => setDrawn(true);
    // The first frame gives a television's focus, and shows what has been drawn. A remote's keys may lead on at once, and
    // have to wait for the rest.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => (onTV() ? draw() : startTransition(draw)));
    });
    return () => cancelAnimationFrame(frame);
  }, [shown]);

  const waits = shown && !drawn;
  useLayoutEffect(() => {
    // A key that was pressed during the first drawing comes before the next frame. The rest is drawn before it leads on.
    if (waits && onTV()) return listenToPage("keydown", () => setDrawn(true), true);
  }, [waits]);
  return drawn;
};
