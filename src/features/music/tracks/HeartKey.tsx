/*
 * Draws a heart straight from the song's own favorite flag and keeps no state. After a press it
 * looks the same until the caller passes a track with the new flag, and a failed request is
 * dropped without a message.
 */
import type { Track } from "../../../source/contract/music";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";

type HeartKeyProps = {
  track: Track;
  /** Without the song's name, where only one is shown. */
  alone?: boolean;
};

export const HeartKey = ({ track: { id, name, favorite }, alone = false }: HeartKeyProps) => {
  const source = useSource();
  const verb = favorite ? "Unlike" : "Like";
  return (
    <Keycap
      icon="heart"
      size="sm"
      name={`heart ${id}`}
      selected={favorite}
      accessibilityLabel={alone ? verb : `${verb} ${name}`}
      onPress={() => void source.setTrackFavorite(id, !favorite).catch(() => {})}
    />
  );
};
