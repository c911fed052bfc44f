import type { JellyfinItem } from "../../jellyfin/items";
import type { SourceContext } from "../../source/SourceContext";

/** A film may lie in several files ("cd1", "cd2"). The server lists the first alone, and only that one names the others. */
export const createNextPart = (context: Pick<SourceContext, "client" | "keep">) => {
  const following = context.keep(new Map<string, string>(), "refresh");
  return async (item: JellyfinItem | undefined): Promise<string | undefined> => {
    if (!item?.Id) return undefined;
    if ((item.PartCount ?? 1) > 1) {
      const { Items } = await context.client().getAdditionalParts(item.Id);
      [item, ...Items].reduce((before, part) => {
        following.set(before.Id ?? "", part.Id ?? "");
        return part;
      });
    }
    return following.get(item.Id);
  };
};
