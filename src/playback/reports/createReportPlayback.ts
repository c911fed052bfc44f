import { serverPlaceOf } from "../../catalog/mapping/userData";
import type { UnsentReport } from "../../catalog/titles/withUnsent";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { PlaybackReport } from "../../jellyfin/media/createMediaOperations";
import { secondsToTicks } from "../../lib/ticks";
import type { PlaybackEvent, PlaybackOperations, PlaybackSession, PlayerReport } from "../../source/contract/playback";
import type { ServerPlace } from "../../source/playbackRules/places";
import { getResumeState } from "../../source/resumeState";
import type { SourceContext } from "../../source/SourceContext";
import type { OfflineProgress } from "./createOfflineProgress";
import { createReportTurns } from "./createReportTurns";

type ReportParts = {
  pendingProgress: Pick<OfflineProgress, "prefix" | "save" | "forget" | "flush">;
  forgetVersions(itemId: string): void;
  notePlaying(session: PlaybackSession | undefined): void;
};

type Account = { userId: string; prefix: string };

/** Tells the server that something plays, where it stands, and that it stopped. */
export const createReportPlayback = (
  context: SourceContext,
  { pendingProgress, forgetVersions, notePlaying }: ReportParts,
): PlaybackOperations["reportPlayback"] => {
  const inTurn = createReportTurns();

  /** Who began each playback: their session may end before the film does. */
  const accounts = new WeakMap<PlaybackSession, Account>();
  const accountOf = (session: PlaybackSession) => {
    const account = accounts.get(session) ?? { userId: context.session().userId, prefix: pendingProgress.prefix() };
    accounts.set(session, account);
    return account;
  };
  const isSignedIn = ({ prefix }: Account) => {
    try {
      return pendingProgress.prefix() === prefix;
    } catch {
      return false;
    }
  };

  /** What the server has of each playback since it heard of it. */
  const known = new WeakMap<PlaybackSession, ServerPlace>();
  const learn = async (client: JellyfinClient, session: PlaybackSession, { UserId = "", ItemId }: PlaybackReport) => {
    const UserData = await client.getItemUserData(UserId, ItemId);
    known.set(session, serverPlaceOf({ UserData }));
    // Servers before 12 take the mark off whatever begins to play, if only for a glance.
    if (session.watched && !UserData.Played) await client.updateItemUserData(UserId, ItemId, { Played: true });
  };

  /** The server has new progress now, and may offer another version the next time. */
  const forgetWhatChanged = ({ titleId, episodeId }: PlaybackSession) => {
    context.notePlaceChanged(titleId);
    forgetVersions(episodeId ?? titleId);
    context.emit();
  };

  /** A download that plays is unknown to the server, until the connection comes back. */
  const isUnheard = (session: PlaybackSession) => session.offline === true && !known.has(session);

  const tell = async (
    client: JellyfinClient,
    session: PlaybackSession,
    event: PlaybackEvent,
    report: PlaybackReport,
  ) => {
    if (isUnheard(session)) {
      await client.reportPlaybackStart(report);
      // A server takes reports also of what it doesn't know, such as a film whose file has another name by now.
      await learn(client, session, report);
    } else if (event === "start") {
      await client.reportPlaybackStart(report);
      void learn(client, session, report).catch(() => {});
    }
    if (event === "progress") await client.reportPlaybackProgress(report);
    if (event === "stop") await client.reportPlaybackStop(report);
  };

  return async ({ session }, event, state) => {
    if (!session?.itemId) return;
    notePlaying(event === "stop" ? undefined : session);
    const account = accountOf(session);
    const { userId, prefix } = account;
    const report = toReport(session, state, userId);
    const tellsPlace = event !== "start" && !state.isLeft;
    const keep = () => {
      const Former = known.get(session) ?? session.known;
      pendingProgress.save({ ...toUnsent(session, report, state.durationSec), Former }, prefix);
    };
    if (!isSignedIn(account) || (event === "stop" && isUnheard(session))) {
      // Sent by their own account, and unless another device has gone on meanwhile.
      if (tellsPlace) keep();
      if (event === "stop") void pendingProgress.flush(prefix);
    } else {
      try {
        const client = context.client();
        await inTurn(session, () => tell(client, session, event, report), event === "stop");
        if (tellsPlace) {
          known.set(session, { ...known.get(session), place: report.PositionTicks });
          pendingProgress.forget(report, prefix);
        }
      } catch (error) {
        if (tellsPlace) keep();
        if (event !== "stop") throw error;
      }
    }
    if (event === "stop") forgetWhatChanged(session);
  };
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
