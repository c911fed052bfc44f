import { useEffect, useRef, useState } from "react";
import { useLatest } from "../../../source/hooks/useLatest";

const SAVE_AFTER_MS = 450;

/**
 * A working copy of what is being built: each change shows at once, and is saved when there is a pause. What is still
 * to be saved when the builder closes is saved then.
 */
export const useDraft = <Value>(start: Value, save: (value: Value) => void, preview?: (value: Value) => void) => {
  const [value, setValue] = useState(start);
  const waiting = useRef<{ timer: ReturnType<typeof setTimeout>; value: Value }>(undefined);
  const latestSave = useLatest(save);

  const [saveWaiting] = useState(() => () => {
    if (!waiting.current) return;
    clearTimeout(waiting.current.timer);
    const unsaved = waiting.current.value;
    waiting.current = undefined;
    latestSave.current(unsaved);
  });
  useEffect(() => saveWaiting, [saveWaiting]);

  const update = (next: Value) => {
    setValue(next);
    preview?.(next);
    clearTimeout(waiting.current?.timer);
    waiting.current = { value: next, timer: setTimeout(saveWaiting, SAVE_AFTER_MS) };
  };
  return [value, update] as const;
};
