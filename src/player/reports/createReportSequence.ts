import type { PlaybackEvent, PlayerReport } from "../../source/contract/playback";
import type { PlaybackReporter } from "./PlaybackReporter";

const PROGRESS_MS = 10_000;
/** Systems hold timers back in an app that nobody looks at. Then the playhead itself brings the report. */
const LATE_MS = 11_000;

export type PlayerSnapshot = { state: PlayerReport; durationSec: number };

/** The reports of one playback: a start when the picture first moves, its progress, and one stop. */
export const createReportSequence = (reporter: PlaybackReporter, read: () => PlayerSnapshot) => {
  let started = false;
  let lastTick = Date.now();

  const report = (event: PlaybackEvent, changes?: Partial<PlayerReport>) => {
    const { state, durationSec } = read();
    reporter.report(event, { ...state, ...changes }, durationSec);
  };

  const tick = () => {
    lastTick = Date.now();
    if (started && !read().state.paused) report("progress");
  };
  const timer = setInterval(tick, PROGRESS_MS);

  const stop = () => {
    if (started) report("stop", { paused: true });
    started = false;
  };

  return {
    setPlaying(playing: boolean) {
      if (started && !playing) report("progress");
      if (started || !playing) return;
      started = true;
      report("start");
    },
    moved() {
      if (Date.now() - lastTick >= LATE_MS) tick();
    },
    /** Playing again begins with a new start. */
    stop,
    close() {
      clearInterval(timer);
      stop();
    },
  };
};
