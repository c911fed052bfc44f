import type { Title } from "./contract/titles";

/** What changes about a title. A field that is there but undefined is to be removed. */
export type TitlePatch = Partial<Title>;

export const patchTitle = (title: Title, patch: TitlePatch): Title => {
  const patched = { ...title, ...patch };
  for (const name of Object.keys(patch) as (keyof Title)[]) if (patched[name] === undefined) delete patched[name];
  return patched;
};

/** Where the user is in a title, so far as the record tells. A next episode comes with its place, or has none. */
export const placeOf = ({ progress, nextEpisode }: Title): TitlePatch => ({
  ...((progress || nextEpisode) && { progress }),
  ...(nextEpisode && { nextEpisode }),
});

export const withoutPlace = ({ progress: _progress, nextEpisode: _nextEpisode, ...title }: Title): Title => title;

/** A record with all details takes no more than the user's place from a list's short one. */
export const withPlaceOf = (held: Title, fresh: Title): Title => patchTitle(held, placeOf(fresh));

/** A list's record over what is known: of people, seasons, trailers and outside ratings a list tells nothing. */
export const mergeTitle = (held: Title | undefined, fresh: Title): Title => {
  if (!held) return fresh;
  const merged = {
    ...held,
    ...fresh,
    overview: fresh.overview || held.overview,
    scores: { ...held.scores, ...fresh.scores },
    cast: fresh.cast.length > 0 ? fresh.cast : held.cast,
    seasons: fresh.seasons.length > 0 ? fresh.seasons : held.seasons,
    trailers: fresh.trailers.length > 0 ? fresh.trailers : held.trailers,
  };
  // Without a place the film is finished, or not begun. A series has its place from the episodes.
  if ((fresh.kind === "movie" || fresh.nextEpisode) && !fresh.progress) delete merged.progress;
  if (!fresh.upcoming) delete merged.upcoming;
  return merged;
};

/** Replaces a title by a fresh reading, but for what that reading can't know. */
export const carryOver = (held: Title | undefined, fresh: Title): Title => {
  if (!held) return fresh;
  const title = {
    ...fresh,
    overview: fresh.overview || held.overview,
    trailers: held.trailers.length > 0 ? held.trailers : fresh.trailers,
    scores: { ...fresh.scores, ...held.scores },
    seasons: held.seasons.length > 0 ? held.seasons : fresh.seasons,
  };
  return fresh.kind === "series" ? patchTitle(title, placeOf(held)) : title;
};
