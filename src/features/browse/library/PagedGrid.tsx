import { useRef } from "react";
import type { CardGridHandle } from "../../../ui/grid/CardGrid";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { MoreButton } from "../MoreButton";
import { PosterGrid } from "../PosterGrid";
import { useFreshTitles } from "./useFreshTitles";
import type { usePagedLibrary } from "./usePagedLibrary";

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
        <LoadFailed inline title="Couldn't load more" error={error} onRetry={library.more} />
      ) : (
        !complete && !loading && titles.length > 0 && <MoreButton testID={moreTestID} onPress={library.more} />
      )}
    </>
  );
};
