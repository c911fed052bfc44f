import { type ReactNode, useLayoutEffect, useState } from "react";
import { VisitContext } from "../ui/place/visitContext";
import type { Places } from "./createPlaces";

type PlaceProviderProps = {
  places: Places;
  /** How many entries of the history lie behind the screen. */
  depth: number;
  /** Tells the screen from every other. */
  screen: string;
  children: ReactNode;
};

/** Lets a screen begin as the user left it. It needs a key, since each entry of the history has a place of its own. */
export const PlaceProvider = ({ places, depth, screen, children }: PlaceProviderProps) => {
  const [{ place, visit }] = useState(() => places.visit(depth, screen));
  useLayoutEffect(() => {
    places.enter(depth, screen, place);
    return () => places.leave(depth, screen, place);
  }, [places, depth, screen, place]);
  return <VisitContext value={visit}>{children}</VisitContext>;
};
