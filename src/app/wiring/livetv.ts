/*
 * Brings live television into the app: its operations, the guide, the player and a warm task that
 * prepares the guide's first screen. The categories are there from the start, while the rest comes
 * from `createLiveTvApi`, imported when it is needed.
 */
import { LIVE_CATEGORIES } from "../../features/livetv/channels/liveCategories";
import { loadedLater } from "../../lib/loadedLater";
import type { RouteOf } from "../../navigation/routes/Route";
import type { LiveTvOperations } from "../../source/contract/livetv";
import { type Feature, screen } from "./Feature";

/** The server's television channels. */
export const livetv = {
  flags: ["liveTv"],
  // `liveCategories` is a plain value and no operation, so it is imported directly and can be read
  // without waiting. The loader closes over `context` and `pictures`, and hands them on once the
  // import is done. Further down, `watch-live` is keyed by `channelId`: going from channel 4 to 5
  // mounts a new player, and nothing of the old stream's state is carried over.
  data: (context, { pictures }) => ({
    operations: {
      liveCategories: LIVE_CATEGORIES,
      ...loadedLater<LiveTvOperations>(
        {
          getLiveStart: true,
          getChannels: true,
          setChannelFavorite: true,
          getGuide: true,
          getLiveStream: true,
          closeLiveStream: true,
          setRecording: true,
          getRecordings: true,
          canRecord: true,
        },
        async () => (await import("../../features/livetv/createLiveTvApi")).createLiveTvApi(context, { pictures }),
      ),
    },
  }),
  screens: {
    live: screen(
      async () => (await import("../../features/livetv/guide/LiveTVScreen")).LiveTVScreen,
      () => ({}),
    ),
    "watch-live": screen(
      async () => (await import("../../features/livetv/player/LivePlayerScreen")).LivePlayerScreen,
      ({ channelId }: RouteOf<"watch-live">) => ({ channelId }),
      ({ channelId }) => [channelId],
    ),
  },
  warmTasks: [
    async (source) =>
      (await import("../../features/livetv/guide/prefetchLiveFirstScreen")).prefetchLiveFirstScreen(source),
  ],
} satisfies Feature;
