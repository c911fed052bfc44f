/*
 * Draws two skeletons where the panel and the versions of an episode will be, placed by the same
 * episodeArea that the real content uses.
 */
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { episodeArea } from "./episodeArea";

/** Stands where an episode's panel and versions will. */
export const EpisodeLoading = () => {
  const page = useLayout();
  // Shared numbers keep the panel from moving or changing its width when it takes the skeleton's
  // place.
  const { top, panelWidth } = episodeArea(page);
  return (
    <Box style={{ paddingTop: top, paddingHorizontal: page.gutter, gap: page.phone ? 24 : 40 }}>
      <Skeleton width={panelWidth} height={340} radius={24} />
      <Skeleton width="100%" height={200} radius={24} />
    </Box>
  );
};
