import { type Library, type LibraryItem, playable } from "./Library";
import type { WatchedOf } from "./queryItems";
import { otherVersions } from "./versionItems";

const latestFirst = (watched: WatchedOf) => (one: LibraryItem, other: LibraryItem) =>
  (watched(other).LastPlayedDate ?? "").localeCompare(watched(one).LastPlayedDate ?? "");

export const resumable = (begun: readonly LibraryItem[], watched: WatchedOf) => begun.toSorted(latestFirst(watched));

/**
 * The episode after the last one seen. A series that nobody began, or that was seen at no known time, counts only when it
 * is asked for by its id. One that was begun in another version is named by that. What was seen to its end is over, unless
 * those who watch it `again` are to go on with the episode after their latest.
 */
export const nextUp = (library: Library, watched: WatchedOf, seriesId?: string, again = false) => {
  const all = [...library.items.values()].filter(({ Type, Id }) => Type === "Series" && (!seriesId || Id === seriesId));
  const next = all.flatMap((series) => {
    const episodes = playable(library, series).filter(({ ParentIndexNumber }) => ParentIndexNumber !== 0);
    const isOver = episodes.length > 0 && episodes.every((episode) => watched(episode).Played);
    const latest = () => episodes.indexOf(episodes.toReversed().toSorted(latestFirst(watched))[0]!);
    const last = again && isOver ? latest() : episodes.findLastIndex((episode) => watched(episode).Played);
    // It compares numbers alone, and takes any episode of those that have none.
    const isDaily = last >= 0 && episodes[last]?.IndexNumber === undefined;
    const episode = isDaily ? episodes.findLast((one) => !watched(one).Played) : episodes[last + 1];
    const begun = episode && otherVersions(episode).find((version) => watched(version).PlaybackPositionTicks > 0);
    const isDated = episodes.some((seen) => watched(seen).LastPlayedDate);
    return episode && ((last >= 0 && isDated) || seriesId)
      ? [{ episode: begun ?? episode, seen: episodes[last] ?? episode }]
      : [];
  });
  const order = latestFirst(watched);
  return next.sort((one, other) => order(one.seen, other.seen)).map(({ episode }) => episode);
};

/** The titles named as similar, then those that share most genres. */
export const similarTo = (library: Library, item: LibraryItem) => {
  const genres = new Set(item.Genres);
  const score = (other: LibraryItem) =>
    (item.similar.includes(other.Id) ? 100 : 0) + (other.Genres ?? []).filter((genre) => genres.has(genre)).length;
  return [...library.items.values()]
    .filter((other) => other.Type === item.Type || item.similar.includes(other.Id))
    .map((other) => ({ other, score: score(other) }))
    .filter(({ other, score }) => other.Id !== item.Id && score > 0)
    .sort((one, another) => another.score - one.score)
    .map(({ other }) => other);
};
