import type { JellyfinItem } from "../../jellyfin/items";
import type { Trailer } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import type { TitleInsights } from "../../source/serverData";
import { youtubeTrailers } from "../mapping/youtubeTrailers";

export type TitleExtras = ReturnType<typeof createTitleExtras>;

/** What a title's page shows beside the title: trailers, and ratings and reviews from outside. Each is read once. */
export const createTitleExtras = (context: SourceContext) => {
  const readTrailers = async (id: string) => {
    const { userId } = context.session();
    return youtubeTrailers(await context.client().getItemRemoteTrailers(userId, id));
  };

  const readInsights = async (item: JellyfinItem): Promise<TitleInsights | null> => {
    if (!context.gates().pluginPages) return null;
    const reply = await context.client().getPluginInsights(item.Id);
    return { ratings: reply.ratings ?? [], reviews: reply.reviews ?? [] };
  };

  return {
    /** Null when they can't be read. */
    loadTrailers: (id: string): Promise<Trailer[] | null> =>
      readOnce(context.trailerCache, id, () => readTrailers(id)).catch(() => null),

    /** Null when the server has none to offer. */
    insightsFor: (item: JellyfinItem): Promise<TitleInsights | null> =>
      readOnce(context.insightsTasks, item.Id, () => readInsights(item)).catch(() => null),
  };
};

/** Joins a read that is held or under way. One that fails, or finds nothing to keep, is asked again the next time. */
const readOnce = <Value>(held: Map<string, Promise<Value>>, id: string, read: () => Promise<Value>) => {
  const known = held.get(id);
  if (known) return known;
  const task = read();
  held.set(id, task);
  const forget = () => {
    if (held.get(id) === task) held.delete(id);
  };
  task.then((value) => value === null && forget(), forget);
  return task;
};
