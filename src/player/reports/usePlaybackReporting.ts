import { useEffect, useRef } from "react";
import { listenToPage } from "../../platform/page";
import { createReportSequence, type PlayerSnapshot } from "./createReportSequence";
import type { PlaybackReporter } from "./PlaybackReporter";

type PlaybackReportingInput = {
  /** A new one ends the reports of the one before. None, and nothing is reported. */
  reporter: PlaybackReporter | undefined;
  position: number;
  duration: number;
  playing: boolean;
  muted: boolean;
  volume: number;
};

/** Reports where the player stands. */
export const usePlaybackReporting = ({
  reporter,
  position,
  duration,
  playing,
  muted,
  volume,
}: PlaybackReportingInput) => {
  const now: PlayerSnapshot = {
    state: { positionSec: position, paused: !playing, muted, volume },
    durationSec: duration,
  };
  const latest = useRef(now);
  const sequence = useRef<ReturnType<typeof createReportSequence>>(undefined);

  useEffect(() => {
    latest.current = now;
  });

  useEffect(() => {
    if (!reporter) return;
    const reports = createReportSequence(reporter, () => latest.current);
    sequence.current = reports;
    // A page that closes doesn't end its player first. One that the browser has kept goes on where it was.
    const stopListening = [
      listenToPage("pagehide", reports.stop),
      listenToPage("pageshow", () => reports.setPlaying(!latest.current.state.paused)),
    ];
    return () => {
      for (const stop of stopListening) stop();
      sequence.current = undefined;
      reports.close();
    };
  }, [reporter]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new reporter hears at once that the video plays
  useEffect(() => sequence.current?.setPlaying(playing), [reporter, playing]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the playhead's move that counts
  useEffect(() => sequence.current?.moved(), [position]);
};
