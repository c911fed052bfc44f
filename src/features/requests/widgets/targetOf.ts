import type { RequestTarget } from "../../../source/contract/requests";
import type { Title } from "../../../source/contract/titles";

/** Metadata from elsewhere may hold anything in an id's place. */
const idOf = (id?: string) => (id && /^\d+$/.test(id) ? Number(id) : undefined);

/** What stands for a title of the library when its missing parts are asked for. */
export const targetOf = ({ kind, tmdb, tvdb }: Pick<Title, "kind" | "tmdb" | "tvdb">): RequestTarget => {
  const tmdbId = idOf(tmdb);
  const tvdbId = idOf(tvdb);
  return { kind: kind === "movie" ? "film" : "show", ...(tmdbId && { tmdbId }), ...(tvdbId && { tvdbId }) };
};
