import type { JellyfinItem, JellyfinMediaSource } from "../../jellyfin/items";

/** An item that stands for a file which the server has yet to find. */
export const isPlaceholderItem = (item: JellyfinItem | undefined) => item?.LocationType === "Virtual";

/** Names the item through which each source plays, where none is named. */
export const playedThrough = (
  sources: readonly JellyfinMediaSource[] | undefined,
  itemId: string,
): JellyfinMediaSource[] =>
  (sources ?? []).map((source) => ({
    ...source,
    VelmoriaPlaybackItemId: source.VelmoriaPlaybackItemId || itemId,
  }));

export const versionsFromItem = (item: JellyfinItem | undefined, itemId: string): JellyfinMediaSource[] =>
  isPlaceholderItem(item)
    ? []
    : playedThrough(
        item?.MediaSources?.filter(({ Id }) => Id),
        itemId,
      );
