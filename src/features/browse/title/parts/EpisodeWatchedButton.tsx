import type { Episode } from "../../../../source/contract/titles";
import { useSource } from "../../../../source/SourceProvider";
import { Keycap } from "../../../../ui/kit/Keycap";
import type { KeySize } from "../../../../ui/kit/keyLook";

type EpisodeWatchedButtonProps = {
  episode: Pick<Episode, "id" | "watched">;
  size: KeySize;
  /** Tells the button from others beside it: "episode 4". */
  name?: string;
};

/** Marks an episode as watched or not. It changes once the server has taken that, and stays as it is when that fails. */
export const EpisodeWatchedButton = ({ episode: { id, watched }, size, name }: EpisodeWatchedButtonProps) => {
  const source = useSource();
  return (
    <Keycap
      name={["watched", name].filter(Boolean).join(" ")}
      icon="check"
      size={size}
      selected={watched}
      accessibilityLabel={["Mark", name, watched ? "unwatched" : "watched"].filter(Boolean).join(" ")}
      onPress={() => void source.setEpisodeWatched(id, !watched).catch(() => {})}
    />
  );
};
