/*
 * Drives casting in the browser by adding the sender's script to the page and keeping its
 * framework, player and controller in `ready`. The script is fetched by `loadGoogleCastNow`,
 * either directly or, unless the connection is constrained, some time after the page has loaded.
 * Its callback leads to `begin` or `giveUp`. Position, volume and play state aren't stored here
 * but read from the remote player at each question, and the sender's events tell listeners to ask
 * again.
 */
import { createSignal } from "../../lib/createSignal";
import { constrainedConnection } from "../constrainedConnection";
import { idle } from "../idle";
import { DEFAULT_RECEIVER_NAME, markerIn, toLevel, toPercent } from "./castValues";
import type { GoogleCast } from "./types";
import { webLoadRequest } from "./webLoadRequest";
import type { CastFramework, ChromeCast, RemotePlayer, RemotePlayerController, SenderPage } from "./webSender";

/**
 * One entry stands for all receivers, because the browser's own dialog lets the user pick. Its id
 * plays no part when a session is requested.
 */
const TARGET = {
  id: "googlecast",
  name: "Chromecast or Google TV",
  detail: "Chrome shows the devices on your network",
};

/** Home has been drawn by then, and its pictures have come. */
const AFTER_LOAD_MS = 4000;

const isChromium = () => "chrome" in globalThis && /Chrome|CriOS|Edg\//.test(navigator.userAgent);

/**
 * A missing value, NaN or text that is no number becomes 0, while "12.5" becomes 12.5.
 */
const secondsOf = (value: unknown) => Number(value) || 0;

/**
 * The `load` event doesn't come again for a page that is already complete, so waiting for it then
 * would never end.
 */
const afterLoad = (run: () => void) => {
  if (document.readyState === "complete") run();
  else addEventListener("load", run, { once: true });
};

/** What the sender has put into the page, once it is ready. */
type Ready = { framework: CastFramework; types: ChromeCast; player: RemotePlayer; controller: RemotePlayerController };

/** Google Cast through the published web sender. Without its address, there is none. */
export const createWebCast = (senderAddress: string): GoogleCast => {
  const page = globalThis as SenderPage;
  const changes = createSignal();
  // Without an address it starts as `unavailable`, which both ways of loading turn away, so no
  // script is added.
  let availability: "idle" | "loading" | "ready" | "unavailable" = senderAddress ? "idle" : "unavailable";
  let ready: Ready | undefined;
  let hasReceivers = false;
  /** The session still exists, but nothing is to be seen of it any more. */
  let ending = false;
  // Keeps repeated calls of `loadGoogleCast` from queuing more than one timer. It doesn't hold
  // back `loadGoogleCastNow`.
  let asked = false;

  const giveUp = () => {
    availability = "unavailable";
    changes.tell();
  };

  const begin = (framework: CastFramework, types: ChromeCast) => {
    const context = framework.CastContext.getInstance();
    const { CastContextEventType, CastState, SessionState } = framework;
    context.setOptions({
      receiverApplicationId: types.media.DEFAULT_MEDIA_RECEIVER_APP_ID,
      autoJoinPolicy: types.AutoJoinPolicy.ORIGIN_SCOPED,
    });
    // Reads the state from the context rather than from an event, so it also serves for the first
    // look at the end of `begin`.
    const look = () => {
      hasReceivers = context.getCastState() !== CastState.NO_DEVICES_AVAILABLE;
      changes.tell();
    };
    context.addEventListener(CastContextEventType.CAST_STATE_CHANGED, look);
    context.addEventListener(CastContextEventType.SESSION_STATE_CHANGED, ({ sessionState = "" }) => {
      // Worked out anew with each event, so a session that starts after another has ended is
      // visible again.
      ending = [SessionState.SESSION_ENDING, SessionState.SESSION_ENDED].includes(sessionState);
      changes.tell();
    });
    const player = new framework.RemotePlayer();
    const controller = new framework.RemotePlayerController(player);
    controller.addEventListener(framework.RemotePlayerEventType.ANY_CHANGE, () => changes.tell());
    ready = { framework, types, player, controller };
    availability = "ready";
    look();
  };

  // Only a call in `idle` goes on, so the delayed call does nothing when a user's wish to cast has
  // already begun the loading.
  const loadGoogleCastNow = () => {
    if (availability !== "idle") return;
    if (!isChromium()) {
      availability = "unavailable";
      return;
    }
    availability = "loading";
    // Has to be in place before the script is added, because the sender calls it by this name once
    // it has loaded.
    page.__onGCastApiAvailable = (available) => {
      const framework = page.cast?.framework;
      const types = page.chrome?.cast;
      // A positive answer still counts as a failure if either namespace is absent.
      if (available && framework && types) begin(framework, types);
      else giveUp();
    };
    const script = document.createElement("script");
    script.async = true;
    script.src = `${senderAddress}?loadCastFramework=1`;
    script.onerror = giveUp;
    document.head.append(script);
  };

  // The framework keeps a single context, so it is fetched at each use. Until `begin` has run,
  // this is undefined.
  const context = () => ready?.framework.CastContext.getInstance();
  const session = () => (ending ? null : (context()?.getCurrentSession() ?? null));

  // Null without a session, while one is ending, and before the sender is ready.
  const googleCastStatus = () => {
    const device = session()?.getCastDevice();
    if (!device || !ready) return null;
    const { player } = ready;
    const mediaLoaded = player.isMediaLoaded === true;
    return {
      deviceName: device.friendlyName || DEFAULT_RECEIVER_NAME,
      positionSec: secondsOf(player.currentTime),
      durationSec: secondsOf(player.duration),
      playing: mediaLoaded && !player.isPaused,
      volume: toPercent(player.volumeLevel ?? 0),
      mediaLoaded,
    };
  };

  return {
    loadGoogleCast() {
      if (availability !== "idle" || asked) return;
      asked = true;
      // Whoever pays for data, or waits for them, has the sender when the list of receivers opens.
      if (constrainedConnection()) return;
      afterLoad(() => setTimeout(() => idle(loadGoogleCastNow), AFTER_LOAD_MS));
    },
    loadGoogleCastNow,
    // Already true before the sender is loaded, so casting can be offered early. It turns false if
    // the loading fails.
    googleCastPossible: () => availability !== "unavailable" && isChromium(),
    googleCastTargets: () => (availability === "ready" && hasReceivers ? [TARGET] : []),

    async requestGoogleCastSession() {
      if (availability !== "ready") throw new Error("Google Cast isn't available in this browser.");
      // What this rejects with, such as the code for a closed list of devices, reaches the caller
      // unchanged.
      await context()?.requestSession();
      return session()?.getCastDevice().friendlyName || DEFAULT_RECEIVER_NAME;
    },

    async loadOnGoogleCast(load) {
      const current = context()?.getCurrentSession();
      if (!current || !ready) throw new Error("Not connected to a Cast device.");
      // The sender can resolve with an error code instead of rejecting, so a code is turned into a
      // thrown error.
      const refusal = await current.loadMedia(webLoadRequest(ready.types, load));
      if (refusal) throw new Error(`The Cast device refused the video (${refusal}).`);
    },

    googleCastStatus,

    runningGoogleCastSession() {
      const status = googleCastStatus();
      const device = session()?.getCastDevice();
      if (!status || !device) return null;
      const { deviceName, mediaLoaded } = status;
      const marker = mediaLoaded ? markerIn(ready?.player.mediaInfo?.customData) : null;
      // The sender's type leaves `modelName` open, so only a string is passed on. Otherwise
      // `false` is spread, which adds no field.
      const model = typeof device.modelName === "string" && { modelName: device.modelName };
      return { deviceName, status, marker, ...model };
    },

    googleCastControl: {
      togglePlay: () => ready?.controller.playOrPause(),
      seek(sec) {
        if (!ready) return;
        // The controller sends what the player object holds, so the position is written first and
        // `seek` then passes it on. `setVolume` takes the same two steps.
        ready.player.currentTime = sec;
        ready.controller.seek();
      },
      setVolume(volume) {
        if (!ready) return;
        ready.player.volumeLevel = toLevel(volume);
        ready.controller.setVolumeLevel();
      },
      stop() {
        // Hides the session at once, before the sender's own event tells of the end.
        ending = true;
        context()?.endCurrentSession(true);
      },
    },

    onCastChange: changes.listen,
  };
};
