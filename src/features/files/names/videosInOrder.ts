import { compareNames } from "./byName";
import { tidyFileName } from "./fileNames";

/** Sorted as they are shown: "Alien" before "Alien 3", which the files' endings would turn round. */
export const videosInOrder = <File extends { name: string }>(files: readonly File[]) =>
  files
    .map((file) => ({ file, shown: tidyFileName(file.name) }))
    .sort((one, other) => compareNames(one.shown, other.shown))
    .map(({ file }) => file);
