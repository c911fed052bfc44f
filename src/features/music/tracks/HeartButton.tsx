/*
 * Shows whether a song is liked and lets a press change it. The liked state is read from the
 * source, passes through the optimistic toggle, and comes back as the value that both the key's
 * look and its spoken label use.
 */
import { useOptimisticToggle } from "../../../cards/buttons/useOptimisticToggle";
import type { Track } from "../../../source/contract/music";
import { useSourceValue } from "../../../source/hooks/useSourceValue";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import { useTellFailure } from "../useTellFailure";

type HeartButtonProps = {
  track: Track;
  /** Without the song's name, where only one is shown. */
  alone?: boolean;
};

export const HeartButton = ({ track, alone = false }: HeartButtonProps) => {
  const { id, name } = track;
  const source = useSource();
  const tellFailure = useTellFailure();
  const isLiked = useSourceValue((source) => source.isLiked(track));
  // A row of TrackList stays when its song changes, so this can meet another song than before; the
  // id says which one the toggle is about. Failures go to tellFailure.
  const [on, toggle] = useOptimisticToggle(isLiked, (next) => source.setTrackFavorite(id, next), id, tellFailure);
  const verb = on ? "Unlike" : "Like";
  return (
    <Keycap
      icon="heart"
      size="sm"
      name={`heart ${id}`}
      selected={on}
      accessibilityLabel={alone ? verb : `${verb} ${name}`}
      onPress={toggle}
    />
  );
};
