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

  const ask = (userId: string, itemId: string, kind: ReadKind) =>
    context
      .client()
      .getItem(itemId, userId, kind === "guess" ? { headers: PREFETCH_HEADERS } : { withSources: true })
      .catch(() => undefined);

  return (userId, itemId, kind = "plain") => {
    const key = `${userId}|${itemId}|${kind}`;
    const read = running.get(key) ?? ask(userId, itemId, kind).finally(() => running.delete(key));
    running.set(key, read);
    return read;
  };
};
