/*
 * Fills the part of a title's page where something to play is chosen, inside a section that sets
 * the page's margins.
 */
import type { ReactNode } from "react";
import type { Title } from "../../../../source/contract/titles";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { Seasons } from "../seasons/Seasons";
import { SourceVersions } from "../versions/SourceVersions";

type TitleContentsProps = { title: Title; episodeId?: string };

const Contents = ({ title, episodeId }: TitleContentsProps) => {
  const { phone } = useLayout();
  if (title.kind === "movie") return <SourceVersions title={title} />;
  // Only a series without any seasons waits; seasons already there are shown while the rest loads.
  // Once loading ends, an empty list goes to Seasons as well.
  if (title.seasons.length === 0 && title.loading) {
    return <Skeleton width="100%" height={phone ? 220 : 280} radius={24} />;
  }
  return <Seasons title={title} episodeId={episodeId} />;
};

/** What can be played: the versions of a film, or the seasons of a series. */
export const TitleContents = (props: TitleContentsProps) => (
  <Section>
    <Contents {...props} />
  </Section>
);

const Section = ({ children }: { children: ReactNode }) => {
  const { phone, gutter } = useLayout();
  // DetailsLoading keeps the same 24 or 40 above its second block, so change both together.
  return <Box style={{ paddingTop: phone ? 24 : 40, paddingHorizontal: gutter }}>{children}</Box>;
};
