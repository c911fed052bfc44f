import type { UnsentReport } from "../../catalog/titles/withUnsent";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { PlaybackReport } from "../../jellyfin/media/createMediaOperations";
import { isGone } from "../../lib/isGone";
import { isUnanswered } from "../../lib/isUnanswered";
import { secondsToTicks } from "../../lib/ticks";
import type { PlaybackOperations, PlaybackSession, PlayerReport } from "../../source/contract/playback";
import { getResumeState } from "../../source/resumeState";
import type { SourceContext } from "../../source/SourceContext";
import type { OfflineProgress } from "./createOfflineProgress";
import { createReportTurns } from "./createReportTurns";

type ReportParts = {
  pendingProgress: Pick<OfflineProgress, "prefix" | "save" | "forget">;
  forgetVersions(itemId: string): void;
  notePlaying(session: PlaybackSession | undefined): void;
};

/** Tells the server that something plays, where it stands, and that it stopped. */
export const createReportPlayback = (
  context: SourceContext,
  { pendingProgress, forgetVersions, notePlaying }: ReportParts,
): PlaybackOperations["reportPlayback"] => {
  const inTurn = createReportTurns();

  /** The server has new progress now, and may offer another version the next time. */
  const forgetWhatChanged = ({ titleId, episodeId }: PlaybackSession) => {
    context.notePlaceChanged(titleId);
    forgetVersions(episodeId ?? titleId);
    context.emit();
  };

  /** Servers before 12 take the mark off whatever begins to play, and forget it over a glance at the first minutes. */
  const keepWatched = async (client: JellyfinClient, userId: string, itemId: string) => {
    const { Played, PlaybackPositionTicks } = await client.getItemUserData(userId, itemId);
    if (!Played && !PlaybackPositionTicks) await client.setPlayed(userId, itemId, true);
  };

  /** Downloads that play, and that the server has heard of since. */
  const heard = new WeakSet<PlaybackSession>();

  const tell = async (client: JellyfinClient, session: PlaybackSession, event: string, report: PlaybackReport) => {
    if (!session.offline || heard.has(session)) return send(client, event, report);
    if (report.Failed) return;
    // The connection may come back while a download plays.
    await client.reportPlaybackStart(report);
    // A server takes reports also of what it doesn't know, such as a film whose file has another name by now.
    await client.getItemUserData(report.UserId ?? "", report.ItemId);
    heard.add(session);
    if (event !== "start") await send(client, event, report);
  };

  return async ({ session }, event, state) => {
    if (!session?.itemId) return;
    notePlaying(event === "stop" ? undefined : session);
    const { userId } = context.session();
    const client = context.client();
    const report = toReport(session, state, userId);
    const account = pendingProgress.prefix();
    const tellsPlace = event !== "start" && !state.isLeft;
    try {
      await inTurn(session, () => tell(client, session, event, report));
      if (tellsPlace) pendingProgress.forget(report, account);
      if (event === "stop" && session.watched) await keepWatched(client, userId, session.itemId).catch(() => {});
    } catch (error) {
      const isKept = isUnanswered(error) || isGone(error);
      if (tellsPlace && isKept) pendingProgress.save(toUnsent(session, report, state.durationSec), account);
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

const toUnsent = ({ titleId }: PlaybackSession, report: PlaybackReport, durationSec?: number): UnsentReport => {
  const RunTimeTicks = secondsToTicks(durationSec);
  const { isFinished } = getResumeState({ RunTimeTicks, UserData: { PlaybackPositionTicks: report.PositionTicks } });
  return { ...report, TitleId: titleId, ...(isFinished && { Played: true, PositionTicks: RunTimeTicks }) };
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
  ...(state.isLeft && { Failed: true }),
});
