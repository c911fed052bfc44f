import { StyleSheet } from "react-native";
import type { Season, Title } from "../../../../source/contract/titles";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { SeasonStrip } from "../seasons/SeasonStrip";
import { useDrawnRows } from "../seasons/useDrawnRows";
import { QuickEpisodeRow } from "./QuickEpisodeRow";
import type { QuickEpisodes } from "./useQuickEpisodes";

type QuickEpisodeListProps = { title: Title; season: Season; episodes: QuickEpisodes };

export const QuickEpisodeList = ({ title, season, episodes: quick }: QuickEpisodeListProps) => {
  const { phone } = useLayout();
  const { episodes, loading, selected, pickSeason, pickEpisode } = quick;
  const drawn = useDrawnRows(episodes.length, episodes.findIndex(({ id }) => id === selected?.id) + 1);
  return (
    <>
      <SeasonStrip seasons={title.seasons} selectedId={season.id} onSelect={pickSeason} width={phone ? 84 : 104} />
      <Box role="radiogroup" aria-label={`${season.name} episodes`} style={styles.list}>
        {episodes.length === 0 && loading && <Skeleton width="100%" height={88} />}
        {episodes.slice(0, drawn).map((episode) => (
          <QuickEpisodeRow
            key={episode.id}
            title={title}
            episode={episode}
            selected={episode.id === selected?.id}
            onSelect={() => pickEpisode(episode)}
          />
        ))}
      </Box>
    </>
  );
};

const styles = StyleSheet.create({ list: { gap: 8 } });
