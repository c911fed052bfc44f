/*
 * Describes a session the way clients are told of it, both in the list of sessions and in the
 * answer to a sign-in. What plays is stored as the last report plus its time, and the present
 * position is worked out from these whenever somebody asks, without changing the session.
 */
import type { SessionInfoDto } from "@jellyfin/sdk/lib/generated-client/models";
import { dateText, toTicks } from "../formats";
import { toReply } from "../library/itemReply";
import { findItem } from "../library/versionItems";
import { isReceiving } from "../livetv/tuners";
import type { Session, State } from "../state";
import { SERVER_ID } from "./users";

type Playing = NonNullable<Session["playing"]>;

/** Between two reports, the server counts on by itself. */
const placeNow = ({ state, reportedAt }: Playing, runTime = Number.POSITIVE_INFINITY) => {
  // A paused film stands still, so no time is added to its last reported place.
  const sinceSec = state.IsPaused ? 0 : (Date.now() - reportedAt) / 1000;
  // `PositionTicks` comes after the spread to replace the reported one. A report of 100 s that is
  // 12 s old gives 112 s, but 110 s if the film is only that long; without a run time there is no
  // upper limit.
  return { ...state, PositionTicks: Math.min((state.PositionTicks ?? 0) + toTicks(sinceSec), runTime) };
};

/** Of a channel that somebody watches, nothing else is told. */
const RECEIVED = { Container: "ts", IsVideoDirect: true, Bitrate: 4_000_000, TranscodeReasons: [] };

/**
 * The order of the spreads matters: the defaults in `PlayState` hold until something plays, and a
 * received channel replaces the `TranscodingInfo` of a conversion.
 */
export const toSessionInfo = (state: State, session: Session): SessionInfoDto => {
  const { playing, capabilities, client, user } = session;
  // Without an item, either because nothing plays or because the library doesn't know it,
  // `NowPlayingItem` is left out.
  const item = playing && findItem(state.library, playing.itemId);
  return {
    Id: session.id,
    ServerId: SERVER_ID,
    UserId: user.id,
    UserName: user.name,
    Client: client.name,
    DeviceId: client.deviceId,
    DeviceName: client.device,
    ApplicationVersion: client.version,
    LastActivityDate: dateText(session.lastActivity),
    IsActive: true,
    SupportsMediaControl: capabilities.SupportsMediaControl === true,
    SupportsRemoteControl: capabilities.SupportsMediaControl === true,
    PlayableMediaTypes: (capabilities.PlayableMediaTypes ?? []) as SessionInfoDto["PlayableMediaTypes"],
    SupportedCommands: (capabilities.SupportedCommands ?? []) as SessionInfoDto["SupportedCommands"],
    AdditionalUsers: [],
    Capabilities: capabilities,
    NowPlayingQueue: [],
    PlayState: {
      CanSeek: false,
      IsPaused: false,
      IsMuted: false,
      RepeatMode: "RepeatNone",
      PlaybackOrder: "Default",
      ...(playing && placeNow(playing, item?.RunTimeTicks ?? undefined)),
    },
    ...(playing?.conversion && { TranscodingInfo: playing.conversion }),
    ...(isReceiving(state, client.deviceId) && { TranscodingInfo: RECEIVED }),
    ...(item && { NowPlayingItem: toReply(item, { fields: [], images: true }) }),
  };
};
