/*
 * Lists the episodes of one season, with at most one row open. It loads the episodes, works out
 * which listed row is the open one, and hands the shared actions to the rows. The refs for
 * scrolling and focus go to the open row alone. While nothing has loaded yet, skeletons of the
 * same height stand in for the rows.
 */
import type { RefObject } from "react";
import type { Episode, Season, Title } from "../../../../source/contract/titles";
import { useSeasonEpisodes } from "../../../../source/hooks/useSeasonEpisodes";
import { entryOf } from "../../../../source/isSameEpisode";
import { LongList } from "../../../../ui/grid/LongList";
import { Glass } from "../../../../ui/kit/Glass";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { EpisodeRow } from "./EpisodeRow";
import { useEpisodeActions } from "./useEpisodeActions";
import { useShowOpenRow } from "./useShowOpenRow";

type EpisodeListProps = {
  title: Title;
  season: Season;
  nextId: string | undefined;
  /** The episode whose row is open. A card may have named it by another version, which no season lists. */
  openedId: string | undefined;
  opened: Episode | null;
  /** Whether the page has scrolled to the open row: it does so once. */
  hasShownOpen: RefObject<boolean>;
};

const MOST_SKELETONS = 6;
/**
 * Used for the panel and for the long list inside it, so skeletons and real rows are spaced alike.
 */
const GAP = 8;

export const EpisodeList = ({ title, season, nextId, openedId, opened, hasShownOpen }: EpisodeListProps) => {
  const { phone } = useLayout();
  const { episodes, loading } = useSeasonEpisodes(title, season);
  // The opened episode is first matched to an entry of this season, whose id may differ from the
  // one that was asked for. If there is no match, or no episode is known, the given id is used as
  // it is.
  const openId = (opened && entryOf(episodes, opened)?.id) ?? openedId;
  const actions = useEpisodeActions(title, openId);
  const openRow = useShowOpenRow(
    episodes.some(({ id }) => id === openId),
    hasShownOpen,
  );
  // This is the height of a closed row: the still, 63 or 99, plus 8 of padding and 1 of border on
  // both sides, so 81 or 117. It has to follow changes to the row or its summary.
  const rowHeight = phone ? 81 : 117;

  // This return stands after the hooks, which must run in the same order on every render.
  if (episodes.length === 0 && !loading) return null;
  // An unknown or zero episode count still gives one skeleton; 3 gives three and 20 is cut to six.
  return (
    <Glass
      role="group"
      accessibilityLabel={`${season.name} episodes`}
      alpha={0.35}
      padding={phone ? 8 : 14}
      style={{ gap: GAP }}
    >
      {episodes.length === 0 &&
        Array.from({ length: Math.min(MOST_SKELETONS, season.episodeCount || 1) }, (_, place) => (
          <Skeleton key={place} width="100%" height={rowHeight} radius={18} />
        ))}
      <LongList
        name="episodes"
        items={episodes}
        openId={openId}
        rowHeight={rowHeight}
        gap={GAP}
        draw={(episode) => {
          const open = episode.id === openId;
          return (
            <EpisodeRow
              refs={open ? openRow : undefined}
              title={title}
              episode={episode}
              upNext={episode.id === nextId}
              open={open}
              actions={actions}
            />
          );
        }}
      />
    </Glass>
  );
};
