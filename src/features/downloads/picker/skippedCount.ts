import type { DownloadItem } from "../../../source/contract/downloads";

const isSpecial = ({ episodeLabel = "" }: DownloadItem) => /^S0+(?!\d)/.test(episodeLabel);

const heldEpisodes = (items: readonly DownloadItem[]) =>
  new Set(items.flatMap(({ episodeId, state }) => (episodeId && state !== "failed" ? episodeId : [])));

/** How many of a season's episodes are here or on their way. */
export const skippedOfSeason = (items: readonly DownloadItem[], episodes: readonly { id: string }[]) => {
  const held = heldEpisodes(items);
  return episodes.filter(({ id }) => held.has(id)).length;
};

/** The same for a whole show, given its downloads. */
export const skippedOfShow = (showItems: readonly DownloadItem[]) =>
  heldEpisodes(showItems.filter((item) => !isSpecial(item))).size;
