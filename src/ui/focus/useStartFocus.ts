import { useEffect, useRef, useState } from "react";

/**
 * For a screen that decides late which part takes the first focus: answers the first id that isn't null, for one frame.
 * A part that turns up later would otherwise take the focus from a user who has moved on.
 */
export const useStartFocus = <Id extends string>(id: Id | null): Id | null => {
  const [first, setFirst] = useState(id);
  // Nothing is drawn anew when the frame is over: it only counts for parts that turn up later.
  const over = useRef(false);
  if (first === null && id !== null) setFirst(id);

  useEffect(() => {
    if (first === null) return;
    const frame = requestAnimationFrame(() => {
      over.current = true;
    });
    return () => cancelAnimationFrame(frame);
  }, [first]);

  return over.current ? null : first;
};
