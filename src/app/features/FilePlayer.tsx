import { localItems, openLocalFile } from "../../files/instances";
import { FilePlayerScreen } from "../../player/FilePlayerScreen";

/** The player, over the files of this device. */
export const FilePlayer = ({ fileKey }: { fileKey: string }) => (
  <FilePlayerScreen fileKey={fileKey} open={openLocalFile} readSideFile={localItems.readSubtitleFile} />
);
