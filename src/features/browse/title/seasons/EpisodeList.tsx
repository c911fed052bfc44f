import type { RefObject } from "react";
import { StyleSheet } from "react-native";
import type { Season, Title } from "../../../../source/contract/titles";
import { useSeasonEpisodes } from "../../../../source/hooks/useSeasonEpisodes";
import { Glass } from "../../../../ui/kit/Glass";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { EpisodeRow } from "./EpisodeRow";
import { useDrawnRows } from "./useDrawnRows";
import { useEpisodeActions } from "./useEpisodeActions";
import { useShowOpenRow } from "./useShowOpenRow";

type EpisodeListProps = {
  title: Title;
  season: Season;
  nextId: string | undefined;
  openId: string | undefined;
  /** Whether the page has scrolled to the open row: it does so once. */
  hasShownOpen: RefObject<boolean>;
};

const MOST_SKELETONS = 6;

export const EpisodeList = ({ title, season, nextId, openId, hasShownOpen }: EpisodeListProps) => {
  const { phone } = useLayout();
  const { episodes, loading } = useSeasonEpisodes(title, season);
  const actions = useEpisodeActions(title, openId);
  const openPlace = episodes.findIndex(({ id }) => id === openId);
  const drawn = useDrawnRows(episodes.length, openPlace + 1);
  const openRow = useShowOpenRow(openPlace >= 0, hasShownOpen);

  if (episodes.length === 0 && !loading) return null;
  return (
    <Glass
      role="group"
      accessibilityLabel={`${season.name} episodes`}
      alpha={0.35}
      padding={phone ? 8 : 14}
      style={styles.panel}
    >
      {episodes.length === 0 &&
        Array.from({ length: Math.min(MOST_SKELETONS, season.episodeCount || 1) }, (_, place) => (
          <Skeleton key={place} width="100%" height={phone ? 81 : 116} radius={18} />
        ))}
      {episodes.slice(0, drawn).map((episode) => {
        const open = episode.id === openId;
        return (
          <EpisodeRow
            key={episode.id}
            refs={open ? openRow : undefined}
            title={title}
            episode={episode}
            upNext={episode.id === nextId}
            open={open}
            actions={actions}
          />
        );
      })}
    </Glass>
  );
};

const styles = StyleSheet.create({ panel: { gap: 8 } });
