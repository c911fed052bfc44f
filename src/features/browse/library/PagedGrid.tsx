/*
 * Draws the loaded titles and, below them, either a failure with a retry or a button for more.
 * Paging itself belongs to `library`: the grid reports that the user nears the end, and both the
 * retry and the button call `more`. Meanwhile `useFreshTitles` fetches the drawn titles again and
 * hands them to `library.update`, which leads back to the grid through `paged`.
 */
import { type RefObject, useEffect, useRef } from "react";
import { idle } from "../../../platform/idle";
import { touches } from "../../../source/query/createQueryCache";
import { useSource } from "../../../source/SourceProvider";
import type { CardGridHandle } from "../../../ui/grid/CardGrid";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { useVisit } from "../../../ui/visit/visitContext";
import { MoreButton } from "../MoreButton";
import { PosterGrid } from "../PosterGrid";
import type { PagedLibrary } from "./createPagedLibrary";
import type { usePagedLibrary } from "./usePagedLibrary";

/** Lets the cards on screen follow what happens to their titles, here and elsewhere. The Source has them at hand. */
const useFreshTitles = (grid: RefObject<CardGridHandle | null>, library: PagedLibrary) => {
  const source = useSource();
  const isReturn = useVisit()?.isReturn;
  useEffect(() => {
    const refresh = () => {
      // Only what is drawn is asked for, not the whole loaded list. Without a grid or cards
      // nothing is asked, and after a failure the cards stay as they are.
      const ids = grid.current?.drawn();
      if (ids?.length) source.getTitles(ids).then(library.update, () => {});
    };
    // A page that is returned to may show old records, so it refreshes once, when there is idle
    // time.
    const forget = isReturn ? idle(refresh) : undefined;
    // The empty list names no topic of its own, so news about some other topic alone is passed
    // over.
    const unsubscribe = source.subscribe((topics) => touches(topics, []) && refresh());
    // Both have to end here, or a refresh could still run for a library that has been replaced.
    return () => {
      forget?.();
      unsubscribe();
    };
  }, [source, grid, library, isReturn]);
};

type PagedGridProps = {
  paged: ReturnType<typeof usePagedLibrary>;
  label: string;
  testID: string;
  moreTestID: string;
};

/** The titles of a view of the library. More of them load as the user comes near their end. */
export const PagedGrid = ({ paged, label, testID, moreTestID }: PagedGridProps) => {
  const { titles, total, loading, error, complete, library } = paged;
  const grid = useRef<CardGridHandle>(null);
  useFreshTitles(grid, library);
  return (
    <>
      <PosterGrid
        ref={grid}
        titles={titles}
        total={total}
        loading={loading}
        onNearEnd={library.nearEnd}
        label={label}
        testID={testID}
      />
      {error !== undefined && !loading ? (
        <LoadFailed
          inline={titles.length > 0}
          title={titles.length > 0 ? "Couldn't load more" : `${label} couldn't load`}
          error={error}
          onRetry={library.more}
        />
      ) : (
        !complete && !loading && titles.length > 0 && <MoreButton testID={moreTestID} onPress={library.more} />
      )}
    </>
  );
};
