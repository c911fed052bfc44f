import type { PluginInsights } from "../../jellyfin/plugin/replies";
import { createSharedReads } from "../../lib/createSharedReads";
import type { Trailer } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import { youtubeTrailers } from "../mapping/youtubeTrailers";

export type TitleExtras = ReturnType<typeof createTitleExtras>;

/** Ratings and reviews from outside, as the companion plugin collects them. */
type TitleInsights = Required<PluginInsights>;

const untilExpired = { keepMs: Number.POSITIVE_INFINITY };

/** What a title's page shows beside the title: trailers, and ratings and reviews from outside. Each is read once. */
export const createTitleExtras = (context: SourceContext) => {
  const trailers = context.keep(createSharedReads<Trailer[]>(untilExpired), "refresh");
  const insights = context.keep(
    createSharedReads<TitleInsights | null>({ ...untilExpired, isKept: (found) => found !== null }),
    "refresh",
    "capabilities",
  );

  const readTrailers = async (id: string) => {
    const { userId } = context.session();
    return youtubeTrailers(await context.client().getItemRemoteTrailers(userId, id));
  };

  const readInsights = async (titleId: string): Promise<TitleInsights | null> => {
    if (!context.gates().pluginPages) return null;
    const reply = await context.client().getPluginInsights(titleId);
    return { ratings: reply.ratings ?? [], reviews: reply.reviews ?? [] };
  };

  return {
    /** Null when they can't be read. */
    loadTrailers: (id: string): Promise<Trailer[] | null> =>
      trailers.join(id, () => readTrailers(id)).catch(() => null),

    /** Null when the server has none to offer. */
    insightsFor: (titleId: string): Promise<TitleInsights | null> =>
      insights.join(titleId, () => readInsights(titleId)).catch(() => null),
  };
};
