/*
 * Keeps the records behind the drawn cards current: it asks the source for the titles the grid has
 * drawn and passes the answer to the library's `update`, which tells its listeners only if a
 * record came out different. This runs when the source reports a change that `touches` accepts.
 */
import { type RefObject, useEffect } from "react";
import { idle } from "../../../platform/idle";
import { touches } from "../../../source/query/topics";
import { useSource } from "../../../source/SourceProvider";
import type { CardGridHandle } from "../../../ui/grid/CardGrid";
import { useVisit } from "../../../ui/visit/visitContext";
import type { PagedLibrary } from "./createPagedLibrary";

/** Lets the cards on screen follow what happens to their titles, here and elsewhere. The Source has them at hand. */
export const useFreshTitles = (grid: RefObject<CardGridHandle | null>, library: PagedLibrary) => {
  const source = useSource();
  const isReturn = useVisit()?.isReturn;
  useEffect(() => {
    const refresh = () => {
      // Read at each call, so the ids follow the scrolling.
      const ids = grid.current?.drawn();
      if (ids?.length) source.getTitles(ids).then(library.update, () => {});
    };
    // On a return the titles may have changed while nobody listened here.
    const forget = isReturn ? idle(refresh) : undefined;
    const unsubscribe = source.subscribe((topics) => touches(topics, []) && refresh());
    return () => {
      forget?.();
      unsubscribe();
    };
  }, [source, grid, library, isReturn]);
};
