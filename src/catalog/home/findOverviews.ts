import type { SourceContext } from "../../source/SourceContext";
import { BARE, byIdsQuery } from "../queries/libraryQueries";

/** Adds the overviews of titles that came with a list, which carries none. Not every title has one. */
export const findOverviews = async (context: SourceContext, userId: string, titleIds: readonly string[]) => {
  const read = context.startRead();
  const items = await context.getItemsSafe({ ...byIdsQuery(userId, titleIds, "Overview"), ...BARE });
  if (!context.isCurrent(read)) return false;
  let found = false;
  for (const { Id, Overview } of items) {
    const title = context.titles.get(Id);
    if (!Overview) context.withoutOverview.add(Id);
    if (!title || title.overview || !Overview) continue;
    context.replaceTitle({ ...title, overview: Overview }, read);
    found = true;
  }
  return found;
};
