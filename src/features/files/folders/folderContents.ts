/*
 * Picks from the raw entries of a folder what a listing shows, and puts it in order; whatever is
 * neither folder nor video is dropped.
 */
import { byName } from "../names/byName";
import { extensionOf } from "../names/fileNames";
import { videosInOrder } from "../names/videosInOrder";
import type { FolderEntry } from "./FolderEntry";

const VIDEO_EXTENSIONS = new Set(
  "3gp avi flv m2ts m4v mkv mov mp4 mpeg mpg mts ogv ts webm wmv".split(" ") as (string | undefined)[],
);

/** Macs put what they note of a file beside it: "._Film.mkv". */
const isNote = (name: string) => name.startsWith("._");

/**
 * Either sign is enough, as the mimeType can be empty: "Alien 10.MP4" passes through "mp4", while
 * a name without an ending gives undefined, which the set doesn't hold.
 */
const isVideoEntry = ({ isFolder, mimeType, name }: FolderEntry) =>
  !isFolder && !isNote(name) && (mimeType.startsWith("video/") || VIDEO_EXTENSIONS.has(extensionOf(name)));

/** Folders, then videos. */
export const folderContents = (entries: readonly FolderEntry[]) => [
  ...entries.filter(({ isFolder }) => isFolder).sort(byName),
  ...videosInOrder(entries.filter(isVideoEntry)),
];
