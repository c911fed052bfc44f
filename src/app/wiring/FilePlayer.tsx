import { localItems, openLocalFile } from "../../features/files/instances";
import { FilePlayerScreen } from "../../features/player/FilePlayerScreen";

/** The player, over the files of this device. */
export const FilePlayer = ({ fileKey }: { fileKey: string }) => (
  <FilePlayerScreen fileKey={fileKey} open={openLocalFile} readSideFile={localItems.readSubtitleFile} />
);
