import { query } from "./query/query";
import { titleTopic } from "./titleTopics";

const FRESH_MS = 60_000;

/** What is known of a title at once. Its screen asks again when the rest has come. */
export const titleQuery = (id: string) =>
  query({
    key: "title",
    deps: [id],
    topics: [titleTopic(id)],
    staleTime: FRESH_MS,
    load: (source) => source.getTitle(id, { quick: true }),
    known: (source) => source.knownTitle?.(id),
  });
