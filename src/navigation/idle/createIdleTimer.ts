export const IDLE_AFTER_MS = 180_000;
/** For how long the idle screen keeps the television awake. */
export const IDLE_HOLD_CAP_MS = 1_800_000;

export type IdlePhase = "off" | "waiting" | "showing";

type IdleTimerOptions = {
  /** Keeps the screen from sleeping, or lets it. */
  hold(on: boolean): void;
  onPhase(phase: IdlePhase): void;
};

/** Shows the idle screen when nobody has touched the remote for a while after something has played. */
export const createIdleTimer = ({ hold, onPhase }: IdleTimerOptions) => {
  let phase: IdlePhase = "off";
  let timer: ReturnType<typeof setTimeout> | undefined;

  const enter = (next: IdlePhase) => {
    if (next === phase) return;
    phase = next;
    onPhase(next);
  };
  const after = (ms: number, run: () => void) => {
    clearTimeout(timer);
    timer = setTimeout(run, ms);
  };

  const show = () => {
    enter("showing");
    after(IDLE_HOLD_CAP_MS, () => hold(false));
  };
  const wait = () => {
    hold(true);
    enter("waiting");
    after(IDLE_AFTER_MS, show);
  };
  const stop = () => {
    clearTimeout(timer);
    hold(false);
    enter("off");
  };

  return {
    get phase() {
      return phase;
    },
    playbackStarted: stop,
    playbackStopped: wait,
    leftApp: stop,
    dispose: stop,
    /** Any key of the remote, and whatever else shows that somebody is there. */
    key() {
      if (phase === "waiting") wait();
      if (phase === "showing") stop();
    },
  };
};
