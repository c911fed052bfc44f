/** The topics that tell of a title: its own, and that of the id it was asked for by. */
export const titleTopics = (titleId: string, requestedId: string) =>
  titleId === requestedId ? [titleTopic(titleId)] : [titleTopic(titleId), titleTopic(requestedId)];

export const titleTopic = (id: string) => `title:${id}` as const;
