import { savedAtOf } from "../../catalog/mapping/userData";
import type { UnsentReport } from "../../catalog/titles/withUnsent";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";

type ReportsClient = Pick<JellyfinClient, "getItemUserData" | "reportPlaybackStop" | "updateItemUserData">;

/**
 * Tells the server late what was watched without it. Fails where it doesn't know the film, which it would hear without a
 * word: a file of another name is another film to it. `offsetMs` leads from this device's clock to the server's.
 */
export const sendUnsent = async (
  client: ReportsClient,
  userId: string,
  { NotedAt = Date.now(), Played, TitleId: _title, ...report }: UnsentReport,
  offsetMs: number,
) => {
  const { ItemId, MediaSourceId = ItemId } = report;
  const ofVersion = async () =>
    MediaSourceId === ItemId ? undefined : client.getItemUserData(userId, MediaSourceId).catch(() => undefined);
  const known = await Promise.all([client.getItemUserData(userId, ItemId), ofVersion()]);
  const playedAt = Math.max(...known.map((UserData) => savedAtOf({ Id: ItemId, UserData }) ?? 0));
  const LastPlayedDate = NotedAt + offsetMs;
  // Else another device has gone on from there: its place is the newer one.
  const isNewest = playedAt <= LastPlayedDate;
  if (isNewest) await client.reportPlaybackStop(report);
  // By the date the server finds what comes next, and a stop alone has none.
  const data = { ...(isNewest && { LastPlayedDate }), ...(Played && { Played }) };
  if (!isNewest && !Played) return;
  // Where each version has a place of its own, people go on with the one that has the latest date.
  const playedId = !Played && (await ofVersion())?.PlaybackPositionTicks ? MediaSourceId : ItemId;
  await client.updateItemUserData(userId, playedId, data);
};
