import type { JellyfinItem, JellyfinMediaSource } from "../../jellyfin/items";
import type { SourceContext } from "../../source/SourceContext";
import { isPlaceholderItem, versionsFromItem } from "./versionsFromItem";

type ItemVersions = { sources: JellyfinMediaSource[]; isPlaceholder: boolean };

/** A guess is a light read ahead of need, and marked as such for the server; its answer is confirmed later. */
type ReadKind = "guess" | "plain";

const PREFETCH_HEADERS = { Purpose: "prefetch" };

/** Reads the versions that an item lists itself. Reads of one kind for the same user and item share one request. */
export const createItemVersionReads = (context: SourceContext) => {
  const running = new Map<string, Promise<JellyfinItem | undefined>>();

  const ask = (userId: string, itemId: string, kind: ReadKind) =>
    context
      .client()
      .getItem(itemId, userId, kind === "guess" ? { headers: PREFETCH_HEADERS } : { withSources: true })
      .catch(() => undefined);

  return async (userId: string, itemId: string, kind: ReadKind): Promise<ItemVersions> => {
    const item = `${userId}|${itemId}`;
    if (kind === "guess") context.guessedVersions.add(item);
    else context.guessedVersions.delete(item);

    const key = `${item}|${kind}`;
    const read = running.get(key) ?? ask(userId, itemId, kind).finally(() => running.delete(key));
    running.set(key, read);
    const answer = await read;
    return { sources: versionsFromItem(answer, itemId), isPlaceholder: isPlaceholderItem(answer) };
  };
};
