import type { SourceContext } from "../../source/SourceContext";
import { isReleased } from "../mapping/release";
import { similarItems } from "../titles/similarItems";

/** Keeps films and series like a title. A read that finds nothing may have failed, and is made again the next time. */
export const findSimilar = async (context: SourceContext, userId: string, titleId: string) => {
  const read = context.startRead();
  const items = await similarItems(context.client(), context.gates().pluginPages, userId, titleId, 24);
  context.assertCurrent(read);
  if (items.length === 0) return false;
  const released = items.filter((item) => (item.Type === "Movie" || item.Type === "Series") && isReleased(item));
  context.becauseCache.set(titleId, released);
  return released.length > 0;
};
