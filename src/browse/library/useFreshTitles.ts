import { type RefObject, useEffect } from "react";
import { touches } from "../../source/query/topics";
import { useSource } from "../../source/SourceProvider";
import type { CardGridHandle } from "../../ui/grid/CardGrid";
import type { PagedLibrary } from "./createPagedLibrary";

/** Lets the cards on screen follow what happens to their titles. The Source has them at hand. */
export const useFreshTitles = (grid: RefObject<CardGridHandle | null>, library: PagedLibrary) => {
  const source = useSource();
  useEffect(
    () =>
      source.subscribe((topics) => {
        const ids = touches(topics, []) ? grid.current?.drawn() : undefined;
        if (ids?.length) source.getTitles(ids).then(library.update, () => {});
      }),
    [source, grid, library],
  );
};
