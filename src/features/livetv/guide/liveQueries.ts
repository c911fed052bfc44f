import type { LiveTvOperations, OnNowWait } from "../../../source/contract/livetv";
import { query } from "../../../source/query/query";
import { guideRange, SLOT } from "./guideWindow";

const FRESH_MS = 5 * 60_000;

export const liveStartQuery = (onNow?: OnNowWait) =>
  query({
    key: "live:start",
    topics: ["live"],
    staleTime: FRESH_MS,
    load: (source) => source.getLiveStart(onNow && { onNow }),
  });

/** All channels, once it is time to ask for them. */
export const lineupQuery = (isDue = true) =>
  query({
    key: "live:channels",
    deps: [isDue],
    topics: ["live"],
    load: async (source) => (isDue ? source.getChannels() : null),
  });

/** The channels of a category; null for those that are picked from the lineup itself. */
export const categoryQuery = (category: string | null) =>
  query({
    key: "live:channels",
    deps: [category],
    topics: ["live"],
    ownAnswerOnly: true,
    load: async (source) => (category === null ? null : source.getChannels(category)),
  });

/** What some channels show around a window of the guide. */
export const guideQuery = (windowStart: number, channelIds: readonly string[]) => {
  const { from, to } = guideRange(windowStart);
  return query({
    key: "live:guide",
    deps: [windowStart, channelIds.join()],
    topics: ["live"],
    ownAnswerOnly: true,
    load: async (source) => (channelIds.length > 0 ? source.getGuide(from, to, channelIds) : []),
  });
};

/** What a channel shows around a moment. */
export const channelGuideQuery = (channelId: string, now: number) => {
  const slot = Math.floor(now / SLOT);
  return query({
    key: "live:channel-guide",
    deps: [channelId, slot],
    topics: ["live"],
    load: (source) => source.getGuide((slot - 4) * SLOT, (slot + 5) * SLOT, [channelId]),
  });
};

export const recordingsQuery = query({
  key: "live:recordings",
  topics: ["live"],
  load: (source: LiveTvOperations) => source.getRecordings(),
});

export const recordingRightQuery = query({
  key: "live:recording-right",
  staleTime: FRESH_MS,
  load: (source: LiveTvOperations) => source.canRecord(),
});
