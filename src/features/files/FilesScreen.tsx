/*
 * Picks the screen for a files route from its place and path, on devices that support local files
 * at all. The checks go from fixed names to the open case: a place that matches none of them is
 * taken for a folder that the user picked.
 */
import { DeviceFolderScreen } from "./device/DeviceFolderScreen";
import { FolderScreen } from "./folders/FolderScreen";
import { FilesHome } from "./home/FilesHome";
import { NoFilesHere } from "./home/NoFilesHere";
import { DEVICE_PLACE, isSharePlace, SHARE_FORM_PLACE } from "./placeNames";
import { ShareFolderScreen } from "./shares/ShareFolderScreen";
import { ShareFormScreen } from "./shares/ShareFormScreen";
import { localFilesSupported } from "./supported";

/** Files of the device and of the network: their places, or one folder of them. */
export const FilesScreen = ({ place, path }: { place?: string; path?: string }) => {
  if (!localFilesSupported()) return <NoFilesHere />;
  if (!place) return <FilesHome />;
  if (place === SHARE_FORM_PLACE) return <ShareFormScreen shareId={path} />;
  if (isSharePlace(place)) return <ShareFolderScreen shareId={place} path={path} />;
  // A folder of the index is found by its key alone, so without one there is only the home to
  // show.
  if (place === DEVICE_PLACE) return path ? <DeviceFolderScreen folderKey={path} /> : <FilesHome />;
  return <FolderScreen place={place} path={path} />;
};
