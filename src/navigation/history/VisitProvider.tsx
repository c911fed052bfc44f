import { type ReactNode, useLayoutEffect, useState } from "react";
import { VisitContext } from "../../ui/visit/visitContext";
import type { ScreenMemory } from "./createScreenMemory";

type VisitProviderProps = {
  memory: ScreenMemory;
  /** How many entries of the history lie behind the screen. */
  depth: number;
  /** Tells the screen from every other. */
  screen: string;
  children: ReactNode;
};

/** Lets a screen begin as the user left it. It needs a key, since each entry of the history has a state of its own. */
export const VisitProvider = ({ memory, depth, screen, children }: VisitProviderProps) => {
  const [{ state, visit }] = useState(() => memory.visit(depth, screen));
  useLayoutEffect(() => {
    memory.enter(depth, screen, state);
    return () => memory.leave(depth, screen, state);
  }, [memory, depth, screen, state]);
  return <VisitContext value={visit}>{children}</VisitContext>;
};
