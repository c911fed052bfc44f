import type { GoogleCast } from "../../../platform/receivers/types";
import type { Source } from "../../../source/contract/Source";
import type { CastStore } from "../createCastStore";
import type { GoogleCastPlayback } from "./createGoogleCastPlayback";

/** Keeps the state in step with a Google Cast session, and takes up one that runs already. Answers how to end it. */
export const followGoogleCast = (source: Source, cast: CastStore, google: GoogleCast, playback: GoogleCastPlayback) => {
  const { getState, setState } = cast.useCast;
  let stopped = false;
  let adopting = false;
  /** A page that was reloaded still has to find the session that it knows of. */
  let rejoining = getState().device?.protocol === "googlecast" && !google.runningGoogleCastSession();

  const mirror = () => {
    if (getState().device?.protocol !== "googlecast") return;
    const status = google.googleCastStatus();
    if (!status) return setState(rejoining ? { playing: false, ended: true } : { device: null, playing: false });
    const { positionSec, durationSec, playing, volume, mediaLoaded } = status;
    setState((shown) => ({
      // A receiver that has put the film away tells of no place any more.
      ...(mediaLoaded && { positionSec }),
      durationSec: durationSec || shown.durationSec,
      playing,
      volume,
      hasPlayed: shown.hasPlayed || mediaLoaded,
      ended: shown.hasPlayed && !mediaLoaded,
    }));
  };

  const adopt = async () => {
    const isTaken = () => (getState().device && !rejoining) || getState().connecting;
    if (adopting || isTaken() || !google.runningGoogleCastSession()) return;
    adopting = true;
    const found = await playback.adoptGoogleCastSession(source).catch(() => null);
    adopting = false;
    if (!found || stopped || isTaken()) return;
    rejoining = false;
    const { device, title, episodeId, status } = found;
    const { positionSec, durationSec, playing, volume, mediaLoaded: hasPlayed } = status;
    setState({ device, title, episodeId, positionSec, durationSec, playing, volume, hasPlayed, ended: false });
  };

  const follow = () => {
    mirror();
    void adopt();
  };
  if (rejoining) google.loadGoogleCastNow();
  else google.loadGoogleCast();
  const unsubscribe = google.onCastChange(follow);
  follow();
  return () => {
    stopped = true;
    unsubscribe();
  };
};
