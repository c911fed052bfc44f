/*
 * Sends each report of a playback to the source, and keeps its position in the shared record until
 * the request has settled, whether it succeeded or failed.
 */
import { count } from "../../../navigation/usage/count";
import type { Playback } from "../../../source/contract/playback";
import type { Source } from "../../../source/contract/Source";
import type { PlayedItem } from "../../../source/playbackRules/createReportedPositions";
import {
  forgetReportedPositions,
  newerReportedPosition,
  rememberReportedPosition,
} from "../../../source/playbackRules/instances";
import type { PlaybackReporter } from "./PlaybackReporter";

/** Tells the server, and remembers what it was told until it has answered. */
export const jellyfinReporter = (
  source: Pick<Source, "getSession" | "reportPlayback" | "dropStream">,
  playback: Playback,
  item: PlayedItem | undefined,
): PlaybackReporter => ({
  report(event, state, durationSec) {
    // Read once, so that the answer clears the position under the account that it was noted for.
    const account = source.getSession();
    if (event === "start") count("play.start");
    else if (!state.isLeft) rememberReportedPosition(account, item, state.positionSec);
    const forget = () => {
      // A later report may have noted another position meanwhile: the answer for 90 must not wipe
      // out 120.
      const isLatest = newerReportedPosition(account, item) === state.positionSec;
      if (item && isLatest) forgetReportedPositions(account, item);
    };
    // What gets no answer is kept further down.
    source.reportPlayback(playback, event, { ...state, durationSec }).then(forget, forget);
  },
  drop: () => void source.dropStream(playback).catch(() => {}),
});
