import { query } from "../../../source/query/query";

export const releasesQuery = query({ key: "calendar", load: (source) => source.getReleaseCalendar() });
