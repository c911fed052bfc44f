import type { VideoEvents, VideoHandle } from "./types";

/** What a native view is told by its properties. */
type NativeViewState = { paused: boolean; rate: number; volume: number; muted: boolean };

type NativeView = {
  events: VideoEvents;
  show(state: NativeViewState): void;
  seek(sec: number): void;
  /** Whether the user looks at another app. */
  isInBackground(): boolean;
};

/** Until it is loaded it waits, so that nothing of its beginning is heard when it goes on in the middle. */
export const FIRST_VIEW_STATE: NativeViewState = { paused: true, rate: 1, volume: 1, muted: false };

/** Between the end of buffering and the first picture the view neither buffers nor plays. */
export const PAUSE_CHECK_MS = 300;
/** Progress from before the first jump may still come in after it. */
const STALE_SEC = 1;

const NO_MEDIA = { currentTime: 0, duration: Number.NaN, videoWidth: 0, videoHeight: 0, reach: Number.NaN };

/** Makes a native video view, which is driven by properties, behave like a page's media element. */
export const createNativeVideo = ({ events, show, seek, isInBackground }: NativeView) => {
  let state = FIRST_VIEW_STATE;
  let media = NO_MEDIA;
  let startsAt = 0;
  /** Where it last had to wait. */
  let stoodAt = 0;
  let plays = false;
  let buffers = false;
  let hasEnded = false;
  let pauseCheck: ReturnType<typeof setTimeout> | undefined;

  const change = (changes: Partial<NativeViewState>) => {
    state = { ...state, ...changes };
    show(state);
  };
  const isLoaded = () => Number.isFinite(media.duration);
  const isStill = () => !plays && !buffers;

  const pausedOutside = () => {
    change({ paused: true });
    events.onPaused();
  };

  /** A view that stands still was paused by the system's controls or a headset's key, unless it goes on in a moment. */
  const checkPause = () => {
    clearTimeout(pauseCheck);
    // Timers may rest while the app is in the background, and the report about a pause shouldn't.
    if (isInBackground()) void Promise.resolve().then(() => isStill() && events.onMoving(false));
    pauseCheck = setTimeout(() => isStill() && pausedOutside(), PAUSE_CHECK_MS);
  };

  const handle: VideoHandle = {
    get currentTime() {
      return media.currentTime;
    },
    set currentTime(sec) {
      hasEnded = false;
      stoodAt = sec;
      media = { ...media, currentTime: sec };
      seek(sec);
    },
    get duration() {
      return media.duration;
    },
    get videoWidth() {
      return media.videoWidth;
    },
    get videoHeight() {
      return media.videoHeight;
    },
    get seekable() {
      const { reach } = media;
      return { length: Number.isFinite(reach) ? 1 : 0, end: () => reach };
    },
    get paused() {
      return state.paused;
    },
    get playbackRate() {
      return state.rate;
    },
    set playbackRate(rate) {
      change({ rate });
    },
    get volume() {
      return state.volume;
    },
    set volume(volume) {
      change({ volume });
    },
    get muted() {
      return state.muted;
    },
    set muted(muted) {
      change({ muted });
    },
    async play() {
      clearTimeout(pauseCheck);
      if (hasEnded) handle.currentTime = 0;
      change({ paused: false });
    },
    pause: () => change({ paused: true }),
  };

  return {
    handle,

    /** The view gets other media. */
    reopen() {
      clearTimeout(pauseCheck);
      media = NO_MEDIA;
      plays = false;
      hasEnded = false;
    },
    close: () => clearTimeout(pauseCheck),

    loaded(duration: number, videoWidth: number, videoHeight: number) {
      media = { currentTime: 0, duration, videoWidth, videoHeight, reach: duration };
      events.onLoaded();
      startsAt = media.currentTime;
      if (plays) events.onMoving(true);
    },
    /** `reach` is how far the playhead can be moved. */
    progressed(sec: number, reach = media.reach) {
      if (sec < startsAt - STALE_SEC) return;
      startsAt = 0;
      media = { ...media, currentTime: sec, reach };
      events.onPosition();
    },
    buffering(isBuffering: boolean) {
      buffers = isBuffering;
      events.onWaiting(isBuffering);
      if (isBuffering && isLoaded()) {
        // These players don't tell what comes. What has played by the next wait had come.
        events.onArrived?.(media.currentTime - stoodAt);
        stoodAt = media.currentTime;
      }
      if (!isBuffering) checkPause();
    },
    playing(isPlaying: boolean) {
      plays = isPlaying;
      if (!isLoaded()) return;
      startsAt = 0;
      if (!isPlaying) return checkPause();
      clearTimeout(pauseCheck);
      // The system's controls and a headset's key start it, too.
      if (state.paused) change({ paused: false });
      events.onMoving(true);
    },
    ended() {
      hasEnded = true;
      change({ paused: true });
      events.onEnded();
    },
    /** Headphones were pulled out, or another app took the sound. */
    interrupted: pausedOutside,
  };
};
