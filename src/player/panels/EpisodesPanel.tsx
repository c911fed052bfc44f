import { hasMedia } from "../../cards/titleRules";
import { useRouter } from "../../navigation/Router";
import type { Episode } from "../../source/contract/titles";
import type { AnchorRect } from "../../ui/overlays/anchor";
import { EPISODE_ROW_HEIGHT, EpisodeRow } from "./EpisodeRow";
import { PanelFrame } from "./PanelFrame";
import { PanelList } from "./PanelList";

type EpisodesPanelProps = {
  anchor: AnchorRect | null;
  titleId: string;
  episodeId?: string;
  episodes: readonly Episode[];
};

const GAP = 8;

/** The season that plays, as far as it is out. */
export const EpisodesPanel = ({ anchor, titleId, episodeId, ...season }: EpisodesPanelProps) => {
  const { navigate } = useRouter();
  const episodes = season.episodes.filter(hasMedia);
  const above = Math.max(0, episodes.findIndex(({ id }) => id === episodeId) - 1);
  return (
    <PanelFrame anchor={anchor} label="Episodes" width={460} tallest={520}>
      <PanelList heading="EPISODES" gap={GAP} openAt={above * (EPISODE_ROW_HEIGHT + GAP)}>
        {episodes.map((episode) => (
          <EpisodeRow
            key={episode.id}
            episode={episode}
            playing={episode.id === episodeId}
            onPress={() => navigate({ name: "play", id: titleId, episodeId: episode.id }, { replace: true })}
          />
        ))}
      </PanelList>
    </PanelFrame>
  );
};
