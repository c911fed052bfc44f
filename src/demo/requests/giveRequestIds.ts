import type { Title } from "../../source/contract/titles";

const FIRST_TMDB_ID = 800_000;
const FIRST_TVDB_ID = 810_000;

/** Requests know titles by these. The ids that a title has stay. */
export const giveRequestIds = (titles: Record<string, Title>) => {
  const ids = Object.keys(titles).sort();
  ids.forEach((id, place) => {
    const title = titles[id]!;
    const tmdb = String(FIRST_TMDB_ID + place);
    const tvdb = title.kind === "series" ? { tvdb: String(FIRST_TVDB_ID + place) } : {};
    titles[id] = { tmdb, ...tvdb, ...title };
  });
};
