import { readOwnItem } from "../catalog/mediaSources/ownItem";
import type { JellyfinItem } from "../jellyfin/items";
import { createSharedReads } from "../lib/createSharedReads";
import type { SourceContext } from "../source/SourceContext";

/** A guess is a light read ahead of need, and marked as such for the server. */
export type ReadKind = "guess" | "plain";

export type ReadItem = (userId: string, itemId: string, kind?: ReadKind) => Promise<JellyfinItem | undefined>;

const PREFETCH_HEADERS = { Purpose: "prefetch" };

/**
 * Reads films and episodes with the versions that they list; none where that fails. What asks for the same item at the
 * same time, such as a playback for its place and for its versions, shares one request.
 */
export const createItemReads = (context: Pick<SourceContext, "client" | "keep">): ReadItem => {
  const reads = context.keep(createSharedReads<JellyfinItem | undefined>(), "watchState");

  const read = async (userId: string, itemId: string, kind: ReadKind) => {
    if (kind === "guess") return context.client().getItem(itemId, userId, { headers: PREFETCH_HEADERS });
    return readOwnItem(context, userId, itemId, { withSources: true });
  };

  return (userId, itemId, kind = "plain") =>
    reads.join(`${userId}|${itemId}|${kind}`, () => read(userId, itemId, kind).catch(() => undefined));
};
