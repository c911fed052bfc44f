import { plainText } from "../../lib/plainText";
import type { Title } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import { BARE, byIdsQuery } from "../itemQueries/libraryItemQueries";

/** Adds the overviews of titles that came with a list, which carries none. */
export const createOverviewFinder = (context: SourceContext) => {
  /** Titles that have none on the server either. */
  const withoutOverview = context.keep(new Set<string>(), "refresh");

  return {
    isMissing: ({ id, overview }: Title) => !overview && !withoutOverview.has(id),

    /** Answers whether any was found. */
    async find(userId: string, titleIds: readonly string[]) {
      const read = context.startRead();
      const items = await context.getItemsSafe({ ...byIdsQuery(userId, titleIds, "Overview"), ...BARE });
      if (!context.isCurrent(read)) return false;
      let found = false;
      for (const { Id, Overview } of items) {
        const title = context.titles.get(Id);
        const overview = plainText(Overview);
        if (!overview) withoutOverview.add(Id);
        if (!title || title.overview || !overview) continue;
        context.replaceTitle({ ...title, overview }, read);
        found = true;
      }
      return found;
    },
  };
};
