export type Downloadable = { titleId: string; episodeId?: string };

/** Whether two records are of the same film or episode. A film's title is never one of a series' episodes. */
export const sameDownload = (one: Downloadable, other: Downloadable) =>
  one.episodeId ? one.episodeId === other.episodeId : !other.episodeId && one.titleId === other.titleId;
