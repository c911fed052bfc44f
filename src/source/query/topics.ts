const narrowTopics = new Set([
  "features",
  "home",
  "versions",
  "downloads",
  "jam",
  "live",
  "live:channels",
  "music",
  "books",
  "profiles",
]);

/** A narrow topic concerns only the queries that name it; any other may concern all of them. */
export const isNarrowTopic = (topic: string) => narrowTopics.has(topic) || topic.startsWith("title:");

/** Whether a change reaches a query that follows `interests`. A change without topics reaches everyone. */
export const touches = (emitted: readonly string[], interests: readonly string[]) =>
  emitted.length === 0 || emitted.some((topic) => !isNarrowTopic(topic) || interests.includes(topic));
