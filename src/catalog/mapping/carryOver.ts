import type { Title } from "../../source/contract/titles";
import { placeOf } from "../../source/titleRecords";

/** Replaces a title by a fresh reading, but for what that reading can't know. */
export const carryOver = (held: Title | undefined, fresh: Title): Title => {
  if (!held) return fresh;
  return {
    ...fresh,
    overview: fresh.overview || held.overview,
    trailers: held.trailers.length > 0 ? held.trailers : fresh.trailers,
    scores: { ...fresh.scores, ...held.scores },
    seasons: held.seasons.length > 0 ? held.seasons : fresh.seasons,
    ...(fresh.kind === "series" && placeOf(held)),
  };
};
