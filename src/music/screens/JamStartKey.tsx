/*
 * Shows a key that starts a Jam, or, once in one, a key without an action that tells the number of
 * members. The start reads the player's queue at the moment of the press rather than following it.
 */
import { useAudio } from "../../navigation/audio/useAudio";
import { count } from "../../navigation/usage/count";
import { useSource } from "../../source/SourceProvider";
import { Keycap } from "../../ui/kit/Keycap";
import type { KeySize } from "../../ui/kit/keyLook";
import { useLayout } from "../../ui/metrics/useLayout";
import { audio } from "../instances";

/** Begins a Jam with what plays, or else with the songs that the user likes. */
export const JamStartKey = ({ size = "md" }: { size?: KeySize }) => {
  const source = useSource();
  const { phone } = useLayout();
  // Undefined means that there is no Jam, which is what chooses between the two keys below.
  const members = useAudio(({ jam }) => jam?.members.length);

  const start = async () => {
    const { queue, current, position } = audio.store.getState();
    const songs = queue.filter(({ trackId }) => trackId);
    // Counted among the songs that have a track id, not in the whole queue: with [no id, B, C] and
    // C playing, the place is 1.
    const place = songs.findIndex(({ id }) => id === current?.id);
    const trackIds = songs.flatMap(({ trackId }) => trackId ?? []);
    // If the current item isn't among the songs, the place is -1, and the Jam begins at the first
    // song from its start.
    if (trackIds.length) await source.startJam(trackIds, Math.max(place, 0), place < 0 ? 0 : position);
    else await source.startJam((await source.getPlaylist("liked")).trackIds, 0, 0);
    // Reached only when the Jam has started; a rejection leaves the function earlier and is
    // swallowed by the key's handler.
    count("jam.start");
  };

  return members === undefined ? (
    <Keycap
      icon="headphones"
      label="Start a Jam"
      variant="primary"
      size={size}
      grow={phone}
      onPress={() => void start().catch(() => {})}
    />
  ) : (
    <Keycap icon="headphones" label={`In a Jam · ${members}`} selected size={size} grow={phone} />
  );
};
