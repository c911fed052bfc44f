import { type RefObject, useEffect, useRef } from "react";
import { arrowKeys } from "../spatial/direction";

/** Whether the user has moved the focus since this was drawn. */
export const useMovedOn = (): RefObject<boolean> => {
  const hasMoved = useRef(false);
  useEffect(() => {
    const note = ({ key }: KeyboardEvent) => {
      if (arrowKeys[key]) hasMoved.current = true;
    };
    window.addEventListener("keydown", note, { capture: true });
    return () => window.removeEventListener("keydown", note, { capture: true });
  }, []);
  return hasMoved;
};
