/** What channels can be narrowed to, in the order of the buttons. */
export const LIVE_CATEGORIES = ["Movies", "Series", "Sports", "News", "Kids"] as const;

export type LiveCategory = (typeof LIVE_CATEGORIES)[number];
