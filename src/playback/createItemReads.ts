import { readMarkedItem } from "../catalog/mediaSources/readMarkedItem";
import type { JellyfinItem } from "../jellyfin/items";
import type { SourceContext } from "../source/SourceContext";

/** A guess is a light read ahead of need, and marked as such for the server. */
export type ReadKind = "guess" | "plain";

export type ReadItem = (userId: string, itemId: string, kind?: ReadKind) => Promise<JellyfinItem | undefined>;

const PREFETCH_HEADERS = { Purpose: "prefetch" };

/**
 * Reads films and episodes with the versions that they list; none where that fails. What asks for the same item at the
 * same time, such as a playback for its place and for its versions, shares one request.
 */
export const createItemReads = (context: Pick<SourceContext, "client">): ReadItem => {
  const running = new Map<string, Promise<JellyfinItem | undefined>>();

  const read = async (userId: string, itemId: string, kind: ReadKind) => {
    const client = context.client();
    if (kind === "guess") return client.getItem(itemId, userId, { headers: PREFETCH_HEADERS });
    return readMarkedItem(client, userId, itemId, { withSources: true });
  };

  return (userId, itemId, kind = "plain") => {
    const key = `${userId}|${itemId}|${kind}`;
    const task =
      running.get(key) ??
      read(userId, itemId, kind)
        .catch(() => undefined)
        .finally(() => running.delete(key));
    running.set(key, task);
    return task;
  };
};
