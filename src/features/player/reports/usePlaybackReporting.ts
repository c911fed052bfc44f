import { useEffect, useRef } from "react";
import { listenToPage } from "../../../platform/page";
import { useAppVisible } from "../../../source/hooks/useAppVisible";
import { useLatest } from "../../../source/hooks/useLatest";
import { mayEndUnseen } from "../../../ui/metrics/platform";
import type { PlayerState } from "../engine/PlayerState";
import { createReportSequence, type PlayerSnapshot } from "./createReportSequence";
import type { PlaybackReporter } from "./PlaybackReporter";

type PlaybackReportingInput = Pick<PlayerState, "playhead" | "duration" | "playing" | "muted" | "volume"> & {
  /** A new one ends the reports of the one before. None, and nothing is reported. */
  reporter: PlaybackReporter | undefined;
};

/** Reports where the player stands. */
export const usePlaybackReporting = (player: PlaybackReportingInput) => {
  const { reporter, playhead, playing } = player;
  const latest = useLatest(player);
  const visible = useAppVisible();
  const sequence = useRef<ReturnType<typeof createReportSequence>>(undefined);

  useEffect(() => {
    if (!reporter) return;
    const look = (): PlayerSnapshot => {
      const { playing, muted, volume, duration } = latest.current;
      return { state: { positionSec: playhead.sec(), paused: !playing, muted, volume }, durationSec: duration };
    };
    const reports = createReportSequence(reporter, look);
    sequence.current = reports;
    // A page that closes doesn't end its player first. One that the browser has kept goes on where it was.
    const stopListening = [
      playhead.onMove(reports.moved),
      listenToPage("pagehide", reports.leavePage),
      listenToPage("pageshow", () => reports.setPlaying(latest.current.playing)),
    ];
    return () => {
      for (const stop of stopListening) stop();
      sequence.current = undefined;
      reports.close();
    };
  }, [reporter, playhead, latest]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new reporter hears at once that the video plays
  useEffect(() => sequence.current?.setPlaying(playing), [reporter, playing]);

  // In a pocket no timer runs.
  useEffect(() => {
    if (!visible && !playing && mayEndUnseen()) sequence.current?.rest();
  }, [visible, playing]);
};
