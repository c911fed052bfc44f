/*
 * Builds the demo's channel list, first screen and guide from one lineup function, which is asked
 * again on each call. Favourites live in a set beside it and are mixed into the channels as they
 * are built, so a change shows in the next answer. Two gates can keep the start and the full list
 * waiting, and their hooks are handed out next to the operations.
 */
import { orderLineup } from "../../features/livetv/channels/lineupOrder";
import type { Channel, LiveTvOperations } from "../../source/contract/livetv";
import type { DemoFrame } from "../frame/DemoFrame";
import { buildGuide } from "./buildGuide";
import { createGates } from "./createGates";

const MINUTE = 60_000;
const FIRST_SCREEN = 6;

/** As a tuner and a subscription would bring them, in turn. */
const GROUPS = ["Antenna", "Cable"];
const CATEGORIES = ["Movies", "Series", "Sports", "News", "Documentary", "Kids", "Anime"];

type LineupOperations = Pick<LiveTvOperations, "getLiveStart" | "getChannels" | "getGuide" | "setChannelFavorite">;

/** The demo's channels and their guide. */
export const createMockLiveTv = (frame: DemoFrame) => {
  const { showcase, respond, emit } = frame;
  const groups = showcase?.groups ?? GROUPS;
  /** The channels with what they show between two moments, always in the same order. */
  const lineup = (from: number, to: number) => (showcase?.guide ?? buildGuide)(from, to, frame.titles);
  const favorites = new Set<string>();
  // The stored list of held names is read here, once, so it has to be set before this function
  // runs.
  const gates = createGates(["start", "lineup"]);

  const everyChannel = (): Channel[] => {
    const now = Date.now();
    // One minute from now is enough to find what is on. Groups go by place: with the two default
    // ones, place 0 is Antenna and place 7 is Cable.
    return lineup(now, now + MINUTE).map((channel, place) => ({
      ...channel,
      group: groups[place % groups.length],
      favorite: favorites.has(channel.id),
      airing: channel.programs.some(({ start, end }) => start <= now && end > now),
      programs: [],
    }));
  };

  const api: LineupOperations & { liveCategories: readonly string[] } = {
    liveCategories: showcase?.liveCategories ?? CATEGORIES,

    async getLiveStart() {
      await gates.passed("start");
      const channels = everyChannel();
      // The set holds the channel objects themselves, so the filter below must run on the same
      // array. It also brings the chosen six back into the guide's order.
      const first = new Set(orderLineup(channels).slice(0, FIRST_SCREEN));
      return respond({ channels: channels.filter((one) => first.has(one)), total: channels.length, kept: false });
    },

    async getChannels(category) {
      // A request for one category passes even while the gate is closed.
      if (!category) await gates.passed("lineup");
      return respond(everyChannel().filter((channel) => !category || channel.category === category));
    },

    async getGuide(from, to, channelIds) {
      const channels = everyChannel();
      // Both lists are joined by place, which works because the lineup has the same order for any
      // two moments. What is airing still refers to now, not to the asked window.
      const guide = lineup(from, to).map(({ programs }, place) => ({ ...channels[place]!, programs }));
      return respond(guide.filter(({ id }) => !channelIds || channelIds.includes(id)));
    },

    async setChannelFavorite(channelId, favorite) {
      if (favorite) favorites.add(channelId);
      else favorites.delete(channelId);
      emit("live");
    },
  };
  return { api, demo: gates.hooks };
};
