import { useState } from "react";
import { useRouter } from "../../../../navigation/Router";
import type { Episode, Title } from "../../../../source/contract/titles";
import { useLatest } from "../../../../source/hooks/useLatest";

/** What the rows of a series' episodes can do. The answer stays the same record: a change of route redraws no row. */
export const useEpisodeActions = (title: Title, openId: string | undefined) => {
  const { navigate } = useRouter();
  const latest = useLatest({ navigate, id: title.id, openId });

  const [actions] = useState(() => ({
    /** Opens the episode's row, or closes it. The address tells which one is open. */
    toggle(episode: Episode) {
      const { navigate, id, openId } = latest.current;
      navigate({ name: "title", id, episodeId: episode.id === openId ? undefined : episode.id }, { replace: true });
    },
    showDetails(episode: Episode) {
      const { navigate, id } = latest.current;
      navigate({ name: "episode", id, episodeId: episode.id });
    },
    play(episode: Episode) {
      const { navigate, id } = latest.current;
      navigate({ name: "play", id, episodeId: episode.id });
    },
  }));
  return actions;
};

export type EpisodeActions = ReturnType<typeof useEpisodeActions>;
