import type { PlaybackEvent, PlayerReport } from "../../../source/contract/playback";
import { isToldPause } from "../../../source/playbackRules/places";
import { JUMP_SEC, LATE_MS, PROGRESS_MS } from "../../../source/playbackRules/reportTimes";

/** Of what a receiver tells, the part that is reported. */
export type ReportStatus = { positionSec: number; playing: boolean; volume: number; durationSec?: number };

type CastReports = { update(status: ReportStatus): void; end(): void };

type CastReportsOptions = {
  /** The playback began before, and its start was reported then. */
  rejoined?: boolean;
};

/** Reports what plays on a receiver: every ten seconds, and at once when it pauses, goes on or jumps. */
export const startCastReports = (
  send: (event: PlaybackEvent, state: PlayerReport) => Promise<unknown>,
  first: ReportStatus,
  { rejoined = false }: CastReportsOptions = {},
): CastReports => {
  let last = { ...first, at: Date.now() };
  let ended = false;
  let reportedAt = 0;

  const report = (event: PlaybackEvent) => {
    const { positionSec, playing, volume, durationSec } = last;
    const state = { positionSec, paused: !playing, muted: false, volume: volume / 100, durationSec };
    const isLeft = event === "stop" && isToldPause(state, reportedAt);
    reportedAt = Date.now();
    send(event, { ...state, ...(isLeft && { isLeft }) }).catch(() => {});
  };

  const timer = setInterval(() => last.playing && report("progress"), PROGRESS_MS);
  if (!rejoined) report("start");
  // A pause was told when it began.
  else if (first.playing) report("progress");

  return {
    update(status) {
      if (ended) return;
      const expectedSec = last.positionSec + (last.playing ? (Date.now() - last.at) / 1000 : 0);
      const isNews = status.playing !== last.playing || Math.abs(status.positionSec - expectedSec) > JUMP_SEC;
      last = { ...status, at: Date.now() };
      if (isNews || (last.playing && last.at - reportedAt >= LATE_MS)) report("progress");
    },
    end() {
      if (ended) return;
      ended = true;
      clearInterval(timer);
      report("stop");
    },
  };
};
