import { useCallback, useRef, useSyncExternalStore } from "react";
import type { Source } from "../contract/Source";
import { keepEqual } from "../query/keepEqual";
import { useSource } from "../SourceProvider";

/** What the Source can tell at once, drawn again only when it reads differently. `read` answers a new record. */
export function useSourceValue<T>(read: (source: Source) => T): T {
  const source = useSource();
  const last = useRef<T | undefined>(undefined);
  const subscribe = useCallback((redraw: () => void) => source.subscribe(redraw), [source]);
  return useSyncExternalStore(subscribe, () => {
    last.current = keepEqual(last.current, read(source));
    return last.current;
  });
}
