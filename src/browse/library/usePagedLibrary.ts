import { useEffect, useMemo, useSyncExternalStore } from "react";
import { onRefresh } from "../../navigation/refresh/refreshSignal";
import { useRetry } from "../../source/hooks/useRetry";
import { useSource } from "../../source/SourceProvider";
import { createPagedLibrary } from "./createPagedLibrary";
import type { LibraryView } from "./libraryPages";

/** One view of the library, loaded as far as the user has come. It rests until it is `enabled`. */
export const usePagedLibrary = (view: LibraryView, enabled = true) => {
  const source = useSource();
  const key = JSON.stringify([view.kind, view.sort, view.genres, view.anime]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key tells one view from another
  const library = useMemo(() => createPagedLibrary(source, view), [source, key]);
  const state = useSyncExternalStore(library.subscribe, library.state);

  useEffect(() => {
    if (!enabled) return;
    library.reload();
    const stopFollowing = onRefresh(library.reload);
    return () => {
      stopFollowing();
      library.stop();
    };
  }, [library, enabled]);

  useRetry({ ...state, data: state.total, reload: library.more });
  return { ...state, library };
};
