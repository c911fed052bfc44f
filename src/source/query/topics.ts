import type { NarrowTopic, Topic } from "../contract/topics";

const wideTopics: ReadonlySet<string> = new Set<Exclude<Topic, NarrowTopic>>(["requests"]);

/** Whether a change reaches a query that follows `interests`. A change without topics reaches everyone. */
export const touches = (emitted: readonly Topic[], interests: readonly string[]) =>
  emitted.length === 0 || emitted.some((topic) => wideTopics.has(topic) || interests.includes(topic));
