import type { JellyfinItem } from "../../../jellyfin/items";
import { uniqueBy } from "../../../lib/lists";

const byName = new Intl.Collator(undefined, { numeric: true });
const folderOf = ({ Path = "" }: JellyfinItem) => Path.replace(/[^/\\]*$/, "");

/** Disc after disc, though their folders may be all that tells them apart. */
const byPlace = (one: JellyfinItem, other: JellyfinItem) =>
  (one.ParentIndexNumber ?? 0) - (other.ParentIndexNumber ?? 0) ||
  byName.compare(folderOf(one), folderOf(other)) ||
  (one.IndexNumber ?? 0) - (other.IndexNumber ?? 0) ||
  byName.compare(one.Path ?? "", other.Path ?? "");

/** An album's songs as they are heard: each once, also where it lies there in several formats. */
export const albumOrder = (songs: readonly JellyfinItem[]): JellyfinItem[] =>
  uniqueBy([...songs].sort(byPlace), (song) =>
    JSON.stringify([song.ParentIndexNumber, folderOf(song), song.IndexNumber, song.Name]),
  );
