/*
 * Turns the entries of one folder into the rows of its listing. The files are first gathered as
 * possible subtitles, then folderContents chooses and orders what is shown, and each video is
 * joined with its place, its subtitles and its saved position. Whether the files lie on a device
 * or a share is known only to the `placeOf` that is passed in.
 */
import type { LocalFileItem } from "../LocalFileItem";
import { sizeLabel, tidyFileName } from "../names/fileNames";
import { type LocalPosition, startedShare } from "../stores/createLocalPositions";
import { subtitlesAmong } from "../subtitles/sideSubtitlesFor";
import type { FolderEntry } from "./FolderEntry";
import { folderContents } from "./folderContents";

/** A line of a listing: a folder that opens, or a video that plays. */
export type ListRow = { id: string; name: string; detail: string } & (
  | { path: string; item?: undefined }
  | { item: LocalFileItem; progress?: number; path?: undefined }
);

type Positions = Readonly<Record<string, LocalPosition>>;

export const videoRow = (item: LocalFileItem, positions: Positions): ListRow => ({
  id: item.key,
  name: item.name,
  detail: sizeLabel(item.sizeBytes),
  item,
  progress: startedShare(positions[item.key], item.sizeBytes),
});

/** What differs between the files of a device and those of a share. */
type FilePlace = (entry: FolderEntry) => Pick<LocalFileItem, "key" | "uri" | "share"> & { subtitleUri: string };

export const listRows = (
  entries: readonly FolderEntry[],
  folder: string,
  positions: Positions,
  placeOf: FilePlace,
): ListRow[] => {
  // Taken from the entries as they came, because folderContents leaves the subtitle files out.
  const files = entries.filter(({ isFolder }) => !isFolder);
  const subtitlesOf = subtitlesAmong(files.map((file) => ({ name: file.name, uri: placeOf(file).subtitleUri })));
  return folderContents(entries).map((entry) => {
    const { name, uri, isFolder, sizeBytes } = entry;
    if (isFolder) return { id: uri, name, detail: "Folder", path: uri };
    const { subtitleUri: _, ...place } = placeOf(entry);
    // The subtitles are looked up by the raw name, not by the tidied one: "My_Film.mkv" is shown
    // as "My Film".
    const item = { ...place, name: tidyFileName(name), folder, sizeBytes, subtitles: subtitlesOf(name) };
    return videoRow(item, positions);
  });
};
