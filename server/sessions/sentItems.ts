import { readId } from "../formats";
import { type Library, playable } from "../library/Library";
import { findItem } from "../library/versionItems";

/** What a device is told to play: all that a series or an album holds, and behind an episode the rest of its series. */
export const sentItems = (library: Library, ids: readonly string[]): string[] => {
  const named = ids.flatMap((id) => findItem(library, readId(id) ?? "") ?? []);
  const items = named.flatMap((item) => playable(library, item));
  const [first] = items;
  const series = items.length === 1 && library.items.get(first?.SeriesId ?? "");
  const episodes = series ? playable(library, series) : [];
  return (series ? episodes.slice(episodes.findIndex(({ Id }) => Id === first?.Id)) : items).map(({ Id }) => Id);
};
