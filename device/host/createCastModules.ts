/*
 * Plays the native side of the cast library with one fixed device. Calls are answered by promises,
 * while the start of a session and a new media status are also sent as events through `emit`. The
 * status of the last loaded film is the only state, shared by `loadMedia` and `getMediaStatus`.
 */
import type { Emit } from "./AppCalls";

const DEVICE = { deviceId: "living-room", friendlyName: "Living room", modelName: "Chromecast" };

/** Events are named by the module that sends them. */
const eventsOf = (...names: string[]) => Object.fromEntries(names.map((name) => [name, `cast:${name}`]));

const LISTENERS = { addListener: () => {}, removeListeners: () => {} };

/** A Chromecast in the room, which takes whatever it is sent. */
export const createCastModules = (emit: Emit) => {
  // Null until something is loaded, then replaced whole by each load.
  let status: object | null = null;
  return {
    RNGCCastContext: { ...LISTENERS, getCastState: async () => "notConnected" },
    RNGCDiscoveryManager: { ...LISTENERS, ...eventsOf("DEVICES_UPDATED"), getDevices: async () => [DEVICE] },
    RNGCSessionManager: {
      ...LISTENERS,
      ...eventsOf("SESSION_STARTED", "SESSION_START_FAILED", "SESSION_RESUMED", "SESSION_ENDING", "SESSION_ENDED"),
      getCurrentCastSession: async () => null,
      startSession: async () => {
        // The timer lets the caller's promise resolve before the event arrives. The name has to
        // match what `eventsOf` gives the app for SESSION_STARTED.
        setTimeout(() => emit("cast:SESSION_STARTED", { session: { id: "session" } }));
        return true;
      },
    },
    RNGCCastSession: { ...LISTENERS, getCastDevice: async () => DEVICE, getVolume: async () => 0.5 },
    RNGCRemoteMediaClient: {
      ...LISTENERS,
      ...eventsOf("MEDIA_STATUS_UPDATED", "MEDIA_PROGRESS_UPDATED"),
      getMediaStatus: async () => status,
      loadMedia: async ({ mediaInfo, startTime }: { mediaInfo: object; startTime: number }) => {
        // Playback is reported at once from the start time asked for, and the position doesn't
        // advance afterwards.
        status = { mediaInfo, playerState: "playing", streamPosition: startTime };
        setTimeout(() => emit("cast:MEDIA_STATUS_UPDATED", status));
      },
    },
  };
};
