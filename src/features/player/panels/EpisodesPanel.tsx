/*
 * Shows the episodes of the season that have media and opens the list near the one that is
 * playing. Pressing a row navigates to that episode in place of the current screen, so episodes
 * don't pile up in the history.
 */
import { hasMedia } from "../../../cards/titleRules";
import { useRouter } from "../../../navigation/Router";
import { LongList } from "../../../ui/grid/LongList";
import { usePlayer } from "../usePlayer";
import { EPISODE_ROW_HEIGHT, EpisodeRow } from "./EpisodeRow";
import { PanelFrame } from "./PanelFrame";
import { PanelList } from "./PanelList";

const GAP = 8;

/** The season that plays, as far as it is out. */
export const EpisodesPanel = () => {
  const { navigate } = useRouter();
  const { played, seasonEpisodes } = usePlayer();
  const { title, episodeId } = played;
  const episodes = seasonEpisodes.filter(hasMedia);
  // Counted in the filtered list, since those are the rows drawn. For the sixth row, `above` is 4
  // and the list opens at 4 * (79 + 8) = 348.
  const above = Math.max(0, episodes.findIndex(({ id }) => id === episodeId) - 1);
  return (
    <PanelFrame label="Episodes" width={460} tallest={520}>
      <PanelList heading="EPISODES" gap={GAP} openAt={above * (EPISODE_ROW_HEIGHT + GAP)}>
        <LongList
          name="episodes"
          items={episodes}
          openId={episodeId}
          rowHeight={EPISODE_ROW_HEIGHT}
          gap={GAP}
          draw={(episode) => (
            <EpisodeRow
              episode={episode}
              playing={episode.id === episodeId}
              onPress={() => navigate({ name: "play", id: title.id, episodeId: episode.id }, { replace: true })}
            />
          )}
        />
      </PanelList>
    </PanelFrame>
  );
};
