import { clamp } from "../../lib/clamp";
import { failureReason } from "../../lib/failureReason";
import { tryAgain } from "../../lib/tryAgain";
import { wait } from "../../lib/wait";
import { count } from "../../navigation/usage/count";
import { type AirPlay, CAST_CANCELLED, type GoogleCast } from "../../platform/receivers/types";
import type { CastCommand, CastDevice } from "../../source/contract/cast";
import type { Source } from "../../source/contract/Source";
import type { CastMedia, CastState, Steered } from "./CastState";
import { notStarted } from "./castTexts";
import type { CastStore } from "./createCastStore";
import { isSameReceiver, playHere } from "./fixedDevices";
import type { GoogleCastPlayback } from "./google/createGoogleCastPlayback";

type CastParts = {
  cast: CastStore;
  google: GoogleCast;
  airPlay: AirPlay;
  googlePlayback: GoogleCastPlayback;
};

const CREDITS_SEC = 30;
/** A player tells the server that it has stopped. */
const STOPS_WITHIN_MS = 2000;
/** After the server's restart, a device may take half a minute to come back. */
const STOP_AGAIN_MS = Array<number>(12).fill(1000);

/** What the next receiver plays: what was asked for last, or what plays already. */
const mediaOf = ({ pending, title, episodeId, positionSec, durationSec }: CastState): CastMedia | null =>
  pending ?? (title && { title, episodeId, positionSec, durationSec });

const started = ({ title, episodeId, positionSec = 0, durationSec }: CastMedia): Partial<CastState> => ({
  title,
  episodeId,
  positionSec,
  durationSec,
  playing: true,
  sentAt: Date.now(),
  hasPlayed: false,
  outOfSight: false,
  ended: false,
  askedAt: {},
});

/** Connects receivers and steers them. What is asked for shows at once; what the receiver makes of it follows. */
export const createCastControls = (source: Source, { cast, google, airPlay, googlePlayback }: CastParts) => {
  const { getState, setState } = cast.useCast;
  const { googleCastControl } = google;

  const isConnected = (device: CastDevice) => getState().device?.id === device.id;

  const playOnGoogleCast = async (media: CastMedia) => {
    await googlePlayback.playOnGoogleCast(source, media);
    count("cast.start");
  };

  const connectGoogleCast = async (picked: CastDevice, media: CastMedia | null, playsHere: boolean) => {
    const connecting = { name: picked.name, titleId: playsHere ? undefined : media?.title.id };
    setState({ connecting });
    // The user may pick another receiver while this one is still being asked.
    const isOvertaken = () => getState().connecting !== connecting;
    try {
      const name = await google.requestGoogleCastSession(picked.id);
      if (media) await playOnGoogleCast(media);
      if (!isOvertaken())
        setState({ device: { ...picked, name }, connecting: undefined, ...(media && started(media)) });
    } catch (error) {
      if (isOvertaken()) return;
      setState({ device: null, connecting: undefined, playing: false, ...(!playsHere && media) });
      if (error !== CAST_CANCELLED) cast.showNotice(notStarted(picked.name, failureReason(error)));
    }
  };

  const connectSession = async (device: CastDevice, media: CastMedia | null) => {
    setState({ device, startFailure: undefined, connecting: undefined, ...(media && started(media)) });
    if (!media) return;
    const { title, episodeId, positionSec } = media;
    try {
      await source.castPlay(device.id, { titleId: title.id, episodeId, positionSec });
      count("cast.start");
    } catch (error) {
      if (isConnected(device)) setState({ startFailure: error });
    }
  };

  /** The receiver is still connected, and has put the film away. */
  const playAgain = async (device: CastDevice, media: CastMedia) => {
    if (device.protocol === "session") return connectSession(device, media);
    setState(started(media));
    try {
      await playOnGoogleCast(media);
    } catch (error) {
      setState({ playing: false, ended: true });
      cast.showNotice(notStarted(device.name, failureReason(error)));
    }
  };

  const command = (name: CastCommand, value?: number) => {
    const { device, ended } = getState();
    if (device?.protocol !== "session") return;
    // What plays there now, if anything, is somebody else's.
    if (ended && name !== "volume") return;
    source.castCommand(device.id, name, value).catch((error) => {
      // The server doesn't know the device any more.
      if (error?.status === 404 && isConnected(device)) cast.missReceiver();
    });
  };

  const isOnGoogleCast = () => getState().device?.protocol === "googlecast";

  /**
   * Ends the film on another app of the user's: left there, it would bring back its old place whenever somebody closes it.
   * While the server restarts nobody hears of that, so it is said until the film is gone. A long pause the server forgets,
   * and the film stands there all the same.
   */
  const stopSession = () => {
    const { device, title, episodeId, ended } = getState();
    if (device?.protocol !== "session") return;
    const stop = async () => {
      // What plays there now, if anything, is somebody else's.
      if (ended && (await source.getCastState(device.id)) !== "idle") return;
      await source.castCommand(device.id, "stop");
      await wait(STOPS_WITHIN_MS);
      const told = await source.getCastState(device.id);
      if (told === "gone" || (told !== "idle" && told.itemId === (episodeId ?? title?.id)))
        throw new Error("It plays on.");
    };
    tryAgain(stop, { pausesMs: STOP_AGAIN_MS, mayPass: () => !isConnected(device) }).catch(() => {});
  };

  const stopThere = () => {
    if (isOnGoogleCast()) googleCastControl.stop();
    else stopSession();
  };

  const show = (asked: Partial<Steered>) => {
    const now = Object.fromEntries(Object.keys(asked).map((name) => [name, Date.now()]));
    setState(({ askedAt }) => ({ ...asked, askedAt: { ...askedAt, ...now } }));
  };

  /** Answers what the player goes on to show, if anything plays. `playsHere` tells that it shows that already. */
  const connect = (device: CastDevice, playsHere = false): { titleId: string; episodeId?: string } | null => {
    cast.closePicker();
    if (device.protocol === "airplay") {
      airPlay.showAirPlayPicker();
      return null;
    }
    if (device.protocol === "local") {
      if (isOnGoogleCast()) googleCastControl.stop();
      setState({ device: null, connecting: undefined, playing: false });
      return null;
    }
    const media = mediaOf(getState());
    const showing = media && { titleId: media.title.id, episodeId: media.episodeId };
    const { pending, ended, device: connected } = getState();
    // What plays there already would begin anew.
    if (device.protocol === "session" && isConnected(device) && !pending && !ended) return showing;
    // Google Cast leaves one receiver for the next by itself.
    const isLeft = !isConnected(device) && !(isOnGoogleCast() && device.protocol === "googlecast");
    if (isLeft && !pending) stopThere();
    setState({ pending: null });
    // A browser asks for no second session beside one that runs.
    if (pending && connected?.protocol === "googlecast" && isSameReceiver(device, connected))
      void playAgain(connected, pending);
    else if (device.protocol === "googlecast") void connectGoogleCast(device, media, playsHere);
    else void connectSession(device, media);
    return showing;
  };

  return {
    connect,

    /** The film goes on here. */
    takeBack() {
      stopSession();
      connect(playHere());
    },

    stop() {
      stopThere();
      setState({ device: null, title: null, playing: false });
    },

    togglePlay() {
      const { playing, ended, device } = getState();
      const media = mediaOf({ ...getState(), pending: null });
      if (ended && media && device) {
        const isOver = media.durationSec - (media.positionSec ?? 0) < CREDITS_SEC;
        void playAgain(device, isOver ? { ...media, positionSec: 0 } : media);
        return;
      }
      if (isOnGoogleCast()) googleCastControl.togglePlay();
      else command(playing ? "pause" : "unpause");
      show({ playing: !playing });
    },

    seek(sec: number) {
      const positionSec = clamp(sec, 0, getState().durationSec || Number.POSITIVE_INFINITY);
      if (isOnGoogleCast()) googleCastControl.seek(positionSec);
      else command("seek", positionSec);
      show({ positionSec });
    },

    setVolume(wanted: number) {
      const volume = clamp(wanted, 0, 100);
      if (isOnGoogleCast()) googleCastControl.setVolume(volume);
      else command("volume", volume);
      show({ volume });
    },
  };
};
