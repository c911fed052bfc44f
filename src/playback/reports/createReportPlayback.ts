import type { JellyfinClient, PlaybackReport } from "../../jellyfin/JellyfinClient";
import { isUnanswered } from "../../lib/isUnanswered";
import { secondsToTicks } from "../../lib/ticks";
import type { PlaybackOperations, PlaybackSession, PlayerReport } from "../../source/contract/playback";
import type { SourceContext } from "../../source/SourceContext";
import type { OfflineProgress } from "./createOfflineProgress";
import { createReportTurns } from "./createReportTurns";

type ReportParts = {
  pendingProgress: Pick<OfflineProgress, "prefix" | "save" | "forget">;
  forgetVersions(itemId: string): void;
};

/** Tells the server that something plays, where it stands, and that it stopped. */
export const createReportPlayback = (
  context: SourceContext,
  { pendingProgress, forgetVersions }: ReportParts,
): PlaybackOperations["reportPlayback"] => {
  const inTurn = createReportTurns();

  /** The server has new progress now, and may offer another version the next time. */
  const forgetWhatChanged = ({ titleId, episodeId }: PlaybackSession) => {
    context.notePlayed(titleId);
    forgetVersions(episodeId ?? titleId);
    context.emit();
  };

  /** Servers before 12 take the mark off whatever begins to play, and forget it over a glance at the first minutes. */
  const keepWatched = async (client: JellyfinClient, userId: string, itemId: string) => {
    const { Played, PlaybackPositionTicks } = await client.getItemUserData(userId, itemId);
    if (!Played && !PlaybackPositionTicks) await client.setPlayed(userId, itemId, true);
  };

  return async ({ session }, event, state) => {
    if (!session?.itemId) return;
    const { userId } = context.session();
    const client = context.client();
    const report = toReport(session, state, userId);
    const account = pendingProgress.prefix();
    try {
      await inTurn(session, () => send(client, event, report));
      if (event !== "start") pendingProgress.forget(report, account);
      if (event === "stop" && session.watched) await keepWatched(client, userId, session.itemId).catch(() => {});
    } catch (error) {
      if (event !== "start" && isUnanswered(error)) pendingProgress.save(report, account);
      if (event !== "stop") throw error;
    }
    if (event === "stop") forgetWhatChanged(session);
  };
};

const send = async (client: JellyfinClient, event: string, report: PlaybackReport) => {
  if (event === "start") return client.reportPlaybackStart(report);
  if (event === "stop") return client.reportPlaybackStop(report);
  await client.reportPlaybackProgress(report);
  const { PlayMethod, PlaySessionId } = report;
  // A server lets go of a conversion that nobody asks for while the player is paused.
  if (PlayMethod === "Transcode" && PlaySessionId) {
    await client.pingPlayback({ playSessionId: PlaySessionId }).catch(() => {});
  }
};

const toReport = (session: PlaybackSession, state: PlayerReport, userId: string): PlaybackReport => ({
  UserId: userId,
  ItemId: session.itemId,
  MediaSourceId: session.mediaSourceId,
  PositionTicks: secondsToTicks(state.positionSec),
  IsPaused: state.paused,
  IsMuted: state.muted,
  VolumeLevel: Math.round(state.volume * 100),
  PlayMethod: session.playMethod,
  RepeatMode: "RepeatNone",
  AudioStreamIndex: session.audioIndex,
  PlaySessionId: session.playSessionId,
});
