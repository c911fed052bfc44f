import { type ReactNode, type RefObject, useRef } from "react";
import { CoverPageSkeleton } from "../../../cards/CoverPageSkeleton";
import { Page } from "../../../navigation/Page";
import { PageMiddle } from "../../../navigation/PageMessage";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useRetry } from "../../../source/hooks/useRetry";
import type { QueryResult } from "../../../source/query/useQuery";
import type { CardGridHandle } from "../../../ui/grid/CardGrid";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import type { SkeletonProps } from "../../../ui/kit/skeletonProps";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { MusicBackButton } from "./MusicBackButton";

type CollectionPageProps<Data> = {
  /** "album" */
  what: string;
  answer: QueryResult<Data>;
  name?: string;
  cover?: string;
  /** What stands in the cover's place while the page loads. */
  skeleton: SkeletonProps;
  /** Draws what has loaded. The list of songs hears of the page's scrolling by `songs`. */
  children: (data: Data, songs: RefObject<CardGridHandle | null>) => ReactNode;
};

/** The page of an album, an artist or a playlist. */
export const CollectionPage = <Data,>({ what, answer, name, cover, skeleton, children }: CollectionPageProps<Data>) => {
  const { phone } = useLayout();
  const pageTop = usePageTop();
  const songs = useRef<CardGridHandle>(null);
  useRetry(answer);
  const { data, error } = answer;
  return (
    <Page name={name} testID={`${what}-screen`} glow={cover} onScroll={() => songs.current?.follow()}>
      {data !== undefined && <Box style={{ paddingTop: pageTop, gap: phone ? 24 : 34 }}>{children(data, songs)}</Box>}
      {data === undefined &&
        (error === undefined ? (
          <CoverPageSkeleton back={<MusicBackButton />} cover={skeleton} />
        ) : (
          <PageMiddle>
            <LoadFailed level={1} title={`This ${what} couldn't load`} error={error} onRetry={answer.reload}>
              <MusicBackButton />
            </LoadFailed>
          </PageMiddle>
        ))}
    </Page>
  );
};
