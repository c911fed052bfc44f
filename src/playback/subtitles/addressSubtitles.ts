import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { PlaybackSubtitle } from "../../source/contract/playback";
import { isStyledSubtitle, isTextSubtitle, subtitlesOf, toSubtitle } from "../tracks/toTracks";

/** Each address that the companion plugin issues takes a request. Others cost nothing, and many films speak 30 languages. */
const MOST_TICKETS = 12;

/**
 * The text subtitles of a source, each with its address. One that gets none is left out: the film plays without it. A cast
 * receiver reads one format alone.
 */
export const addressSubtitles = async (
  client: JellyfinClient,
  itemId: string,
  source: JellyfinMediaSource,
  { forReceiver }: { forReceiver: boolean },
): Promise<PlaybackSubtitle[]> => {
  const most = client.options.plugin?.media ? MOST_TICKETS : undefined;
  const streams = subtitlesOf(source).filter(isTextSubtitle).slice(0, most);
  const offered = await Promise.all(
    streams.map(async (stream) => {
      try {
        const { url } = await client.createMediaTicket({
          kind: "subtitle",
          itemId,
          mediaSourceId: source.Id,
          subtitleStreamIndex: stream.Index ?? -1,
          format: isStyledSubtitle(stream) && !forReceiver ? "ass" : "vtt",
        });
        return [toSubtitle(stream, url)];
      } catch {
        return [];
      }
    }),
  );
  return offered.flat();
};
