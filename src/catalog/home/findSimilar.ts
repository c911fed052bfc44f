import type { JellyfinItem } from "../../jellyfin/items";
import type { SourceContext } from "../../source/SourceContext";
import { isReleased } from "../mapping/release";
import { similarItems } from "../titles/similarItems";

/** Films and series like a title. Undefined when the server answers none: that may be a failure, too. */
export const findSimilar = async (
  context: SourceContext,
  userId: string,
  titleId: string,
): Promise<JellyfinItem[] | undefined> => {
  const read = context.startRead();
  const items = await similarItems(context.client(), context.gates().pluginPages, userId, titleId, 24);
  context.assertCurrent(read);
  if (items.length === 0) return undefined;
  return items.filter((item) => (item.Type === "Movie" || item.Type === "Series") && isReleased(item));
};
