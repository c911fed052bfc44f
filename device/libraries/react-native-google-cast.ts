/** A Chromecast in the room: it takes what it is sent, and counts the seconds that it would have played. */
type Media = { contentUrl: string; customData?: object };
type Listener<Values extends unknown[]> = (...values: Values) => void;

/**
 * One list of listeners with its two ends: `listen` for the app, `tell` for the code below.
 */
const createEvent = <Values extends unknown[]>() => {
  const listeners = new Set<Listener<Values>>();
  return {
    listen(listener: Listener<Values>) {
      listeners.add(listener);
      return { remove: () => void listeners.delete(listener) };
    },
    tell(...values: Values) {
      // Goes over a copy, so listeners may remove themselves or add others without changing this
      // round.
      for (const listener of [...listeners]) listener(...values);
    },
  };
};

const DEVICE = { deviceId: "living-room", friendlyName: "Living room", modelName: "Chromecast" };
const LENGTH_SEC = 1200;

const changed = createEvent<[object | null]>();
const progressed = createEvent<[number, number]>();
const started = createEvent<[object]>();
const ended = createEvent<[object]>();

/**
 * This state belongs to the module: every client and session handed out shares it.
 */
let media: Media | undefined;
let position = 0;
let volume = 0.5;
let playerState = "idle";

/**
 * Undefined until something is loaded; callers turn that into null.
 */
const status = () => media && { mediaInfo: media, playerState, streamPosition: position };

/**
 * Every change of state goes through here, so the listeners hear of each with the full status.
 */
const play = async (state: string) => {
  playerState = state;
  changed.tell(status() ?? null);
};

// Runs from the import on, but counts only while playing. Started at 90, three ticks later it
// tells 93 of 1200 seconds.
setInterval(() => {
  if (playerState !== "playing") return;
  position += 1;
  progressed.tell(position, LENGTH_SEC);
}, 1000);

const client = {
  getMediaStatus: async () => status() ?? null,
  onMediaStatusUpdated: changed.listen,
  onMediaProgressUpdated: progressed.listen,
  async loadMedia({ mediaInfo, startTime }: { mediaInfo: Media; startTime: number }) {
    // Media and position are set before playing, because the status told there already contains
    // both.
    media = mediaInfo;
    position = startTime;
    await play("playing");
  },
  setActiveTrackIds: async () => {},
  play: () => play("playing"),
  pause: () => play("paused"),
  async seek(to: { position: number }) {
    position = to.position;
    // A jump is told at once, also while paused, when the clock tells nothing.
    progressed.tell(position, LENGTH_SEC);
  },
};

const session = {
  getClient: () => client,
  getCastDevice: async () => DEVICE,
  getVolume: async () => volume,
  async setVolume(level: number) {
    volume = level;
  },
};

let isConnected = false;

const sessions = {
  // Null until a session starts and again after it ends.
  getCurrentCastSession: async () => (isConnected ? session : null),
  async startSession() {
    isConnected = true;
    started.tell(session);
    return true;
  },
  async endCurrentSession() {
    isConnected = false;
    // Without media the status is null again. The volume outlasts the session, and the next load
    // sets the position.
    media = undefined;
    playerState = "idle";
    ended.tell(session);
  },
  onSessionStarted: started.listen,
  onSessionEnded: ended.listen,
  onSessionStartFailed: () => {},
  onSessionResumed: () => {},
  onSessionEnding: () => {},
};

export default {
  getCastState: async () => "notConnected",
  getDiscoveryManager: () => ({
    getDevices: async () => [DEVICE],
    // The one device is fixed, so the listener is never called.
    onDevicesUpdated: () => {},
    startDiscovery: async () => {},
  }),
  getSessionManager: () => sessions,
};
