import type { JellyfinItem } from "../../../jellyfin/items";

const folderOf = (path: string) => path.slice(0, Math.max(path.lastIndexOf("/"), path.lastIndexOf("\\")) + 1);

const byTrack = (one: JellyfinItem, other: JellyfinItem) =>
  (one.IndexNumber ?? 0) - (other.IndexNumber ?? 0) ||
  (one.Path ?? "").localeCompare(other.Path ?? "", undefined, { numeric: true });

/** The server lists each file of a recording by itself. Those of one folder and one album are one book. */
export const joinRecordings = (items: readonly JellyfinItem[]): [JellyfinItem, ...JellyfinItem[]][] => {
  const groups = new Map<string, [JellyfinItem, ...JellyfinItem[]]>();
  for (const item of items) {
    const { Type, Album, Path, Id } = item;
    const key = Type === "AudioBook" && Album && Path ? `${folderOf(Path)}|${Album}` : Id;
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return [...groups.values()].map((group) => group.sort(byTrack));
};
