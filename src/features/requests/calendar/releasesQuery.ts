import { query } from "../../../source/query/query";

/** What comes out around a day. */
export const releasesQuery = (today: string) =>
  query({ key: "calendar", deps: [today], load: (source) => source.getReleaseCalendar() });
