import { useEffect, useRef } from "react";

/** For what ends later than the screen that began it. */
export const useStillShown = () => {
  const shown = useRef(true);
  useEffect(() => {
    shown.current = true;
    return () => {
      shown.current = false;
    };
  }, []);
  return shown;
};
