/*
 * Offers one key with two faces: it starts a Jam, or, while one is running, shows the number of
 * members and leads to it. A start takes the songs from the player or from the liked playlist, has
 * the server open the Jam, and then goes to the Jam tab of the player.
 */
import { useState } from "react";
import { useRouter } from "../../../navigation/Router";
import { count } from "../../../navigation/usage/count";
import { useAudio } from "../../../source/audio/useAudio";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import type { KeySize } from "../../../ui/kit/keyLook";
import { useLayout } from "../../../ui/metrics/useLayout";
import { audio } from "../instances";
import { useTellFailure } from "../useTellFailure";
import { jamStart } from "./jamStart";
import { useJamAccess } from "./useJamAccess";

/** Every member gets the whole queue with each of its changes. */
const MOST_LIKED = 500;

/** Begins a Jam with what plays, or else with the songs that the user likes. */
const useStartJam = () => {
  const source = useSource();
  const { navigate } = useRouter();
  return async () => {
    // The store is read at the press and not at render, so the Jam begins where the player is now.
    // The liked songs are fetched just when jamStart gives nothing; of 1200 liked songs, the first
    // 500 are taken.
    const { trackIds, index, sec } = jamStart(audio.store.getState()) ?? {
      trackIds: (await source.getPlaylist("liked")).trackIds.slice(0, MOST_LIKED),
      index: 0,
      sec: 0,
    };
    // A rejection here ends the function, so a failed start is neither counted nor followed by a
    // change of page.
    await source.startJam(trackIds, index, sec);
    count("jam.start");
    navigate({ name: "now-playing", tab: "jam" });
  };
};

export const JamStartKey = ({ size = "md" }: { size?: KeySize }) => {
  const { phone } = useLayout();
  const { navigate } = useRouter();
  // Undefined means that there is no Jam, which is why the checks below compare with undefined and
  // not with falsiness.
  const members = useAudio(({ jam }) => jam?.members.length);
  const access = useJamAccess();
  const startJam = useStartJam();
  const tellFailure = useTellFailure();
  const [starting, setStarting] = useState(false);

  const start = async () => {
    setStarting(true);
    // The failure is handled within the await, so the line after it runs in either case and the
    // key can be pressed again.
    await startJam().catch(tellFailure);
    setStarting(false);
  };
  // Somebody already in a Jam keeps the key, even without the right to start one.
  if (members === undefined && !access.start) return null;
  return members === undefined ? (
    <Keycap
      icon="headphones"
      label="Start a Jam"
      name="jam"
      variant="primary"
      size={size}
      grow={phone}
      disabled={starting}
      onPress={() => void start()}
    />
  ) : (
    <Keycap
      icon="headphones"
      label={`In a Jam · ${members}`}
      name="jam"
      selected
      size={size}
      grow={phone}
      onPress={() => navigate({ name: "now-playing", tab: "jam" })}
    />
  );
};
