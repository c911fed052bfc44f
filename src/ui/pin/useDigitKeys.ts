import { useEffect, useEffectEvent } from "react";
import { isTizenBuild } from "../metrics/platform";
import { registerTvKeys } from "../metrics/tizen";

/** Hears the digits of a keyboard, and the key that deletes; a television's remote has only the digits. */
export const useDigitKeys = (onDigit: (digit: string) => void, onDelete: () => void) => {
  const answer = useEffectEvent(({ key, repeat, ctrlKey, altKey, metaKey }: KeyboardEvent) => {
    if (repeat || ctrlKey || altKey || metaKey) return;
    if (/^\d$/.test(key)) onDigit(key);
    // There it stands for Back.
    else if (key === "Backspace" && !isTizenBuild()) onDelete();
  });
  useEffect(() => {
    registerTvKeys([..."0123456789"]);
    const listener = (event: KeyboardEvent) => answer(event);
    window.addEventListener("keydown", listener);
    return () => window.removeEventListener("keydown", listener);
  }, []);
};
