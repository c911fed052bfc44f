import { createStore } from "zustand/vanilla";
import { getSessionSound, setSessionSound } from "../../../platform/video/sessionSound";
import { startPlaying } from "../../../platform/video/startPlaying";
import type { VideoEvents, VideoHandle } from "../../../platform/video/types";
import { GIVE_UP_AFTER, initialLiveStart, liveNotStarting, stepLiveStart } from "./liveStart";

/** So that no two channels show the same. */
const headStart = (channelId: string) =>
  [...channelId].reduce((sum, letter) => sum + letter.charCodeAt(0) * 37, 0) % 600;

/** Where a channel is in the file that it sends over and over, in seconds: whoever turns it on sees the same moment. */
const rerunPosition = (channelId: string, durationSec: number) =>
  (Date.now() / 1000 + headStart(channelId)) % durationSec;

/** A channel plays as soon as there is enough of it. */
const STEP_MS = 100;
/** The newest part of a stream can't be played yet, so that this far behind it counts as live. */
const LIVE_BEHIND_SEC = 8;
/** Closer to its end, a stream stands again within seconds: it comes in parts of up to six. */
const GO_LIVE_BEHIND_SEC = 12;

/** A channel whose address brings no television won't do so the next time either. */
const MOST_FAILURES = 2;

export type LiveStatus = {
  /** The picture has moved. */
  started: boolean;
  /** Seconds since the channel was turned on, or tried again. */
  tuningSec: number;
  /** The user wants it to play. */
  wanted: boolean;
  /** It stands until more has come. */
  waiting: boolean;
  /** Nothing has come, or nothing comes any more. */
  over: "silent" | "stopped" | undefined;
  /** Radio has no picture. */
  pictured: boolean;
  behindSec: number;
  muted: boolean;
};

const TUNING: Omit<LiveStatus, "muted"> = {
  started: false,
  tuningSec: 0,
  wanted: true,
  waiting: true,
  over: undefined,
  pictured: false,
  behindSec: 0,
};

const lastEnd = (ranges: VideoHandle["seekable"]) => (ranges?.length ? ranges.end(ranges.length - 1) : undefined);

export type LiveEngine = ReturnType<typeof createLiveEngine>;

/** Plays a channel. `onLost` hears that its stream has to be asked for anew, or in another form. */
export const createLiveEngine = (onLost: (undecodable?: boolean) => void) => {
  const store = createStore<LiveStatus>(() => ({ ...TUNING, muted: getSessionSound().muted }));
  const { getState: status } = store;
  /** The seconds pass without drawing anything anew. */
  const set = (changes: Partial<LiveStatus>) => {
    const before = status();
    const isNew = (name: string) => changes[name as keyof LiveStatus] !== before[name as keyof LiveStatus];
    if (Object.keys(changes).some(isNew)) store.setState(changes);
  };
  const videoRef: { current: VideoHandle | null } = { current: null };
  let start = initialLiveStart;
  let secondsWithoutData = 0;
  /** Its streams that have failed before any picture came. */
  let failures = 0;
  /** Where the stream ended when that was last looked at. */
  let knownEdge = 0;
  /** The channel, if it sends a file over and over. */
  let rerunOf: string | undefined;

  /** What a page's element has of a broadcast: it is held until that is enough. Other players do so by themselves. */
  const buffered = () => (rerunOf === undefined ? videoRef.current?.buffered : undefined);

  const hasPicture = () => (videoRef.current?.videoWidth ?? 0) > 0;

  const play = async () => {
    const video = videoRef.current;
    if (!video) return;
    const result = await startPlaying(video, { withSound: false });
    if (result === "muted") set({ muted: true });
    if (result === "refused" || result === "failed") set({ wanted: false });
  };

  const step = () => {
    const video = videoRef.current;
    const loaded = buffered();
    if (!video || !loaded) return;
    const { currentTime, paused, readyState = 0 } = video;
    const result = stepLiveStart(start, { currentTime, paused, readyState, bufferedEnd: lastEnd(loaded) });
    start = result.state;
    if (result.arrived) secondsWithoutData = 0;
    set({ waiting: start.holding });
    if (!status().wanted) return;
    if (result.action === "pause") video.pause();
    if (result.action === "play") void play();
  };

  const edge = (video: VideoHandle) =>
    rerunOf === undefined ? (lastEnd(video.seekable) ?? video.currentTime) : rerunPosition(rerunOf, video.duration);

  const measureBehind = () => {
    const video = videoRef.current;
    if (!video || video.currentTime <= 0) return;
    const live = edge(video);
    const { wanted } = status();
    // A broadcast grows by whole parts: while it plays, it is as far behind as just before the next one.
    if (wanted && live === knownEdge) return;
    const behind = Math.round((wanted ? Math.min(knownEdge, live) : live) - video.currentTime - LIVE_BEHIND_SEC);
    knownEdge = live;
    set({ behindSec: Number.isFinite(behind) ? Math.max(0, behind) : 0 });
  };

  const count = () => {
    // A picture that stands still tells of no new position.
    if (!status().wanted) measureBehind();
    secondsWithoutData += 1;
    const { started, tuningSec, wanted, waiting } = status();
    const hasStopped = started && wanted && waiting && secondsWithoutData >= GIVE_UP_AFTER;
    const silence = liveNotStarting(started, secondsWithoutData) ? "silent" : hasStopped ? "stopped" : undefined;
    set({ tuningSec: started ? tuningSec : tuningSec + 1, over: silence });
  };

  const catchUp = (video: VideoHandle) => {
    const live = edge(video);
    if (Number.isFinite(live)) video.currentTime = Math.max(0, live - GO_LIVE_BEHIND_SEC);
  };

  const goLive = () => {
    if (!videoRef.current) return;
    catchUp(videoRef.current);
    set({ behindSec: 0, wanted: true });
    void play();
  };

  /** What a remote's own keys for it ask for: "Play" never pauses. */
  const setWanted = (wanted: boolean) => {
    if (wanted === status().wanted) return;
    set({ wanted });
    if (!wanted) videoRef.current?.pause();
    else if (!start.holding || !buffered()) void play();
  };

  const events: VideoEvents = {
    onLoaded() {
      const video = videoRef.current;
      if (!video) return;
      Object.assign(video, { volume: getSessionSound().volume, muted: status().muted });
      if (rerunOf !== undefined) catchUp(video);
      if (!buffered() && status().wanted) void play();
    },
    onPosition() {
      const video = videoRef.current;
      if (!video || video.currentTime <= 0) return;
      if (!buffered()) secondsWithoutData = 0;
      set({ started: true, pictured: hasPicture() });
      measureBehind();
    },
    onMoving: (moving) => moving && set({ started: true, pictured: hasPicture(), waiting: false, over: undefined }),
    // A headset's key or the system has paused it; what this engine pauses, it wants to go on.
    onPaused: () => start.holding || set({ wanted: false }),
    onWaiting(waiting) {
      if (videoRef.current && !buffered()) set({ waiting });
    },
    onSound: () => videoRef.current && set({ muted: videoRef.current.muted }),
    // A connection that the provider has cut ends like a broadcast.
    onEnded: () => (rerunOf === undefined ? onLost() : goLive()),
    onFailed(undecodable) {
      failures += 1;
      if (status().started || failures < MOST_FAILURES) return onLost(undecodable);
      secondsWithoutData = GIVE_UP_AFTER;
    },
  };

  return {
    videoRef,
    events,
    status,
    onChange: store.subscribe,

    /** Lets it run until the answer is called. */
    run() {
      const timers = [setInterval(step, STEP_MS), setInterval(count, 1000)];
      return () => timers.forEach(clearInterval);
    },

    /** The channel comes from another address, from its start. It has a name here where that is a file. */
    reopen(fileOf?: string) {
      rerunOf = fileOf;
      // What has come from the last one may still play.
      const holding = !status().started || status().waiting;
      start = { ...initialLiveStart, holding, resumes: status().started };
      set({ waiting: holding, over: undefined });
    },

    /** Everything begins anew, as when the channel was turned on. */
    restart() {
      start = initialLiveStart;
      secondsWithoutData = 0;
      failures = 0;
      set({ ...TUNING });
    },

    togglePlay: () => setWanted(!status().wanted),
    setWanted,
    goLive,

    toggleMute() {
      const muted = !status().muted;
      setSessionSound({ ...getSessionSound(), muted });
      set({ muted });
      if (videoRef.current) videoRef.current.muted = muted;
    },
  };
};
