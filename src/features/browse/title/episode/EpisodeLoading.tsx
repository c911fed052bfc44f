import { Skeleton } from "../../../../ui/kit/Skeleton";
import { TvScaled } from "../../../../ui/metrics/TvScaled";
import { Box } from "../../../../ui/primitives/Box";
import { usePageSize } from "../parts/usePageSize";
import { episodeArea } from "./episodeArea";

/** Stands where an episode's panel and versions will. */
export const EpisodeLoading = () => {
  const page = usePageSize();
  const { top, panelWidth } = episodeArea(page);
  return (
    <TvScaled>
      <Box style={{ paddingTop: top, paddingHorizontal: page.gutter, gap: page.phone ? 24 : 40 }}>
        <Skeleton width={panelWidth} height={340} radius={24} />
        <Skeleton width="100%" height={200} radius={24} />
      </Box>
    </TvScaled>
  );
};
