import type { JellyfinItem } from "../../../jellyfin/items";
import type { JellyfinSession } from "../../../jellyfin/replies";
import { isVelmoriaClient } from "../../../lib/appName";
import type { AdminPlaying, AdminSession } from "../../../source/contract/administration";

const titleOf = ({ SeriesName, ParentIndexNumber, IndexNumber, Name = "" }: JellyfinItem) =>
  SeriesName ? `${SeriesName} · S${ParentIndexNumber ?? "?"}E${IndexNumber ?? "?"} · ${Name}` : Name;

/** Servers write the reasons as a list, or as one text. */
const reasonsOf = (reasons: string[] | string | undefined) => {
  if (typeof reasons !== "string") return Array.isArray(reasons) ? reasons : [];
  return reasons
    .split(",")
    .map((reason) => reason.trim())
    .filter(Boolean);
};

/** Of somebody who watches a channel, the server tells only that it converts something without an end. */
const withChannel = (session: JellyfinSession): JellyfinSession => {
  const { NowPlayingItem, TranscodingInfo } = session;
  if (NowPlayingItem || !TranscodingInfo || TranscodingInfo.CompletionPercentage) return session;
  const PlayMethod = TranscodingInfo.IsVideoDirect ? "DirectStream" : "Transcode";
  return { ...session, NowPlayingItem: { Id: "", Name: "Live TV", Type: "TvChannel" }, PlayState: { PlayMethod } };
};

const playingOf = ({ PlayState, TranscodingInfo }: JellyfinSession, item: JellyfinItem): AdminPlaying => ({
  title: titleOf(item),
  type: item.Type ?? "",
  progress: item.RunTimeTicks ? Math.min(1, (PlayState?.PositionTicks ?? 0) / item.RunTimeTicks) : 0,
  paused: PlayState?.IsPaused === true,
  method: PlayState?.PlayMethod ?? "",
  // A song without a picture of its own has its album's.
  itemId: item.ImageTags?.Primary ? item.Id : (item.AlbumId ?? item.Id),
  reasons: reasonsOf(TranscodingInfo?.TranscodeReasons),
  bitrate: TranscodingInfo?.Bitrate ?? null,
});

const toAdminSession = (session: JellyfinSession): AdminSession => ({
  id: session.Id,
  user: session.UserName ?? "",
  client: session.Client ?? "",
  device: session.DeviceName ?? "",
  lastActive: session.LastActivityDate ?? null,
  userId: session.UserId ?? "",
  appVersion: session.ApplicationVersion ?? "",
  velmoria: isVelmoriaClient(session.Client ?? ""),
  canControl: session.SupportsMediaControl === true,
  ...(session.NowPlayingItem && { playing: playingOf(session, session.NowPlayingItem) }),
});

const byActivity = (one: AdminSession, other: AdminSession) =>
  Number(Boolean(other.playing)) - Number(Boolean(one.playing)) ||
  // Dates in one form order as their texts do.
  (other.lastActive ?? "").localeCompare(one.lastActive ?? "");

/** Who is signed in: those who play something first, then whoever was active last. */
export const mapJellyfinSessions = (sessions: readonly JellyfinSession[]): AdminSession[] =>
  sessions
    .filter(({ UserName }) => UserName)
    .map(withChannel)
    .map(toAdminSession)
    .sort(byActivity);
