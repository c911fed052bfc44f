/*
 * Draws the strip of seasons and, under it, the episodes of the chosen one as a radio group. It
 * keeps no state: picks go back through pickSeason and pickEpisode, and the new selection comes
 * down as props.
 */
import type { Season, Title } from "../../../../source/contract/titles";
import { LongList } from "../../../../ui/grid/LongList";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { SeasonStrip } from "../seasons/SeasonStrip";
import { QuickEpisodeRow } from "./QuickEpisodeRow";
import type { QuickEpisodes } from "./useQuickEpisodes";

type QuickEpisodeListProps = { title: Title; season: Season; episodes: QuickEpisodes };

export const QuickEpisodeList = ({ title, season, episodes: quick }: QuickEpisodeListProps) => {
  const { phone } = useLayout();
  // While the list is still empty, selected can already be the series' next episode.
  const { episodes, loading, selected, pickSeason, pickEpisode } = quick;
  // Has to match what QuickEpisodeRow draws: the still, twice its padding and twice its border, so
  // 58 + 14 + 2 = 74 and 72 + 14 + 2 = 88.
  const rowHeight = phone ? 74 : 88;
  return (
    <>
      <SeasonStrip seasons={title.seasons} selectedId={season.id} onSelect={pickSeason} width={phone ? 84 : 104} />
      <Box role="radiogroup" aria-label={`${season.name} episodes`}>
        {episodes.length === 0 && loading && <Skeleton width="100%" height={rowHeight} />}
        <LongList
          name="quick episodes"
          items={episodes}
          rowHeight={rowHeight}
          gap={8}
          draw={(episode) => (
            <QuickEpisodeRow
              title={title}
              episode={episode}
              selected={episode.id === selected?.id}
              onSelect={() => pickEpisode(episode)}
            />
          )}
        />
      </Box>
    </>
  );
};
