import { useRouter } from "../../../navigation/Router";
import { count } from "../../../navigation/usage/count";
import { useSource } from "../../../source/SourceProvider";
import { audio } from "../instances";
import { jamStart } from "./jamStart";

/** Every member gets the whole queue with each of its changes. */
const MOST_LIKED = 500;

/** Begins a Jam with what plays, or else with the songs that the user likes. */
export const useStartJam = () => {
  const source = useSource();
  const { navigate } = useRouter();
  return async () => {
    const { trackIds, index, sec } = jamStart(audio.store.getState()) ?? {
      trackIds: (await source.getPlaylist("liked")).trackIds.slice(0, MOST_LIKED),
      index: 0,
      sec: 0,
    };
    await source.startJam(trackIds, index, sec);
    count("jam.start");
    navigate({ name: "now-playing", tab: "jam" });
  };
};
