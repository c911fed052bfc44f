import { isWatched, serverPlaceOf } from "../../catalog/mapping/userData";
import { readOwnItem } from "../../catalog/mediaSources/ownItem";
import type { UnsentReport } from "../../catalog/titles/withUnsent";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import { TICKS_PER_MINUTE } from "../../lib/ticks";
import { outlasts, SEEN_TO_ITS_END } from "../../source/playbackRules/places";

/**
 * Tells the server late what was watched without it, unless that is over by now. Fails where it doesn't know the film,
 * which it would hear without a word: a file of another name is another film to it.
 */
export const sendUnsent = async (
  client: JellyfinClient,
  userId: string,
  { Played, Former, Begun, TitleId: _title, NotedAt: _notedAt, ...report }: UnsentReport,
) => {
  const item = await readOwnItem({ client: () => client, keep: (cache) => cache }, userId, report.ItemId);
  const place = Played ? SEEN_TO_ITS_END : report.PositionTicks;
  if (!outlasts(place, Former, serverPlaceOf(item), TICKS_PER_MINUTE)) return;
  // It finds what comes next by the date of a start, which has to be its own.
  if (!Begun) await client.reportPlaybackStart(report);
  await client.reportPlaybackStop(report);
  // Servers before 12 take the mark off whatever begins to play.
  if (Played || isWatched(item)) await client.updateItemUserData(userId, report.ItemId, { Played: true });
};
