/** How many seconds have to be loaded ahead for a channel to start, and to go on after it has stood. */
const START_AHEAD = 8;
const RESUME_AHEAD = 6;
/** After so many seconds without new data there is no more hope. */
export const GIVE_UP_AFTER = 60;

const STALL_AHEAD = 0.5;
/** A media element that can play on a little. */
const FUTURE_DATA = 3;

type LiveStartState = {
  /** It is held until enough is loaded. */
  holding: boolean;
  /** The furthest that has been loaded, in seconds. */
  bufferedEnd: number;
  /** The channel has played from another address before. */
  resumes?: boolean;
};

type LiveStartProbe = { currentTime: number; bufferedEnd?: number; readyState: number; paused: boolean };

type LiveStartStep = {
  state: LiveStartState;
  action?: "play" | "pause";
  /** New data has come since the last step. */
  arrived: boolean;
};

export const initialLiveStart: LiveStartState = { holding: true, bufferedEnd: 0 };

/**
 * A broadcast comes no faster than it plays. So it starts with a cushion, and waits for another one when that is used
 * up, instead of standing every few seconds.
 */
export const stepLiveStart = (state: LiveStartState, probe: LiveStartProbe): LiveStartStep => {
  const { currentTime, bufferedEnd, readyState, paused } = probe;
  const end = Math.max(state.bufferedEnd, bufferedEnd ?? 0);
  const arrived = end > state.bufferedEnd;
  const ahead = bufferedEnd === undefined ? 0 : Math.max(0, bufferedEnd - currentTime);
  const next = (holding: boolean, action?: LiveStartStep["action"]) => ({
    state: { ...state, holding, bufferedEnd: end },
    action,
    arrived,
  });
  if (!state.holding) return next(ahead < STALL_AHEAD && readyState < FUTURE_DATA);
  const enough = ahead >= (state.resumes || currentTime > 0 ? RESUME_AHEAD : START_AHEAD);
  return enough ? next(false, "play") : next(true, paused ? undefined : "pause");
};

export const liveNotStarting = (started: boolean, secondsWithoutData: number) =>
  !started && secondsWithoutData >= GIVE_UP_AFTER;
