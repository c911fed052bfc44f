import { serverPlaceOf } from "../../catalog/mapping/userData";
import type { UnsentReport } from "../../catalog/titles/withUnsent";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { PlaybackReport } from "../../jellyfin/media/createMediaOperations";
import { isGone } from "../../lib/isGone";
import { secondsToTicks } from "../../lib/ticks";
import type { PlaybackEvent, PlaybackOperations, PlaybackSession, PlayerReport } from "../../source/contract/playback";
import type { ServerPlace } from "../../source/playbackRules/places";
import { isSeenAt } from "../../source/resumeState";
import type { SourceContext } from "../../source/SourceContext";
import type { OfflineProgress } from "./createOfflineProgress";
import { createReportTurns } from "./createReportTurns";

type ReportParts = {
  pendingProgress: Pick<OfflineProgress, "prefix" | "save" | "tell" | "flush">;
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

  /** Playbacks whose start the server didn't hear. They begin with the next report that it hears. */
  const unheard = new WeakSet<PlaybackSession>();
  /** What the server has of each playback since it heard of it. */
  const known = new WeakMap<PlaybackSession, ServerPlace>();

  const begin = async (client: JellyfinClient, session: PlaybackSession, report: PlaybackReport) => {
    const { UserId = "", ItemId } = report;
    unheard.delete(session);
    try {
      await client.reportPlaybackStart(report);
      const UserData = await client.getItemUserData(UserId, ItemId).catch((error) => {
        // A server takes reports also of what it doesn't know, such as a film whose file has another name by now.
        if (isGone(error)) throw error;
      });
      if (!UserData) return;
      known.set(session, serverPlaceOf({ UserData }));
      // Servers before 12 take the mark off whatever begins to play, if only for a glance.
      if (session.watched && !UserData.Played) await client.updateItemUserData(UserId, ItemId, { Played: true });
    } catch (error) {
      unheard.add(session);
      throw error;
    }
  };

  const tell = async (
    client: JellyfinClient,
    session: PlaybackSession,
    event: PlaybackEvent,
    report: PlaybackReport,
  ) => {
    if (event === "start" || unheard.has(session)) await begin(client, session, report);
    if (event === "progress") await client.reportPlaybackProgress(report);
    if (event === "stop") await client.reportPlaybackStop(report);
    const { playMethod, playSessionId } = session;
    if (event === "progress" && playMethod === "Transcode" && playSessionId) {
      void client.pingPlayback({ playSessionId }).catch(() => {});
    }
  };

  /** The server has new progress now, and may offer another version the next time. */
  const forgetWhatChanged = ({ titleId, episodeId, itemId, mediaSourceId }: PlaybackSession) => {
    context.notePlaceChanged(titleId, [itemId, mediaSourceId]);
    forgetVersions(episodeId ?? titleId);
    context.emit();
  };

  return async ({ session }, event, state) => {
    if (!session?.itemId) return;
    notePlaying(event === "stop" ? undefined : session);
    const account = accountOf(session);
    const { userId, prefix } = account;
    const report = toReport(session, state, userId);
    const tellsPlace = event !== "start" && !state.isLeft;
    // A server takes no more than the last tenth for the end, and a short episode would begin in its last minutes.
    const end = isSeenAt(state.positionSec, state.durationSec) && { PositionTicks: secondsToTicks(state.durationSec) };
    const unsent: UnsentReport = {
      ...report,
      TitleId: session.titleId,
      Former: known.get(session) ?? session.known,
      ...(known.has(session) && !unheard.has(session) && { Begun: true }),
      ...(end && { ...end, Played: true }),
    };
    const send = async () => {
      const said = event === "stop" ? { ...report, ...end } : report;
      await inTurn(session, () => tell(context.client(), session, event, said), event === "stop");
      if (tellsPlace) known.set(session, { ...known.get(session), place: said.PositionTicks });
    };

    // What nobody heard the beginning of is told like what was watched offline: another device may have gone on meanwhile.
    const isUnheardOf = event === "stop" && tellsPlace && unheard.has(session);
    if (isSignedIn(account) && !isUnheardOf) {
      await (tellsPlace ? pendingProgress.tell(unsent, prefix, send) : send()).catch((error) => {
        if (event !== "stop") throw error;
        // It may fail minutes after the connection has come back.
        void pendingProgress.flush(prefix);
      });
    } else {
      if (tellsPlace) pendingProgress.save(unsent, prefix);
      if (event === "stop") void pendingProgress.flush(prefix);
    }
    if (event === "stop") forgetWhatChanged(session);
  };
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
