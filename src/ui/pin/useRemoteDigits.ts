import { useEffect, useEffectEvent } from "react";
import { addRemoteListener } from "../press/remoteKeys";

/** Hears the digit keys of a native TV's remote, each as it is let go. */
export const useRemoteDigits = (onDigit: (digit: string) => void) => {
  const tell = useEffectEvent(onDigit);
  useEffect(() => {
    const listener = addRemoteListener(({ eventType, eventKeyAction }) => {
      if (eventKeyAction !== 0 && /^\d$/.test(eventType)) tell(eventType);
    });
    return () => listener.remove();
  }, []);
};
