/*
 * Gives the pages of collections their common frame and turns a query's answer into one of three
 * things: the content, a skeleton or a failure with a way to retry. The caller's function draws
 * the content and is called only with data.
 */
import type { ReactNode } from "react";
import { CoverPageSkeleton } from "../../../cards/CoverPageSkeleton";
import { isGone } from "../../../lib/isGone";
import { Page } from "../../../navigation/Page";
import { PageMiddle } from "../../../navigation/PageMessage";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useRetry } from "../../../source/hooks/useRetry";
import type { QueryResult } from "../../../source/query/useQuery";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import type { SkeletonProps } from "../../../ui/kit/skeletonProps";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { MusicBackButton } from "./MusicBackButton";

type CollectionPageProps<Data> = {
  /** "album" */
  what: string;
  answer: QueryResult<Data>;
  /**
   * Missing, like the cover, as long as the caller has no data to read it from.
   */
  name?: string;
  cover?: string;
  /** What stands in the cover's place while the page loads. */
  skeleton: SkeletonProps;
  /** Draws what has loaded. */
  children: (data: Data) => ReactNode;
};

/** The page of an album, an artist or a playlist. */
export const CollectionPage = <Data,>({ what, answer, name, cover, skeleton, children }: CollectionPageProps<Data>) => {
  const { phone } = useLayout();
  const pageTop = usePageTop();
  useRetry(answer);
  const { error } = answer;
  // Of what was deleted elsewhere, nothing stays.
  const data = isGone(error) ? undefined : answer.data;
  // Data goes before an error, so a reload that fails leaves the loaded page standing. Without
  // data, no error means that it is still loading. Something deleted lost its data just above and
  // so ends at the failure.
  return (
    <Page name={name} testID={`${what}-screen`} glow={cover}>
      {data !== undefined && <Box style={{ paddingTop: pageTop, gap: phone ? 24 : 34 }}>{children(data)}</Box>}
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
