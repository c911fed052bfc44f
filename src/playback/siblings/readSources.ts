import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { PlaybackInfo } from "../../jellyfin/replies";
import { createSourceSet } from "./createSourceSet";

export type ResolvedPlaybackInfo = {
  /** The item whose answer the versions were gathered on. */
  itemId: string;
  /** Every source names the item through which it plays. */
  info: PlaybackInfo & { MediaSources: JellyfinMediaSource[] };
};

/** What the server knows of an item's sources, and what it finds when it gets ready to play them. */
export const readSources = async (
  client: JellyfinClient,
  userId: string,
  itemId: string,
): Promise<ResolvedPlaybackInfo> => {
  const sources = createSourceSet();
  const info = await client.getPlaybackInfo(itemId, userId);
  sources.add(info.MediaSources, itemId);
  const forPlayback = await client.getPlaybackInfo(itemId, userId, { isPlayback: true }).catch(() => undefined);
  sources.add(forPlayback?.MediaSources, itemId);
  return { itemId, info: { ...info, MediaSources: sources.list() } };
};
