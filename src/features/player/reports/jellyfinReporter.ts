import { count } from "../../../navigation/usage/count";
import type { Playback } from "../../../source/contract/playback";
import type { Source } from "../../../source/contract/Source";
import type { PlayedItem } from "../../../source/playbackRules/createReportedPositions";
import { rememberReportedPosition } from "../../../source/playbackRules/instances";
import type { PlaybackReporter } from "./PlaybackReporter";

/** Tells the server, and remembers what it was told until that can be read there. */
export const jellyfinReporter = (
  source: Pick<Source, "getSession" | "reportPlayback" | "dropStream">,
  playback: Playback,
  item: PlayedItem | undefined,
): PlaybackReporter => ({
  report(event, state, durationSec) {
    if (event === "start") count("play.start");
    else if (!state.isLeft) rememberReportedPosition(source.getSession(), item, state.positionSec);
    // Whatever should survive a lost connection is kept further down.
    source.reportPlayback(playback, event, { ...state, durationSec }).catch(() => {});
  },
  drop: () => void source.dropStream(playback).catch(() => {}),
});
