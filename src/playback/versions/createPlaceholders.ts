import { isRecent } from "../../lib/isRecent";
import type { SourceContext } from "../../source/SourceContext";

const REMEMBERED_MS = 90_000;

/** Items that had no file when they were last read. For a while they aren't asked for again. */
export const createPlaceholders = ({ keep }: Pick<SourceContext, "keep">) => {
  const markedAt = keep(new Map<string, number>(), "catalogStreams");
  const keyOf = (userId: string, itemId: string) => `${userId}|${itemId}`;
  return {
    mark: (userId: string, itemId: string) => void markedAt.set(keyOf(userId, itemId), Date.now()),
    forget: (userId: string, itemId: string) => void markedAt.delete(keyOf(userId, itemId)),
    isFresh: (userId: string, itemId: string) => isRecent(markedAt.get(keyOf(userId, itemId)) ?? 0, REMEMBERED_MS),
  };
};
