/*
 * Turns a wanted item into one media source, the item id to play it by, and its subtitle tracks.
 * Versions come from the item itself or else from the server; one is chosen, and only then are its
 * details asked for, so the server isn't questioned about every version.
 */
import { pickPreferredMediaSource, sortMediaSources } from "../../../catalog/mediaSources/sortMediaSources";
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { JellyfinItem, JellyfinMediaSource } from "../../../jellyfin/items";
import { resolvePlaybackInfoWithRetries } from "../../../playback/siblings/resolvePlaybackInfoWithRetries";
import { versionsFromItem } from "../../../playback/versions/versionsFromItem";
import type { StreamedSubtitleTrack } from "../../../source/contract/subtitles";
import { openSubtitles } from "../subtitles/openSubtitles";
import { hydrateSource } from "./hydrateSource";

export type PreparedDownload = {
  source: JellyfinMediaSource;
  playbackItemId: string;
  tracks: readonly StreamedSubtitleTrack[];
  /** 0 when the server doesn't tell it. */
  durationSec: number;
};

type Wanted = { item: JellyfinItem; userId: string; versionId?: string; catalogStreamTag: string | null };

/** Versions that are items of their own are searched for only where the item lists none: that takes many requests. */
const findVersions = async (client: JellyfinClient, { item, userId, catalogStreamTag }: Wanted) => {
  const sources = versionsFromItem(item, item.Id);
  if (sources.length > 0) return { itemId: item.Id, sources };
  const { itemId, info } = await resolvePlaybackInfoWithRetries(client, { itemId: item.Id, userId, catalogStreamTag });
  return { itemId, sources: info.MediaSources };
};

/** Finds out which file to download, and what the server knows of it. */
export const prepareDownload = async (client: JellyfinClient, wanted: Wanted): Promise<PreparedDownload> => {
  const { item, userId, versionId } = wanted;
  const found = await findVersions(client, wanted);
  const sources = sortMediaSources(found.sources);
  // A versionId that is missing, or that matches none of the sources, leads to the preferred
  // version instead of an error.
  const chosen = sources.find(({ Id }) => versionId && Id === versionId) ?? pickPreferredMediaSource(sources);
  if (!chosen?.Id) throw new Error("No playable version found.");

  // A version's own playback id goes before the item it was found under. Hydrating then tries
  // these two and the wanted item, in that order.
  const playbackItemId = chosen.VelmoriaPlaybackItemId ?? found.itemId;
  const source = await hydrateSource(client, userId, chosen, [playbackItemId, found.itemId, item.Id]);
  // A .strm file holds only the address of a stream, so without known streams there is no film to
  // fetch.
  if (!source.MediaStreams?.length && /\.strm$/i.test(source.Path ?? "")) {
    throw new Error("No stream is available for this title right now.");
  }
  // Subtitles are an extra: when they can't be opened, the download goes on with no tracks and a
  // duration of 0.
  const subtitles = await openSubtitles(
    client,
    { itemId: playbackItemId, mediaSourceId: chosen.Id },
    userId,
    source,
  ).catch(() => undefined);
  return {
    source,
    playbackItemId,
    tracks: subtitles?.tracks ?? [],
    durationSec: subtitles?.durationSec ?? 0,
  };
};
