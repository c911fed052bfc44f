import { useEffect, useEffectEvent } from "react";
import { addRemoteListener } from "../press/remoteKeys";

/** Hears the digits of a television's remote, each as it is let go. */
export const useDigitKeys = (onDigit: (digit: string) => void, _onDelete: () => void) => {
  const tell = useEffectEvent(onDigit);
  useEffect(() => {
    const listener = addRemoteListener(({ eventType, eventKeyAction }) => {
      if (eventKeyAction !== 0 && /^\d$/.test(eventType)) tell(eventType);
    });
    return () => listener.remove();
  }, []);
};
