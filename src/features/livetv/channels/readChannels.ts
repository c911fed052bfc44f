import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { ChannelsOptions } from "../../../jellyfin/operations/payloads";
import type { ChannelItem } from "./keptLineup";

const PAGE = 2000;
const MOST = 100_000;

/** All channels of the server, or those with a mark, in large pages. */
export const readAllChannels = async (client: JellyfinClient, userId: string, marks: ChannelsOptions = {}) => {
  const channels: ChannelItem[] = [];
  while (channels.length < MOST) {
    const page = await client.getLiveTvChannels(userId, {
      ...marks,
      limit: PAGE,
      startIndex: channels.length,
      addCurrentProgram: false,
      lean: true,
    });
    const items = page.Items ?? [];
    channels.push(...items);
    const isLast = page.TotalRecordCount ? channels.length >= page.TotalRecordCount : items.length < PAGE;
    if (items.length === 0 || isLast) break;
  }
  return channels;
};
