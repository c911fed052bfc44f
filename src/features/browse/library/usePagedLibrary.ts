import { useEffect, useMemo, useRef, useSyncExternalStore } from "react";
import { useRetry } from "../../../source/hooks/useRetry";
import { useSource } from "../../../source/SourceProvider";
import { useVisit } from "../../../ui/visit/visitContext";
import { createPagedLibrary, type PagedLibrary } from "./createPagedLibrary";
import type { LibraryView } from "./libraryPages";

type Held = { key: string; library: PagedLibrary };

/** The list of a view. Whoever comes back to the screen finds the one that they left, with all that had been loaded. */
const useLibraryOf = (view: LibraryView) => {
  const source = useSource();
  const kept = useVisit()?.kept;
  const key = JSON.stringify([view.kind, view.sort, view.genres, view.anime]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key tells one view from another
  return useMemo(() => {
    const held = kept?.get("library") as Held | undefined;
    if (held?.key === key) return held.library;
    const library = createPagedLibrary(source, view);
    kept?.set("library", { key, library });
    return library;
  }, [source, key, kept]);
};

/** One view of the library, loaded as far as the user has come. It rests until it is `enabled`. */
export const usePagedLibrary = (view: LibraryView, enabled = true) => {
  const source = useSource();
  const library = useLibraryOf(view);
  const state = useSyncExternalStore(library.subscribe, library.state);
  const isBack = useRef(useVisit()?.isReturn === true);

  useEffect(() => {
    if (!enabled) return;
    if (isBack.current) library.resume();
    else library.reload();
    isBack.current = false;
    const stopFollowing = source.subscribe((topics) => topics.includes("library") && void library.renew());
    return () => {
      stopFollowing();
      library.stop();
    };
  }, [source, library, enabled]);

  useRetry({ ...state, data: state.total, reload: library.more });
  return { ...state, library };
};
