import type { PlaybackEvent, PlayerReport } from "../../../source/contract/playback";
import { isToldPause } from "../../../source/playbackRules/places";
import { JUMP_SEC, LATE_MS, PROGRESS_MS } from "../../../source/playbackRules/reportTimes";
import type { PlaybackReporter } from "./PlaybackReporter";

/** A server takes in the stop of a stream before this one late, and then believes that nothing plays. */
const AFTER_START_MS = 3000;
/** Somebody who looks for a scene seeks several times. */
const AFTER_SEEK_MS = 1000;
/** After five minutes without a word, a server ends a paused film with its old place, wherever people are by then. */
const LONGEST_PAUSE_MS = 240_000;

export type PlayerSnapshot = { state: PlayerReport; durationSec: number };

/** The reports of one playback: a start when the picture first moves, its progress, and one stop. */
export const createReportSequence = (reporter: PlaybackReporter, read: () => PlayerSnapshot) => {
  let started = false;
  let wasSeen = false;
  let lastTick = Date.now();
  let lastSec = read().state.positionSec;
  let afterStart: ReturnType<typeof setTimeout> | undefined;
  let afterSeek: ReturnType<typeof setTimeout> | undefined;
  let pause: ReturnType<typeof setTimeout> | undefined;

  /** Where a pause was last told of, and when. */
  let stands = { sec: -1, since: 0 };

  const report = (event: PlaybackEvent, changes?: Partial<PlayerReport>) => {
    const { state, durationSec } = read();
    reporter.report(event, { ...state, ...changes }, durationSec);
    if (state.paused) stands = { sec: state.positionSec, since: Date.now() };
  };
  const isLeft = () => {
    const { state, durationSec } = read();
    // The pause itself takes a moment.
    const stood = Math.abs(state.positionSec - stands.sec) < 1;
    return stood && isToldPause({ ...state, durationSec }, stands.since);
  };
  const reportProgress = () => report("progress");
  const reportSeek = () => {
    clearTimeout(afterSeek);
    afterSeek = undefined;
    reportProgress();
  };

  const tick = () => {
    lastTick = Date.now();
    if (started && !read().state.paused) reportProgress();
  };
  const timer = setInterval(tick, PROGRESS_MS);

  const stop = () => {
    clearTimeout(pause);
    clearTimeout(afterStart);
    clearTimeout(afterSeek);
    if (started) report("stop", { paused: true, isLeft: isLeft() });
    if (!wasSeen) reporter.drop?.();
    started = false;
  };

  return {
    setPlaying(playing: boolean) {
      clearTimeout(pause);
      if (started && !playing) {
        reportProgress();
        pause = setTimeout(stop, LONGEST_PAUSE_MS);
      }
      if (started || !playing) return;
      started = true;
      wasSeen = true;
      report("start");
      afterStart = setTimeout(reportProgress, AFTER_START_MS);
    },
    moved() {
      const { positionSec } = read().state;
      if (started && Math.abs(positionSec - lastSec) > JUMP_SEC) {
        clearTimeout(afterSeek);
        afterSeek = setTimeout(reportSeek, AFTER_SEEK_MS);
      }
      lastSec = positionSec;
      if (Date.now() - lastTick >= LATE_MS) tick();
    },
    /** A paused film is over for the server, until somebody plays it on. */
    rest() {
      if (started && read().state.paused) stop();
    },
    /** A progress that the server took after the stop would bring the film back. */
    leavePage: stop,
    close() {
      clearInterval(timer);
      // A server takes in the stop of a converted stream late, and until then tells the place of the last progress.
      if (started && afterSeek) reportSeek();
      stop();
    },
  };
};
