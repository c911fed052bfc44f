import { useMemo } from "react";
import type { Playback } from "../../../source/contract/playback";
import type { PlayedItem } from "../../../source/playbackRules/createReportedPositions";
import { useSource } from "../../../source/SourceProvider";
import type { PlayerState } from "../engine/PlayerState";
import { jellyfinReporter } from "./jellyfinReporter";
import type { PlaybackReporter } from "./PlaybackReporter";
import { useCatchUp } from "./useCatchUp";
import { usePlaybackReporting } from "./usePlaybackReporting";

type ReportsInput = {
  video: PlayerState;
  playback: Playback;
  trailerId?: string;
  /** What the place is remembered for. */
  item: PlayedItem | undefined;
  /** Keeps the place of a file of the device, of which no server knows. */
  fileReporter?: PlaybackReporter;
};

/** Tells where the video stands, and hears where another device has brought it. */
export const useReports = ({ video, playback, trailerId, item, fileReporter }: ReportsInput) => {
  const source = useSource();
  const reporter = useMemo(
    () => (trailerId ? undefined : (fileReporter ?? jellyfinReporter(source, playback, item))),
    [trailerId, fileReporter, source, playback, item],
  );
  usePlaybackReporting({ ...video, reporter });
  useCatchUp(item && playback, video);
};
