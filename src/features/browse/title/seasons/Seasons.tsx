/*
 * Draws a strip of a title's seasons, with the episodes of one of them below it. `useShownSeason`
 * settles which one, from the id picked on the strip, the open episode and the next one. The
 * season it returns then selects the tile and feeds the episode list and both optional parts, so
 * they agree on what is shown.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import { nextEpisode } from "../../../../cards/titleRules";
import { useFeatureParts } from "../../../../navigation/parts/useFeatureParts";
import type { Title } from "../../../../source/contract/titles";
import { useEpisode } from "../../../../source/hooks/useEpisode";
import { FocusTrap } from "../../../../ui/focus/FocusTrap";
import { useLineWays } from "../../../../ui/focus/useLineWays";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { useKept } from "../../../../ui/visit/useKept";
import { useVisit } from "../../../../ui/visit/visitContext";
import { EpisodeList } from "./EpisodeList";
import { SeasonStrip } from "./SeasonStrip";
import { useShownSeason } from "./useShownSeason";

type SeasonsProps = {
  title: Title;
  /** The episode whose row is open. */
  episodeId?: string;
};

/** The seasons of a series, and the episodes of the one that is chosen. */
export const Seasons = ({ title, episodeId }: SeasonsProps) => {
  const { phone } = useLayout();
  const ways = useLineWays();
  const { SeasonDownloadLine, MissingEpisodes } = useFeatureParts();
  const [pickedId, setPickedId] = useKept<string | undefined>("season", undefined);
  // Held here, above the keyed list, so that it outlives the remount that comes with another
  // season. It starts as true on a return visit, and as false where there is no visit at all.
  const hasShownOpen = useRef(useVisit()?.isReturn === true);
  const opened = useEpisode(episodeId);
  const next = nextEpisode(title);
  // A pick outranks the open episode: with season 3 picked and an episode of season 1 open, season
  // 3 shows.
  const season = useShownSeason(title, pickedId, { opened, next });
  // Stands after all the hooks, which React needs in the same order at each render.
  if (!season) return null;

  return (
    <Box style={styles.section}>
      <FocusTrap ways={ways}>
        <SeasonStrip
          seasons={title.seasons}
          selectedId={season.id}
          onSelect={({ id }) => setPickedId(id)}
          width={phone ? 92 : 124}
        />
      </FocusTrap>
      {SeasonDownloadLine && <SeasonDownloadLine title={title} season={season} />}
      <EpisodeList
        // Never one season's episodes under another's name.
        key={season.id}
        title={title}
        season={season}
        nextId={next?.id}
        openedId={episodeId}
        opened={opened}
        hasShownOpen={hasShownOpen}
      />
      {MissingEpisodes && <MissingEpisodes title={title} seasonNumber={season.number} />}
    </Box>
  );
};

const styles = StyleSheet.create({ section: { gap: 20 } });
