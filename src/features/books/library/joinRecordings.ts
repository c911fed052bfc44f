import type { JellyfinItem } from "../../../jellyfin/items";
import { groupBy } from "../../../lib/lists";
import { recordingPath } from "./recordingPath";

/** What stands before a part's number, as in "01 Low Water" and "Low Water, part 2". Years have more digits. */
const BEFORE_NUMBER = /^(\D*)\d{1,3}(?!\d)/;

/** What the files of one book have in common: its folder, and their album or else how their names begin. */
export const recordingKey = (item: JellyfinItem) => {
  const { folder, file } = recordingPath(item);
  const shared = item.Album || BEFORE_NUMBER.exec(file)?.[1];
  return item.Type === "AudioBook" && item.Path && shared !== undefined ? `${folder}|${shared}` : item.Id;
};

const byNumber = new Intl.Collator(undefined, { numeric: true });

const byTrack = (one: JellyfinItem, other: JellyfinItem) =>
  (one.ParentIndexNumber ?? 0) - (other.ParentIndexNumber ?? 0) ||
  byNumber.compare(recordingPath(one).disc, recordingPath(other).disc) ||
  (one.IndexNumber ?? 0) - (other.IndexNumber ?? 0) ||
  byNumber.compare(one.Path ?? "", other.Path ?? "");

/** The server lists each file of a recording by itself. */
export const joinRecordings = (items: readonly JellyfinItem[]) =>
  [...groupBy(items, recordingKey).values()].map((files) => files.sort(byTrack) as [JellyfinItem, ...JellyfinItem[]]);
