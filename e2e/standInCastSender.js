// Answers as the published web sender does, with one receiver that plays whatever it is sent.
(() => {
  // The keys are the values of the event type constants below, which lets `addEventListener` use a
  // type directly as the key. A type without a list here would throw.
  const listeners = { state: [], session: [], player: [] };
  const tell = (kind, event = {}) => {
    for (const listener of listeners[kind]) listener(event);
  };
  // The one player that `new RemotePlayer()` hands out every time, so what the page writes to it
  // is seen here.
  const player = { isMediaLoaded: false, isPaused: false, volumeLevel: 0.4, currentTime: 0, duration: 0 };
  const record = () => ({});
  let session = null;
  // Collects the load requests in order, for a test to read from the page.
  window.castLoads = [];

  const start = () => {
    session = {
      getCastDevice: () => ({ friendlyName: "Den", modelName: "Chromecast" }),
      loadMedia: async (request) => {
        window.castLoads.push(request);
        const { media, currentTime } = request;
        Object.assign(player, { mediaInfo: media, currentTime, duration: 1200, isMediaLoaded: true, isPaused: false });
        tell("player");
      },
    };
    tell("session", { sessionState: "SESSION_STARTED" });
  };

  // Four ticks a second of 0.25 each keep step with real time: eight ticks are two seconds.
  setInterval(() => {
    if (!player.isMediaLoaded || player.isPaused) return;
    player.currentTime += 0.25;
    tell("player");
  }, 250);

  const context = {
    setOptions: record,
    getCastState: () => "NOT_CONNECTED",
    getCurrentSession: () => session,
    requestSession: async () => {
      // Set on the window by a test, this value is thrown and no session begins.
      if (window.refusesCast) throw window.refusesCast;
      start();
    },
    endCurrentSession: () => {
      // Cleared before the listeners hear of it, so one that asks for the session gets null.
      session = null;
      player.isMediaLoaded = false;
      tell("session", { sessionState: "SESSION_ENDED" });
    },
    addEventListener: (type, listener) => listeners[type].push(listener),
  };

  /** A type whose fields are its values, in this order. */
  const typed = (...names) =>
    class {
      constructor(...values) {
        // `new MediaInfo("a", "b")` gets `contentId` "a" and `contentType` "b"; a value left out
        // is undefined.
        for (const [place, name] of names.entries()) this[name] = values[place];
      }
    };

  window.chrome ??= {};
  window.chrome.cast = {
    AutoJoinPolicy: { ORIGIN_SCOPED: "origin_scoped" },
    Image: typed("url"),
    media: {
      DEFAULT_MEDIA_RECEIVER_APP_ID: "CC1AD845",
      MediaInfo: typed("contentId", "contentType"),
      GenericMediaMetadata: typed(),
      LoadRequest: typed("media"),
      Track: typed("trackId", "type"),
      StreamType: { BUFFERED: "BUFFERED" },
      TrackType: { TEXT: "TEXT" },
      TextTrackType: { SUBTITLES: "SUBTITLES" },
      HlsSegmentFormat: { FMP4: "fmp4" },
      HlsVideoSegmentFormat: { FMP4: "fmp4" },
    },
  };
  window.cast = {
    framework: {
      CastContext: { getInstance: () => context },
      CastContextEventType: { CAST_STATE_CHANGED: "state", SESSION_STATE_CHANGED: "session" },
      CastState: { NO_DEVICES_AVAILABLE: "NO_DEVICES_AVAILABLE" },
      SessionState: { SESSION_ENDING: "SESSION_ENDING", SESSION_ENDED: "SESSION_ENDED" },
      RemotePlayerEventType: { ANY_CHANGE: "player" },
      RemotePlayer: new Proxy(class {}, { construct: () => player }),
      RemotePlayerController: class {
        addEventListener = (type, listener) => listeners[type].push(listener);
        playOrPause = () => {
          player.isPaused = !player.isPaused;
          tell("player");
        };
        /**
         * The new time or volume already stands in the shared player, so it only has to be
         * announced.
         */
        seek = () => tell("player");
        setVolumeLevel = () => tell("player");
      },
    },
  };
  // Comes last, because the page may use `cast` and `chrome.cast` during this call. The page must
  // have defined the callback beforehand.
  window.__onGCastApiAvailable(true);
})();
