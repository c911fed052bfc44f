/*
 * Builds a source's live television operations by joining a channel loader, live streams and
 * recordings into one object. The loader and the guide share one channel mapper. The guide takes
 * its channels from the loader, asks for their programmes in one request and lays them onto the
 * channels by id.
 */
import type { Pictures } from "../../catalog/mapping/pictures";
import { groupBy } from "../../lib/lists";
import type { LiveTvOperations } from "../../source/contract/livetv";
import type { SourceContext } from "../../source/SourceContext";
import { createChannelLoader } from "./channels/createChannelLoader";
import { createChannelMapper } from "./channels/mapChannel";
import { createLiveStreams } from "./createLiveStreams";
import { createRecordings } from "./createRecordings";
import { mainCategory, toProgram } from "./programs";

/**
 * How many channels the guide covers when the caller names none.
 */
const UNNAMED_CHANNELS = 300;
const MOST_PROGRAMS = 3000;

/** The server's television: its channels, their guide, and what is received and recorded of them. */
export const createLiveTvApi = (
  context: SourceContext,
  { pictures }: { pictures: () => Pictures },
): LiveTvOperations => {
  const channelMapper = createChannelMapper(pictures);
  const loader = createChannelLoader(context, channelMapper);

  // The bounds are crossed: the end is held against `from` and the start against `to`. A programme
  // from 19:30 to 20:30 is thus still found for a guide that begins at 20:00. Items that toProgram
  // gives nothing for drop out.
  const readPrograms = async (channelIds: string[], from: number, to: number) => {
    const { Items = [] } = await context.client().getLiveTvPrograms(context.session().userId, {
      channelIds,
      minEndDate: new Date(from).toISOString(),
      maxStartDate: new Date(to).toISOString(),
      limit: MOST_PROGRAMS,
    });
    const addresses = pictures();
    return groupBy(
      Items.flatMap((item) => toProgram(item, addresses) ?? []),
      ({ channelId }) => channelId,
    );
  };

  return {
    getLiveStart: loader.getLiveStart,
    getChannels: loader.getChannels,

    async setChannelFavorite(channelId, favorite) {
      // The server goes first, so a refusal leaves the loader as it was and sends no event.
      await context.client().setFavorite(context.session().userId, channelId, favorite);
      loader.noteFavorite(channelId, favorite);
      context.emit("live");
    },

    async getGuide(from, to, channelIds) {
      // An empty list of ids is still a list and goes to byIds, not to the first channels.
      const items = await (channelIds ? loader.byIds(channelIds) : loader.firstChannels(UNNAMED_CHANNELS));
      if (items.length === 0) return [];
      const programs = await readPrograms(
        items.map(({ Id }) => Id),
        from,
        to,
      );
      const toChannel = channelMapper();
      return items.map((item) => {
        // A channel without programmes gets an empty list, and keeps its own category if none can
        // be drawn from them.
        const own = (programs.get(item.Id) ?? []).sort((one, other) => one.start - other.start);
        const channel = toChannel(item);
        return { ...channel, programs: own, category: mainCategory(own) ?? channel.category };
      });
    },

    ...createLiveStreams(context),
    ...createRecordings(context),
  };
};
