import { createContext, useContext, useEffect, useEffectEvent } from "react";

/** What a screen still has to do when it is left. */
export type Farewell = () => Promise<void>;

/** Without a router nobody leaves. */
export const FarewellContext = createContext<(farewell: Farewell | undefined) => void>(() => {});

/** Keeps the screen up until `farewell` is done, whichever way leads to another, the browser's own Back included. */
export const useBeforeLeaving = (farewell: Farewell, enabled = true) => {
  const register = useContext(FarewellContext);
  const now = useEffectEvent(farewell);
  useEffect(() => {
    if (!enabled) return;
    register(() => now());
    return () => register(undefined);
  }, [enabled, register]);
};
