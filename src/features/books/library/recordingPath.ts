import type { JellyfinItem } from "../../../jellyfin/items";

const DISC = /^(cd|dis[ck])[\s._-]*\d+$/i;

/** Where a recording's file lies. Each disc may have a folder of its own, within that of the book. */
export const recordingPath = ({ Path = "" }: Pick<JellyfinItem, "Path">) => {
  const folders = Path.split(/[/\\]/);
  const file = folders.pop()!;
  const disc = DISC.test(folders.at(-1) ?? "") ? folders.pop()! : "";
  return { folder: folders.join("/"), folderName: folders.at(-1) ?? "", disc, file };
};
