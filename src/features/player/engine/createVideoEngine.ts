import { createStore } from "zustand/vanilla";
import { clamp } from "../../../lib/clamp";
import { createSignal } from "../../../lib/createSignal";
import { connectivity } from "../../../platform/connectivity";
import { getSessionSound, setSessionSound } from "../../../platform/video/sessionSound";
import { startPlaying } from "../../../platform/video/startPlaying";
import type { VideoEvents, VideoHandle } from "../../../platform/video/types";
import type { Refused } from "../../../source/contract/playback";
import { afterBreak } from "../../../source/playbackRules/afterBreak";
import { createPaceWatch } from "./createPaceWatch";
import { getSessionSpeed } from "./sessionSpeed";
import { REOPENED, START, type VideoStatus } from "./VideoStatus";

export type VideoNotice =
  /** The picture has begun to move, for the first time or again. */
  | { type: "playing" }
  | { type: "ended" }
  /** It comes slower than it plays: only so much of a second in each. No `pace`: the server makes it no faster. */
  | { type: "slow"; pace?: number }
  /** Somebody has gone where nothing of it is loaded. */
  | { type: "jump" }
  /** It should be fetched and started anew: the engine has tried what it can. `refused`: not as it was. */
  | { type: "retry"; refused?: Refused };

export type VideoEngineWishes = {
  /** It starts with sound or not at all. */
  withSound?: boolean;
  canAutoRetry?: boolean;
  /** The server converts the picture while it plays. */
  isMade?: boolean;
  /** What the device can't decode may be had converted. */
  canConvert?: boolean;
  /** Where to begin, in seconds. The length is not a number until it is known. */
  startAt(durationSec: number): number | undefined;
};

const DID_NOT_START = "This version didn't start. The source may not be ready yet.";
const WENT_NO_FURTHER = "It can't be played any further. The connection may have been lost.";
const RETRY_MS = 2500;
/** A playhead at the very end would end the video. */
const END_MARGIN_SEC = 0.25;
/** A playhead that moves this far at once was sought. */
const SEEK_SEC = 2;
const AUDIBLE = 0.6;
/** What comes too slowly plays for a few seconds between its waits. */
const CALM_MS = 30_000;
/** How long a seek has the page to itself: what is drawn over the picture would hold it up. */
const PICTURE_FIRST_MS = 40;

/** Some streams show their last moments a second time, and grow longer by them than their list said. */
const MOST_OVERRUN_SEC = 5;
/** The rest is rounding. */
const LEAST_OVERRUN_SEC = 0.5;

/** What a phone's player has loaded is unknown. It keeps little of what has been seen, and some of what comes. */
const NEAR_SEC = 15;

const holds = ({ buffered, currentTime }: VideoHandle, sec: number) => {
  if (!buffered) return Math.abs(sec - currentTime) < NEAR_SEC;
  for (let part = 0; part < buffered.length; part += 1) {
    if (buffered.start(part) <= sec && sec <= buffered.end(part)) return true;
  }
  return false;
};

/** Some networks send whole files alone. */
const cannotJump = ({ seekable }: VideoHandle) =>
  seekable !== undefined && seekable.length > 0 && seekable.end(seekable.length - 1) === 0;

/** One that is opened anew stands at 0 until it has loaded, wherever its film was. */
const tellsPlace = ({ duration, readyState }: VideoHandle) => Number.isFinite(duration) && readyState !== 0;

const inside = (sec: number, durationSec: number) => Math.max(0, Math.min(sec, durationSec - END_MARGIN_SEC));

/** Plays one video and knows where it stands. `wishes` answers what holds at the moment. */
export const createVideoEngine = (url: string, wishes: () => VideoEngineWishes) => {
  const position = wishes().startAt(Number.NaN) ?? 0;
  const store = createStore<VideoStatus>(() => ({ ...START, ...getSessionSound(), url, position }));
  const changes = createSignal();
  const notices = createSignal<VideoNotice>();
  const videoRef: { current: VideoHandle | null } = { current: null };
  const { getState: status, setState: set } = store;
  let hasLoaded = false;
  /** How far somebody has moved on before there was anything to seek in. */
  let skippedSec = 0;
  /** Where it last began to play, or broke off. */
  let takenUpSec = position;
  let hasRetried = false;
  /** It has broken off at its end, which nobody need know, but can't be played again as it is. */
  let isSpent = false;
  let retry: ReturnType<typeof setTimeout> | undefined;
  /** Begun with each picture that moves, and over with the next wait. */
  let calm: ReturnType<typeof setTimeout> | undefined;
  let pictureDue: ReturnType<typeof setTimeout> | undefined;

  const paceWatch = createPaceWatch((pace) => {
    set({ slow: true });
    notices.tell({ type: "slow", pace });
  }, connectivity.check);
  const expectStream = () => paceWatch.begin(wishes().isMade === true);
  const watchWaiting = ({ buffering, wanted }: VideoStatus) => paceWatch.setWaiting(buffering && wanted);
  watchWaiting(status());
  store.subscribe(watchWaiting);
  store.subscribe(() => pictureDue ?? changes.tell());

  const stopCalm = () => {
    clearTimeout(calm);
    calm = undefined;
  };

  const letPictureCome = () => {
    pictureDue ??= setTimeout(() => {
      pictureDue = undefined;
      changes.tell();
    }, PICTURE_FIRST_MS);
  };

  const fail = () => set({ buffering: false, failed: hasLoaded ? WENT_NO_FURTHER : DID_NOT_START });

  const stopRetry = () => {
    clearTimeout(retry);
    retry = undefined;
  };

  const start = async () => {
    const video = videoRef.current;
    if (!video) return;
    const result = await startPlaying(video, { withSound: wishes().withSound === true });
    if (result === "interrupted") return;
    set({ refused: result === "refused" });
    if (result === "playing") set({ blocked: false });
    if (result === "muted") set({ muted: true, blocked: true });
    if (result === "refused" || result === "failed") set({ playing: false, wanted: false });
  };

  const setSound = (volume: number, muted: boolean) => {
    const sound = { volume, muted };
    setSessionSound(sound);
    set({ ...sound, blocked: false });
    if (videoRef.current) Object.assign(videoRef.current, sound);
  };

  const playAnew = (position: number) => {
    set({ position, buffering: true });
    notices.tell({ type: "retry" });
  };

  const firstSec = (durationSec: number) => {
    const sec = wishes().startAt(durationSec);
    return skippedSec === 0 ? sec : inside((sec ?? 0) + skippedSec, durationSec);
  };

  const moveTo = (video: VideoHandle, sec: number) => {
    takenUpSec = sec;
    video.currentTime = sec;
    set({ position: sec });
  };

  const events: VideoEvents = {
    onLoaded() {
      const video = videoRef.current;
      if (!video) return;
      const { position, wanted } = status();
      if (wishes().canConvert && cannotJump(video)) return notices.tell({ type: "retry", refused: "jumps" });
      const startSec = hasLoaded ? position : firstSec(video.duration);
      hasLoaded = true;
      set({ duration: video.duration });
      Object.assign(video, getSessionSound(), { playbackRate: getSessionSpeed() });
      if (startSec !== undefined) moveTo(video, startSec);
      if (wanted) void start();
    },
    onPosition() {
      const video = videoRef.current;
      if (!video || !tellsPlace(video)) return;
      const { duration, position, buffering } = status();
      const isOver = video.currentTime > duration && video.duration - duration < MOST_OVERRUN_SEC;
      if (isOver && video.duration - video.currentTime > LEAST_OVERRUN_SEC) video.currentTime = video.duration;
      // Some browsers say that they wait, and never that they play again.
      const moved = video.currentTime - position;
      // The browser's and the system's own controls seek, too.
      if (Math.abs(moved) >= SEEK_SEC) expectStream();
      const runs = buffering && !video.paused && moved > 0 && moved < SEEK_SEC;
      set({ position: isOver ? duration : video.currentTime, ...(runs && { buffering: false }) });
    },
    onMoving(moving) {
      if (!moving) return set({ playing: false });
      stopRetry();
      set({ playing: true, wanted: true, buffering: false, failed: undefined });
      calm ??= setTimeout(() => set({ slow: false }), CALM_MS);
      notices.tell({ type: "playing" });
    },
    onPaused() {
      paceWatch.end();
      set({ playing: false, wanted: false });
    },
    onArrived: (sec) => paceWatch.arrived(sec / getSessionSpeed(), videoRef.current?.buffered === undefined),
    onWaiting(buffering) {
      if (buffering) stopCalm();
      const video = videoRef.current;
      // What it moves from here on, it moves by itself.
      const stood = buffering && video && tellsPlace(video) && { position: video.currentTime };
      set({ buffering, ...stood });
    },
    onSound() {
      const video = videoRef.current;
      if (!video) return;
      const { volume, muted } = video;
      set({ volume, muted, blocked: muted && status().blocked });
    },
    onEnded() {
      set({ playing: false, wanted: false });
      notices.tell({ type: "ended" });
    },
    onOver() {
      set({ buffering: false });
      if (!isSpent) events.onEnded();
      isSpent = true;
    },
    onFailed(undecodable = false) {
      const { position: sec, duration } = status();
      // Once the last part has come, the player knows better than the server where it ends.
      const durationSec = Math.min(duration, videoRef.current?.duration || duration);
      const converted = wishes().canConvert !== true;
      const next = afterBreak({ sec, fromSec: takenUpSec, durationSec, undecodable, converted });
      takenUpSec = sec;
      if (next === "ended") return events.onOver?.();
      if (next === "convert") {
        stopRetry();
        set({ buffering: true });
        return notices.tell({ type: "retry", refused: "media" });
      }
      if (retry) return;
      if (hasRetried || !wishes().canAutoRetry) return fail();
      hasRetried = true;
      set({ buffering: true });
      retry = setTimeout(() => {
        retry = undefined;
        notices.tell({ type: "retry" });
      }, RETRY_MS);
    },
  };

  return {
    videoRef,
    events,
    status,
    onChange: changes.listen,
    playhead: { sec: () => status().position, onMove: changes.listen },
    onNotice: notices.listen,
    /** To be called when somebody begins to watch, and when nobody does any more. */
    open: expectStream,
    close() {
      stopCalm();
      paceWatch.end();
      stopRetry();
    },

    cancelRetry() {
      if (!retry) return;
      stopRetry();
      fail();
    },

    /** Where to go on after a restart; undefined while the video hasn't been anywhere yet. */
    place: () => (hasLoaded ? status().position : undefined),

    /** The page was left and comes back: the browser has stopped its video without a word. */
    resume() {
      if (status().wanted) void start();
    },

    /** The same video comes from another address now, and goes on where it stands. */
    reopen(url: string) {
      if (url === status().url) return;
      stopRetry();
      expectStream();
      set({ url, ...REOPENED });
    },

    togglePlay() {
      if (isSpent) return playAnew(0);
      const wanted = !status().wanted;
      set({ wanted, ...(!wanted && { playing: false }) });
      if (wanted) void start();
      else videoRef.current?.pause();
    },

    seek(sec: number) {
      if (!hasLoaded) {
        const position = Math.max(0, sec);
        skippedSec += position - status().position;
        return set({ position });
      }
      if (isSpent) return playAnew(inside(sec, status().duration));
      const video = videoRef.current;
      if (!video || !Number.isFinite(video.duration)) return;
      letPictureCome();
      expectStream();
      const to = inside(sec, video.duration);
      const isLoaded = holds(video, to);
      moveTo(video, to);
      if (!isLoaded) notices.tell({ type: "jump" });
    },

    setVolume(wished: number) {
      const volume = clamp(wished, 0, 1);
      setSound(volume, volume === 0);
    },

    toggleMute() {
      const muted = !status().muted;
      setSound((!muted && status().volume === 0 && AUDIBLE) || status().volume, muted);
    },
  };
};
