import { openDeviceFiles } from "../../../platform/fileStore/deviceFiles";
import { siteStorage } from "../../../platform/fileStore/siteStorage";
import { createDownloadStorage, createUnavailableStorage } from "./createDownloadStorage";
import type { DownloadStorage } from "./DownloadStorage";

const open = async (): Promise<DownloadStorage> => {
  try {
    const files = await openDeviceFiles();
    return createDownloadStorage(files, files.kind === "browser" ? siteStorage : {});
  } catch (error) {
    return createUnavailableStorage((error as Error).message);
  }
};

let opened: Promise<DownloadStorage> | undefined;

/** The one storage of this device's downloads, or what stands in its place where there is none. */
export const getDownloadStorage = () => {
  opened ??= open();
  return opened;
};
